import { queries } from '@/api'
import type { ParamOptions } from '@/api/client/params'

/** The talent's bookings, and among them those that have no time sheet yet. */
export function useShiftBookings(talentId: number | undefined, queryParams: ParamOptions, enabled = true) {
  const bookings = queries.shifts.useFetchShiftManagers(
    {
      queryParams: {
        sortBy: 'start_date',
        inclusions: ['booking_breaks', 'service', 'assigned_booking_talent.talent'],
        ...queryParams,
      },
    },
    { enabled },
  )
  const recorded = queries.timesheets.useFetchTimeSheetBookingIds({ talent_id: talentId })
  const recordedIds = recorded.data?.list
  const all = bookings.data?.list ?? []
  return {
    all,
    /** None until both lists are there: what has a time sheet must not be chosen. */
    offered: recordedIds ? all.filter(({ id }) => !recordedIds.includes(id)) : [],
    isLoading: bookings.isLoading || recorded.isLoading,
    query: {
      data: bookings.data && recorded.data,
      isFetching: bookings.isFetching || recorded.isFetching,
      error: bookings.error ?? recorded.error,
      refetch: () => Promise.all([bookings.refetch(), recorded.refetch()]),
      hasNextPage: bookings.hasNextPage,
      fetchNextPage: bookings.fetchNextPage,
    },
  }
}
