import { queries } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { BOOKINGS, HOLIDAYS, INTERVIEWS } from '@/api/constants/changeRequests'
import { LEAVE_STATUS } from '@/api/constants/leavesType'
import type { ChangeRequestProps } from '../useBookingChangeRequests'
import { applyEventsSchema, type Interview } from './events'
import type { ScheduleOptions } from './useShiftsHook'

/** By the key of each type that is shown. */
export type ShownTypes = Partial<Record<typeof BOOKINGS | typeof INTERVIEWS | typeof HOLIDAYS, number>>

/** Neither cancelled nor expired, and not withdrawn from. */
const ON_SCHEDULE = '0,1,2,3,4,7,8,9'
const { PENDING, APPROVED, REJECTED } = LEAVE_STATUS

/** What lies in a week of the user's own schedule, or of another talent's: one request for each type in sight. */
export function useWeek(
  { start, end }: { start: string; end: string },
  shown: ShownTypes,
  options: ScheduleOptions,
  { booking_change_request_id: requestId }: ChangeRequestProps,
) {
  const { talent_id, getMyBookings = true, getMyInterviews = true, getMyHolidays = true } = options
  const days = `${start},${end}`
  const on = (isWanted: boolean) => ({ ...READ_OFTEN, enabled: isWanted })
  const isOwn = talent_id === undefined

  const ofBookings = { filter: { status_id: ON_SCHEDULE, between_dates: days }, showAll: true }
  const hasBookings = getMyBookings && BOOKINGS in shown
  const own = queries.bookings.useFetchMyBookings(ofBookings, on(hasBookings && isOwn))
  const theirs = queries.bookings.useFetchUserBookngs(
    { ...ofBookings, user_id: talent_id ?? 0 },
    on(hasBookings && !isOwn),
  )

  const interviews = queries.interviews.useFetchDeptInterviewRequests(
    { startDate: start, endDate: end, filter: { talent_id } },
    on(getMyInterviews && INTERVIEWS in shown),
  )

  const ofLeave = { filter_between: days }
  const hasLeave = getMyHolidays && HOLIDAYS in shown
  const ownLeave = queries.holidays.useFetchMyHolidayRequests({ filter: ofLeave }, on(hasLeave && isOwn))
  const theirLeave = queries.holidays.useFetchHolidays(
    { filter: { ...ofLeave, request_status: [PENDING, APPROVED, REJECTED], requester_id: talent_id } },
    on(hasLeave && !isOwn),
  )

  const swappableShifts = queries.shiftsChangeService.useGetSwappableShifts(
    { id: requestId, sort: 'start_date', show_all: true, 'filter[between_dates]': `${start}, ${end}` },
    on(Boolean(requestId) && BOOKINGS in shown),
  )

  const bookings = isOwn ? own : theirs
  const leave = isOwn ? ownLeave : theirLeave
  const lists = [bookings, interviews, leave, ...(requestId ? [swappableShifts] : [])]
  const schedules = interviews.data?.list.flatMap((request) => request.schedules ?? []) ?? []
  return {
    parsedData: {
      bookings: hasBookings ? applyEventsSchema(bookings.data?.list) : [],
      interviews:
        INTERVIEWS in shown
          ? applyEventsSchema(schedules.map((schedule): Interview => ({ ...schedule, type: 'interview' })))
          : [],
      holidays: hasLeave ? applyEventsSchema(leave.data?.list) : [],
      swappable_shifts: BOOKINGS in shown ? applyEventsSchema(swappableShifts.data?.list, { selectable: true }) : [],
    },
    /** With nothing to show yet. */
    isLoading: [bookings, interviews, leave].some(({ isLoading }) => isLoading),
    query: {
      isFetching: lists.some(({ isFetching }) => isFetching),
      error: lists.find(({ error }) => error)?.error ?? null,
      refetch: () => Promise.all(lists.filter(({ error }) => error).map(({ refetch }) => refetch())),
    },
  }
}
