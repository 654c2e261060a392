import { useState } from 'react'
import { queries } from '@/api'
import type { Booking } from '@/api/bookings'
import type { BookingsListProps } from './BookingsScreen'
import { withOpenGroups } from './rules'
import { useBookingsLists } from './useBookingsLists'

export type BookingsTab = ReturnType<typeof useBookingsTab>

/** The list of the tab in sight, with the bookings of the groups that were opened in it. */
export function useBookingsTab({ type, filters, inclusions }: BookingsListProps & { inclusions?: string[] }) {
  const list = useBookingsLists({ type, active: true, filters, inclusions })
  const groups = useOpenGroups(type)
  return {
    ...list,
    memos: { rows: withOpenGroups(list.state.bookingsData, groups.open), groupOf: groups.of },
    eventHandlers: { ...list.eventHandlers, toggleGroup: groups.toggle },
  }
}

/** Groups stay open while the list is there, however far it is scrolled. */
function useOpenGroups(type: BookingsListProps['type']) {
  const [groupIds, setGroupIds] = useState<number[]>([])
  const answers = queries.bookings.useFetchBookingsOfGroups({ type, groupIds })
  const open = groupIds.flatMap((id, index) => {
    const query = answers[index]
    return query ? [{ id, query, bookings: query.data?.bookings ?? [] }] : []
  })
  return {
    open,
    of: ({ booking_group_id }: Booking) => open.find(({ id }) => id === booking_group_id),
    toggle: ({ booking_group_id: id }: Booking) =>
      id && setGroupIds((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id])),
  }
}
