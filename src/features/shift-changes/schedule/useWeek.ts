/*
 * Fetches the bookings, interviews and leave of one week and turns each answer into events for the
 * calendar. Without a talent_id it reads the user's own schedule, with one that talent's. Every
 * query hook is called on each render, as hooks must be, and the enabled option decides which of
 * them reads. A request id adds the shifts that can be offered for it.
 */
import { queries, useUserSettingsContext } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { BOOKINGS, HOLIDAYS, INTERVIEWS } from '@/api/constants/changeRequests'
import { LEAVE_STATUS } from '@/api/constants/leavesType'
import type { ChangeRequestProps } from '../useBookingChangeRequests'
import { applyEventsSchema, interviewsOf } from './events'
import { useOwnShifts } from './useOwnShifts'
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
  // Only undefined means the user's own week; a talent_id of 0 would count as another talent's.
  const isOwn = talent_id === undefined
  const { getActiveUserID } = useUserSettingsContext()

  const filter = { status_id: ON_SCHEDULE, between_dates: days }
  const hasBookings = getMyBookings && BOOKINGS in shown
  const own = useOwnShifts(filter, on(hasBookings && isOwn))
  // The 0 is used only when the week is the user's own, and then this query is disabled.
  const theirs = queries.bookings.useFetchUserBookngs(
    { filter, user_id: talent_id ?? 0, showAll: true },
    on(hasBookings && !isOwn),
  )

  const interviews = queries.interviews.useFetchDeptInterviewRequests(
    { startDate: start, endDate: end, filter: { talent_id } },
    on(getMyInterviews && INTERVIEWS in shown),
  )

  const ofLeave = { filter_between: days }
  const hasLeave = getMyHolidays && HOLIDAYS in shown
  const ownLeave = queries.holidays.useFetchMyHolidayRequests({ filter: ofLeave }, on(hasLeave && isOwn))
  // Another talent's leave is narrowed to these three states, while the user's own is asked for by
  // dates alone.
  const theirLeave = queries.holidays.useFetchHolidays(
    { filter: { ...ofLeave, request_status: [PENDING, APPROVED, REJECTED], requester_id: talent_id } },
    on(hasLeave && !isOwn),
  )

  const swappableShifts = queries.shiftsChangeService.useGetSwappableShifts(
    { id: requestId, sort: 'start_date', show_all: true, 'filter[between_dates]': `${start}, ${end}` },
    on(Boolean(requestId) && BOOKINGS in shown),
  )

  const leave = isOwn ? ownLeave : theirLeave
  const week = [...(isOwn ? own.lists : [theirs]), interviews, leave]
  // The offers stay out of week, so isLoading doesn't wait for them and the calendar can appear
  // first. They are in lists when there is a request id, for callers that follow all the reading.
  const lists = [...week, ...(requestId ? [swappableShifts] : [])]
  // In a condition the Compiler makes events anew whenever anything about their reading changes, not just its data.
  const theirShifts = applyEventsSchema(theirs.data?.list, {}, talent_id)
  const times = applyEventsSchema(interviews.data?.list.flatMap(interviewsOf))
  const daysOff = applyEventsSchema(leave.data?.list)
  const offers = applyEventsSchema(swappableShifts.data?.list, { selectable: true }, getActiveUserID)
  const shifts = isOwn ? own.shifts : theirShifts
  // A type that isn't in sight is emptied here as well, because a disabled query can still hold
  // data that it read earlier.
  return {
    parsedData: {
      bookings: hasBookings ? shifts : [],
      interviews: INTERVIEWS in shown ? times : [],
      holidays: hasLeave ? daysOff : [],
      swappable_shifts: BOOKINGS in shown ? offers : [],
    },
    /** With nothing to show yet. */
    isLoading: week.some(({ isLoading }) => isLoading),
    lists,
  }
}
