import type { ComponentProps, ReactElement } from 'react'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { ListEmptyComponent, LongList } from '@/ui'
import { TalentSearchTools } from './TalentSearchTools'
import type { TalentSearch } from './useTalentSearch'

type TalentSearchListProps = {
  search: TalentSearch
  talents: Talent[]
  query: NonNullable<ComponentProps<typeof ListEmptyComponent>['query']>
  renderTalent: (talent: Talent) => ReactElement
}

/** What a sheet of talents holds: ways to search and sort them, and the talents. */
export function TalentSearchList({ search, talents, query, renderTalent }: TalentSearchListProps) {
  const t = useT()
  return (
    <>
      <TalentSearchTools {...search} />
      <LongList
        data={talents}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => renderTalent(item)}
        ListEmptyComponent={<ListEmptyComponent query={query} text={t('brv_no_talents_found')} />}
        refreshing={query.isFetching}
        onRefresh={query.refetch}
      />
    </>
  )
}
