// What a talent did day by day: one list of time sheets and days of leave.
import { TIMESHEET_STATUS } from '@/api/constants/timesheets'
import { hoursAndMinutes, minutesBetween, shortHoursText } from '@/api/helpers/hours'
import { daysOfRequest } from '@/api/helpers/leaveDays'
import { dayOf, difference, endOf, endsWithItsDay, format, startOf, type Time } from '@/api/helpers/time'
import { handleShortOverTime } from '@/api/helpers/timesheets'
import type { HolidayRequest } from '@/api/holidays'
import type { Timesheet } from '@/api/timesheets'
import type { t } from '@/i18n'

type Shown = Pick<Timesheet, 'id' | 'date' | 'check_in_time' | 'check_out_time'> & {
  /** How long it lasted: "7 hrs 30 mins", or "---" while nobody can tell. */
  duration: string
}

export type WorkEvent = Timesheet &
  Shown & {
    type: 'Work'
    /** "Overtime", "Short-time" or nothing. */
    timeMark: string | null
  }

export type LeaveEvent = Shown & {
  type: 'Leave'
  approval_status_id: HolidayRequest['request_status']
  leaveData: HolidayRequest
}

export type TimesheetEvent = WorkEvent | LeaveEvent

/** Two days, "YYYY-MM-DD", both included. */
export type DateRange = { from: string; to: string }

export const rangeOf = (date: Time, period: 'week' | 'month'): DateRange => ({
  from: dayOf(startOf(date, period)),
  to: dayOf(endOf(date, period)),
})

/** So many minutes more or less than booked are nothing to speak of. */
const MARGIN = 15

/** Sheets carry the mark among their tags, in the language of whoever saved them. */
const TIME_MARKS = ['Overtime', 'Short-time', 'Övertid', 'Undertid']
export const isTimeMark = (tag: string) => TIME_MARKS.includes(tag)

const durationOf = (from: Time, to: Time, translate: typeof t) =>
  from && to ? hoursAndMinutes(minutesBetween(from, to), translate) : ''

export function workEvent(sheet: Timesheet, translate: typeof t): WorkEvent {
  const { check_in_time, check_out_time, hours, over_time, short_time } = sheet
  const isFinished = Boolean(check_out_time || hours)
  const flags = { isOverTime: isFinished && over_time > MARGIN, isShortTime: isFinished && short_time > MARGIN }
  // The server knows which shift of the booking it was.
  const timeMark = handleShortOverTime(null, flags, false, translate)
  const tags = (sheet.tags ?? []).filter((tag) => !isTimeMark(tag) && tag !== timeMark)
  return {
    ...sheet,
    type: 'Work',
    duration:
      durationOf(check_in_time, check_out_time, translate) || (hours ? shortHoursText(hours, translate) : '---'),
    timeMark,
    tags: timeMark ? [...tags, timeMark] : tags,
  }
}

/** Leave until the last minute of a day, or with the morning after it, is a day and not 23 hours and 59 minutes, or 31 hours. */
export const isDayOfLeave = (start: Time, end: Time) => endsWithItsDay(end) || difference(start, end, 'days') > 0

const lengthOfLeave = (start: Date, end: Date, translate: typeof t) =>
  isDayOfLeave(start, end) ? translate('1 day') : durationOf(start, end, translate) || '---'

export const leaveEvents = (request: HolidayRequest, translate: typeof t): LeaveEvent[] =>
  daysOfRequest(request).map(({ start, end, status = request.request_status }) => ({
    id: request.id,
    type: 'Leave',
    date: dayOf(start),
    check_in_time: format(start, 'YYYY-MM-DD HH:mm:ss'),
    check_out_time: format(end, 'YYYY-MM-DD HH:mm:ss'),
    duration: lengthOfLeave(start, end, translate),
    approval_status_id: status,
    leaveData: request,
  }))

/** Latest day first. */
export function listEvents(sheets: Timesheet[], requests: HolidayRequest[], translate: typeof t): TimesheetEvent[] {
  const events = [
    ...sheets.map((sheet) => workEvent(sheet, translate)),
    ...requests.flatMap((request) => leaveEvents(request, translate)),
  ]
  return events.sort((one, other) => (one.date === other.date ? 0 : one.date < other.date ? 1 : -1))
}

/** It has begun and hasn't ended. Hours alone never run. */
export const isRunning = ({ check_in_time, check_out_time }: Pick<Timesheet, 'check_in_time' | 'check_out_time'>) =>
  Boolean(check_in_time && !check_out_time)

const DECIDED: number[] = [TIMESHEET_STATUS.APPROVED, TIMESHEET_STATUS.DECLINED]

/** Nobody has decided on it, and it can be decided on: what still runs would be approved whenever it ends. */
export const isReviewable = (entry: Pick<TimesheetEvent, 'approval_status_id' | 'check_in_time' | 'check_out_time'>) =>
  !DECIDED.includes(entry.approval_status_id) && !isRunning(entry)

/** What "Approve remaining" is about: what was cancelled waits for nobody. */
export const approvable = (events: TimesheetEvent[]) =>
  events
    .filter((event) => event.type === 'Work')
    .filter((event) => event.approval_status_id === TIMESHEET_STATUS.PENDING && !isRunning(event))
