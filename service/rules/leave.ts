// What follows from the days of a leave request: its status, its spans and the parts into which it is split.
import { dayOf, daysFrom, timeOf, type Stamp } from '../frame/time'
import { REVIEW, type HolidayRequest, type LeaveDay } from '../records/time'

/** Every day of the span; a last day that ends at midnight gets none. */
export function leaveDates(from: Stamp, to: Stamp): Stamp[] {
  const days = daysFrom(dayOf(from), dayOf(to))
  const endsAtMidnight = timeOf(to) === '00:00:00' && days.length > 1
  return (endsAtMidnight ? days.slice(0, -1) : days).map((day) => `${day} ${timeOf(from)}`)
}

/** Pending while a day is, else approved, rejected, cancelled. */
export const leaveStatus = (days: LeaveDay[]) =>
  Object.values(REVIEW).find((status) => days.some((day) => day.status === status)) ?? REVIEW.pending

/** Unbroken runs of days of one status; more than one means that the request is split. */
export function leaveRuns(days: LeaveDay[]): LeaveDay[][] {
  const runs: LeaveDay[][] = []
  for (const day of days) {
    const run = runs.at(-1)
    if (run?.[0]?.status === day.status) run.push(day)
    else runs.push([day])
  }
  return runs
}

export const approvedDays = ({ days }: HolidayRequest) => days.filter(({ status }) => status === REVIEW.approved)
