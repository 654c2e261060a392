import { useState } from 'react'
import { queries, useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { READ_OFTEN } from '@/api/client/factory'
import type { BookingsListProps } from './BookingsScreen'
import { useOwnShare } from '../useOwnShare'
import { listedIn, withOpenGroups } from './rules'
import { useBookingsLists } from './useBookingsLists'

export type BookingsTab = ReturnType<typeof useBookingsTab>

/** The list of the tab in sight, with the bookings of the groups that were opened in it. */
export function useBookingsTab({ type, filters, inclusions }: BookingsListProps & { inclusions?: string[] }) {
  const tab = useBookingsLists({ type, active: true, filters, inclusions })
  const { list } = tab.apis
  const groups = useGroups(type, tab.state.bookingsData)
  const refetch: typeof list.refetch = (options) => {
    groups.readAgain()
    return list.refetch(options)
  }
  return {
    ...tab,
    apis: { list: { ...list, refetch } },
    memos: { rows: withOpenGroups(groups.rows, groups.open), groupOf: groups.of },
    eventHandlers: { ...tab.eventHandlers, toggleGroup: groups.toggle },
  }
}

/** Groups stay open while the list is there, however far it is scrolled. */
function useGroups(type: BookingsListProps['type'], bookings: Booking[]) {
  const { isTalent, isSupplier } = useUserSettingsContext()
  const [openIds, setOpenIds] = useState<number[]>([])
  // A row brings its whole group along, but doesn't say whose each booking is: who has some of them reads those.
  const hasSome = isTalent || isSupplier
  const ownShare = useOwnShare()
  const listedIds = new Set(bookings.flatMap(({ booking_group_id }) => booking_group_id ?? []))
  const groupIds = hasSome ? [...listedIds] : openIds
  const groups = useBookingsOfGroups(type, groupIds)
  const open = groups.filter(({ id }) => openIds.includes(id))
  const listedOf = (booking: Booking) =>
    hasSome ? groups.find(({ id }) => id === booking.booking_group_id)?.bookings.map(ownShare) : listedIn(type, booking)
  /** Whoever has just given up the last booking of a group has none of it, though its row has yet to be read again. */
  const isLeft = ({ booking_group_id }: Booking) =>
    hasSome && groups.some(({ id, query }) => id === booking_group_id && query.data?.bookings?.length === 0)
  const kept = bookings.filter((booking) => !isLeft(booking))
  return {
    rows: kept.map((booking) => (booking.booking_group_id ? { ...booking, listed: listedOf(booking) } : booking)),
    open,
    readAgain: () => groups.forEach(({ query }) => void query.refetch()),
    of: ({ booking_group_id }: Booking) => open.find(({ id }) => id === booking_group_id),
    toggle: ({ booking_group_id: id }: Booking) =>
      id && setOpenIds((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id])),
  }
}

/** By itself, since the Compiler remembers nothing that is made before a hook and used after it: rows would be drawn anew. */
function useBookingsOfGroups(type: BookingsListProps['type'], groupIds: number[]) {
  // The Compiler takes functions whose hooks are all members of something for plain ones.
  'use memo'
  // As often as the list: the times of a group's days are here alone.
  const { lists } = queries.bookings.useFetchBookingsOfGroups({ type, groupIds }, READ_OFTEN)
  return groupIds.flatMap((id, index) => {
    const query = lists[index]
    return query ? [{ id, query, bookings: query.data?.bookings ?? [] }] : []
  })
}
