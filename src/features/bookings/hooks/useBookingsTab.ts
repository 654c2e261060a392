/*
 * Extends one tab's list of bookings with groups that unfold in place. `useBookingsLists` supplies
 * the bookings and the selection, `useOpenGroups` keeps the ids of open groups and fetches their
 * bookings, and `withOpenGroups` combines the two into rows. Separately, the tab's path is read
 * again each time the screen gains focus.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { queries, useUserSettingsContext } from '@/api'
import { OWN_ROW_RELATIONS } from '@/api/bookingRelations'
import { pathOfBookings, type Booking } from '@/api/bookings'
import { readAnew, stopReading } from '@/api/helpers/cache'
import { navigate } from '@/platform/navigation'
import type { BookingsListProps } from '../components/BookingsList'
import { withOpenGroups, type ShownBooking } from '../rules'
import { useBookingsLists } from './useBookingsLists'

export function useBookingsTab({ type, filters }: BookingsListProps) {
  const { isTalent } = useUserSettingsContext()
  const list = useBookingsLists({ type, active: true, filters, inclusions: OWN_ROW_RELATIONS })
  const { bookingsData, selectedItem } = list.state
  const { onSelectItem } = list.eventHandlers
  const groups = useOpenGroups(type)
  useReadingInSight(pathOfBookings(type))

  const openBooking = (booking: Booking) => {
    // Talents go to a screen of its own for a booking that accepts proposals; otherwise the
    // booking becomes the selected item.
    if (isTalent && booking.accepts_proposals) navigate('TalentBookingProposals', { booking })
    else onSelectItem(booking)
  }

  return {
    ...list,
    state: { ...list.state, selectedItem: selectedItem as ShownBooking | null },
    memos: { isTalent, rows: withOpenGroups(bookingsData, groups.open), groupOf: groups.of },
    eventHandlers: { ...list.eventHandlers, openBooking, toggleGroup: groups.toggle },
  }
}

/** Groups stay open while the list is there, however far it is scrolled. */
function useOpenGroups(type: BookingsListProps['type']) {
  const [groupIds, setGroupIds] = useState<number[]>([])
  const answers = queries.bookings.useFetchBookingsOfGroups({ type, groupIds })
  // The index pairs each id with its answer, so both must keep the same order. A group still
  // loading is open with no bookings, and an id without a query is left out.
  const open = groupIds.flatMap((id, index) => {
    const query = answers[index]
    return query ? [{ id, query, bookings: query.data?.bookings ?? [] }] : []
  })
  return {
    open,
    of: ({ booking_group_id }: Booking) => open.find(({ id }) => id === booking_group_id),
    // The updater works on the latest ids, so quick presses don't undo one another. With [3, 8]
    // open, toggling 8 leaves [3] and toggling 5 gives [3, 8, 5].
    toggle: ({ booking_group_id: id }: Booking) =>
      id && setGroupIds((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id])),
  }
}

/** Reads the list anew whenever its screen comes into sight, and waits for nothing while it is out of sight. */
function useReadingInSight(path: string) {
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!isFocused) return
    void readAnew(path)
    // Runs when focus is lost, on unmounting, and for the old path before a new one is read.
    return () => void stopReading(path)
  }, [isFocused, path])
}
