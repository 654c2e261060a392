// What follows from the days of a leave request: its status, its spans and the parts into which it is split.
import type { Database } from '../frame/database'
import {
  addDays,
  at,
  countDaysOfLeave,
  dayOf,
  dayOfLeave,
  daysBetween,
  timeOf,
  toStamp,
  type Span,
  type Stamp,
} from '../frame/time'
import { REVIEW, type HolidayRequest, type LeaveDay } from '../records/time'

/** Every day of leave, with the time at which the whole begins. */
export const leaveDates = (from: Stamp, to: Stamp): Stamp[] =>
  Array.from({ length: countDaysOfLeave(from, to) }, (_, index) => at(addDays(dayOf(from), index), timeOf(from)))

/** Pending while a day is, else approved, rejected, cancelled. */
export const leaveStatus = (days: LeaveDay[]) =>
  Object.values(REVIEW).find((status) => days.some((day) => day.status === status)) ?? REVIEW.pending

const spanOfDay = ({ request_from_date, request_to_date, days }: HolidayRequest, { start_date }: LeaveDay) =>
  dayOfLeave(request_from_date, request_to_date, daysBetween(request_from_date, start_date), days.length)

export const leaveStart = (request: HolidayRequest, day: LeaveDay) => toStamp(spanOfDay(request, day).start.getTime())
export const leaveEnd = (request: HolidayRequest, day: LeaveDay) => toStamp(spanOfDay(request, day).end.getTime())

/** A part of a request that was decided in parts. Its number is that of its first day. */
export type LeavePart = HolidayRequest & { parent_id: number }

/** One for each unbroken run of days of one status; none when all days are alike. */
export function leaveParts(request: HolidayRequest): LeavePart[] {
  const runs: [LeaveDay, ...LeaveDay[]][] = []
  for (const day of request.days) {
    const run = runs.at(-1)
    if (run?.[0].status === day.status) run.push(day)
    else runs.push([day])
  }
  if (runs.length < 2) return []
  return runs.map((days) => ({
    ...request,
    id: days[0].id,
    parent_id: request.id,
    days,
    request_from_date: leaveStart(request, days[0]),
    request_to_date: leaveEnd(request, days.at(-1) ?? days[0]),
  }))
}

/** What was decided in parts appears as these parts. */
export function inParts(request: HolidayRequest): HolidayRequest[] {
  const parts = leaveParts(request)
  return parts.length ? parts : [request]
}

export const approvedDays = ({ days }: HolidayRequest) => days.filter(({ status }) => status === REVIEW.approved)

/** When the talent can't work: from the start of the request to its end, as far as its days are approved. */
export const absencesOf = (request: HolidayRequest): Span[] =>
  approvedDays(request).map((leave) => {
    const day = dayOf(leave.start_date)
    const end = leaveEnd(request, leave)
    const midnight = `${day} 24`
    return {
      start_date: leave === request.days[0] ? leave.start_date : at(day, '00:00'),
      end_date: leave === request.days.at(-1) || end > midnight ? end : midnight,
    }
  })

/** How much leave the department grants in the talent's first service; undefined where it made no rule. */
export function workingRuleFor(db: Database, talentId: number, departmentId: number) {
  const service = db.users.find(talentId)?.services[0]
  return db.workingRules.first(
    ({ department_id, service_id }) => department_id === departmentId && service_id === service?.service_id,
  )
}
