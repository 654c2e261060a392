import { queries, useUserSettingsContext } from '@/api'
import type { GivenBooking } from '../rules'
import { withDays } from '../rules'

const AT_EACH_OPENING = { refetchOnMount: 'always' } as const

/**
 * The days of a booking's group, each with its shifts and who has them: a group itself tells neither. They are in both tabs
 * of the lists. Talents and suppliers get their own.
 */
export function useGroupDays(booking: GivenBooking) {
  const { isTalent } = useUserSettingsContext()
  const groups = {
    groupIds: booking?.booking_group_id ? [booking.booking_group_id] : [],
    // Talents have shifts in several departments at once.
    departmentId: isTalent ? booking?.department_id : undefined,
  }
  const lists = [
    ...queries.bookings.useFetchBookingsOfGroups({ ...groups, type: 'upcoming' }, AT_EACH_OPENING).lists,
    ...queries.bookings.useFetchBookingsOfGroups({ ...groups, type: 'historic' }, AT_EACH_OPENING).lists,
  ]
  const known = lists.flatMap(({ data }) => data?.bookings ?? [])
  return {
    isKnown: lists.every(({ data }) => data),
    isFetching: lists.some(({ isFetching }) => isFetching),
    error: lists.find(({ data, error }) => !data && error)?.error,
    reload: () => Promise.all(lists.map(({ refetch }) => refetch())),
    /** The record with what is known of each day. */
    tell: <Shown extends NonNullable<GivenBooking>>(record: Shown) =>
      withDays(
        record,
        record.booking_group?.bookings?.map((day) => ({ ...known.find(({ id }) => id === day.id), ...day })),
      ),
  }
}
