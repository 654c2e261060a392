import { queries } from '@/api'
import { useSchedulingCtx } from '../SchedulingContext'
import { boardRows } from './rules'

const RELATIONS = [
  'service,internal_batches.entries,assigned_booking_talents,assigned_booking_talents.talent',
  'department,manage_booking_service,timeslots',
]

/** The cache would compare each record of a week with those of the week before, which takes as long as drawing them. */
const AS_THEY_COME = { structuralSharing: false }

/** The rows of the board for the week in sight. */
export function useSchedulingV2Hooks() {
  const { headerDatesArr, fullDatesArr, setDateRange } = useSchedulingCtx()
  const week = `${fullDatesArr[0]},${fullDatesArr.at(-1)}`
  const holidays = queries.holidays.useFetchHolidays({ filter: { filter_between: week } }, AS_THEY_COME)
  const bookings = queries.bookings.useFetchBookings(
    { filter: { between_dates: week }, inclusions: RELATIONS },
    AS_THEY_COME,
  )
  const talents = queries.users.useFetchInternalPool({
    sortBy: 'id',
    queryParams: { showAll: true, inclusions: ['services'] },
  })

  // Named, so that the rows depend on the lists alone: a query also changes when the board leaves sight.
  const pool = talents.data?.list
  // Both at once, or each answer would draw all rows again.
  const isWhole = Boolean(bookings.data && holidays.data)
  const shifts = isWhole ? bookings.data?.list : undefined
  const leave = isWhole ? holidays.data?.list : undefined

  const lists = [talents, bookings, holidays]
  const missing = lists.filter(({ data, error }) => !data && error)

  return {
    datesArr: headerDatesArr,
    fullDatesArr,
    setDateRange,
    calendarData: pool && boardRows(fullDatesArr, pool, shifts ?? [], leave ?? []),
    isFetchingTalents: talents.isPending,
    /** Nobody knows yet who is free. */
    isWaiting: !isWhole,
    refetchBooking: bookings.refetch,
    /** Some of what the week holds is still on its way. */
    isFetching: lists.some(({ data }) => !data),
    /** Why the week can't be shown: without its bookings or leave everybody would look free. */
    error: missing[0]?.error,
    reload: () => Promise.all(missing.map(({ refetch }) => refetch())),
  }
}
