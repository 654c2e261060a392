/*
 * Wraps a translated title and text in `ListEmptyComponent` and hands the list's query on to it,
 * so no loading or error state is handled here.
 */
import type { ComponentProps } from 'react'
import { useT } from '@/i18n'
import { ListEmptyComponent, NothingHere } from '@/ui'

/** Stands in an empty list of requests for bookings. */
export function NoRequests({ query }: Pick<ComponentProps<typeof ListEmptyComponent>, 'query'>) {
  const t = useT()
  return (
    <ListEmptyComponent query={query}>
      <NothingHere
        title={t('brv_blank_talent_potential_bookings_title')}
        text={t('brv_no_bookings_dialog')}
        style={{ paddingHorizontal: 32, paddingTop: 120 }}
      />
    </ListEmptyComponent>
  )
}
