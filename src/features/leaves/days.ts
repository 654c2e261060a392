// A request day by day, and what each day's state is.
import { LEAVE_STATUS } from '@/api/constants/leavesType'
import { TIMESHEET_STATUS_BY_ID } from '@/api/constants/timesheets'
import { daysOfRequest } from '@/api/helpers/leaveDays'
import { dayOf, format } from '@/api/helpers/time'
import type { HolidayRequest, LeaveStatus } from '@/api/holidays'
import type { t } from '@/i18n'
import { lookOf, theme } from '@/ui'

export type LeaveDay = {
  /** Of the day's entry in `date_statuses`; 0 without one. */
  id: number
  start_date: string
  end_date: string
}

export type DayStatus = { value: LeaveStatus; label: string; color: string; isReadOnly: boolean }

type Reviewed = Pick<HolidayRequest, 'request_from_date' | 'request_to_date' | 'date_statuses' | 'children'>

const STAMP = 'YYYY-MM-DD HH:mm:ss'

/** What the server says of a day. */
const entryOf = ({ date_statuses = [] }: Pick<Reviewed, 'date_statuses'>, day: string) =>
  date_statuses.find(({ start_date }) => dayOf(start_date) === dayOf(day))

export const getDateRange = (request: Reviewed): LeaveDay[] =>
  daysOfRequest(request).map(({ id, start, end }) => ({
    id,
    start_date: format(start, STAMP),
    end_date: format(end, STAMP),
  }))

const { gray1, green2, red2 } = theme.colors.palettes
const COLORS = { 1: gray1, 2: green2, 3: red2, 4: red2 }

/** A request counts as approved once a day of it is, and so on. */
const ORDER = [LEAVE_STATUS.APPROVED, LEAVE_STATUS.REJECTED, LEAVE_STATUS.PENDING, LEAVE_STATUS.CANCELLED]

/** The day's own state; without one the request's, unless an earlier review has split that. */
export function statusOf(request: Reviewed, day: LeaveDay): LeaveStatus | undefined {
  const own = entryOf(request, day.start_date)?.status
  if (own || request.children?.length) return own
  return ORDER.find((status) => request.date_statuses?.some((each) => each.status === status))
}

/** No day waits for a decision. Where the days have no states nobody knows. */
export const isDecided = (request: Reviewed) =>
  Boolean(request.date_statuses?.length) &&
  getDateRange(request).every((day) => statusOf(request, day) !== LEAVE_STATUS.PENDING)

export function getLeaveStatus(request: Reviewed, day: LeaveDay, isReadOnly: boolean, translate: typeof t) {
  const value = statusOf(request, day)
  if (!value) return undefined
  const isDecided = value === LEAVE_STATUS.APPROVED || value === LEAVE_STATUS.REJECTED
  return {
    value,
    label: translate(lookOf(TIMESHEET_STATUS_BY_ID[value]).label),
    color: COLORS[value],
    isReadOnly: value === LEAVE_STATUS.CANCELLED || (isDecided && isReadOnly),
  } satisfies DayStatus
}

/** Why the day was refused, as far as that was said. */
export const reasonOf = (request: Reviewed, day: LeaveDay) =>
  statusOf(request, day) === LEAVE_STATUS.REJECTED ? entryOf(request, day.start_date)?.reason : undefined

/** Each day, where they have been decided apart: what is said of the whole request is too little then. */
export function daysApart(request: Reviewed) {
  const days = getDateRange(request)
  const isTold = new Set(days.map((day) => [statusOf(request, day), reasonOf(request, day)].join())).size < 2
  return isTold ? [] : days
}

/** The days that can still be decided on. */
export const openDays = (request: Reviewed, days: LeaveDay[]) =>
  days.filter((day) => statusOf(request, day) !== LEAVE_STATUS.CANCELLED)
