import type { ComponentProps, ReactElement } from 'react'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { isAwaited, ListEmptyComponent, LongList } from '@/ui'
import { TalentSearchTools } from './TalentSearchTools'
import type { TalentSearch } from './useTalentSearch'

type TalentSearchListProps = {
  search: TalentSearch
  talents: Talent[]
  query: NonNullable<ComponentProps<typeof ListEmptyComponent>['query']>
  /** The opener is busy with what was chosen. */
  isBusy?: boolean
  renderTalent: (talent: Talent) => ReactElement
}

/** What a sheet of talents holds: ways to search and sort them, and the talents. */
export function TalentSearchList({ search, talents, query, isBusy = false, renderTalent }: TalentSearchListProps) {
  const t = useT()
  return (
    <>
      <TalentSearchTools {...search} />
      <LongList
        isBinding
        data={talents}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => renderTalent(item)}
        ListEmptyComponent={<ListEmptyComponent query={query} text={t('brv_no_talents_found')} />}
        refreshing={isBusy || isAwaited(query)}
        onRefresh={query.refetch}
      />
    </>
  )
}
