// A request day by day: what each day's state is, and what a decision about some of them says.
import { LEAVE_STATUS } from '@/api/constants/leavesType'
import { TIMESHEET_STATUS_BY_ID } from '@/api/constants/timesheets'
import { dayOf, format } from '@/api/helpers/time'
import type { Approval, ForcedCancellation, HolidayRequest, LeaveStatus, Rejection } from '@/api/holidays'
import type { t } from '@/i18n'
import { theme } from '@/ui'
import { leaveStarts } from '../rules'

export type LeaveDay = {
  /** Of the day's entry in `date_statuses`; 0 without one. */
  id: number
  start_date: string
  end_date: string
}

export type DayStatus = { value: LeaveStatus; label: string; color: string; isReadOnly: boolean }

type Reviewed = Pick<HolidayRequest, 'request_from_date' | 'request_to_date' | 'date_statuses' | 'children'>

/** Every day lasts from the request's first time of day to its last. */
export const getDateRange = ({ request_from_date, request_to_date, date_statuses = [] }: Reviewed): LeaveDay[] =>
  leaveStarts(request_from_date, request_to_date).map((start) => {
    const start_date = format(start, 'YYYY-MM-DD HH:mm:ss')
    return {
      id: date_statuses.find((day) => day.start_date === start_date)?.id ?? 0,
      start_date,
      end_date: `${dayOf(start)} ${format(request_to_date, 'HH:mm:ss')}`,
    }
  })

const { gray1, green2, red2 } = theme.colors.palettes
const COLORS = { 1: gray1, 2: green2, 3: red2, 4: red2 }

/** A request counts as approved once a day of it is, and so on. */
const ORDER = [LEAVE_STATUS.APPROVED, LEAVE_STATUS.REJECTED, LEAVE_STATUS.PENDING, LEAVE_STATUS.CANCELLED]

const ownStatus = ({ date_statuses = [] }: Reviewed, { start_date }: LeaveDay) =>
  date_statuses.find((day) => day.start_date === start_date)?.status

/** The day's own state; without one the request's, unless an earlier review has split that. */
export function statusOf(request: Reviewed, day: LeaveDay): LeaveStatus | undefined {
  const own = ownStatus(request, day)
  if (own || request.children?.length) return own
  return ORDER.find((status) => request.date_statuses?.some((each) => each.status === status))
}

/** No day waits for a decision. */
export const isDecided = (request: Reviewed) =>
  getDateRange(request).every((day) => statusOf(request, day) !== LEAVE_STATUS.PENDING)

export function getLeaveStatus(request: Reviewed, day: LeaveDay, isReadOnly: boolean, translate: typeof t) {
  const value = statusOf(request, day)
  if (!value) return undefined
  const isDecided = value === LEAVE_STATUS.APPROVED || value === LEAVE_STATUS.REJECTED
  return {
    value,
    label: translate(`brv_label_${TIMESHEET_STATUS_BY_ID[value]}`),
    color: COLORS[value],
    isReadOnly: value === LEAVE_STATUS.CANCELLED || (isDecided && isReadOnly),
  } satisfies DayStatus
}

type Choice = { request: HolidayRequest; days: LeaveDay[]; chosen: LeaveDay[]; reviewer_id?: number }

/** The days that can still be decided on. */
export const openDays = (request: Reviewed, days: LeaveDay[]) =>
  days.filter((day) => statusOf(request, day) !== LEAVE_STATUS.CANCELLED)

/** What all decisions say, and the chosen days as each says them in words of its own. */
function reviewOf({ request, days, chosen, reviewer_id }: Choice) {
  const isSplit = Boolean(request.children?.length)
  const isAll = chosen.length === openDays(request, days).length
  const dates = (of: LeaveDay[]) => of.map(({ start_date }) => dayOf(start_date))
  return {
    common: {
      id: request.id,
      reviewer_id,
      approval_type: isSplit ? ('child' as const) : isAll ? ('range' as const) : ('custom' as const),
      all_dates: dates(days),
    },
    dates: dates(chosen),
    ids: isSplit ? chosen.map(({ id }) => id) : null,
    span: isAll ? { from: request.request_from_date, to: request.request_to_date } : null,
  }
}

export function approvalOf(choice: Choice): Approval {
  const { common, dates, ids, span } = reviewOf(choice)
  return {
    ...common,
    approval_dates: dates,
    approval_ids: ids,
    reason: '',
    reject_other: false,
    ...(span && { approved_from_date: span.from, approved_to_date: span.to }),
  }
}

export function rejectionOf(choice: Choice, reason: string): Rejection {
  const { common, dates, ids, span } = reviewOf(choice)
  return {
    ...common,
    rejected_dates: dates,
    rejected_ids: ids,
    reason,
    approve_other: false,
    ...(span && { reject_from_date: span.from, reject_to_date: span.to }),
  }
}

export function cancellationOf(choice: Choice): ForcedCancellation {
  const { common, dates, ids, span } = reviewOf(choice)
  return {
    ...common,
    cancelled_dates: dates,
    ...(ids && { cancelled_ids: ids }),
    ...(span && { cancelled_from_date: span.from, cancelled_to_date: span.to }),
  }
}

/** The texts that tell of a decision about the whole request, or about some days of it. */
const NEWS = {
  approve: [
    'brv_label_holiday_requests_from_to_are_accepted',
    'brv_label_approvedleavescount_holiday_request_are_approved_and_other_leavesCount_are_status',
  ],
  reject: [
    'brv_label_holiday_requests_from_to_are_rejected',
    'brv_label_rejectedleavescount_holiday_request_are_rejected_and_other_leavesCount_are_status',
  ],
  cancel: [
    'brv_leave_request_cancelled_notice',
    'brv_label_cancelledLeavesCount_holiday_request_are_cancelled_and_other_leavesCount_are_status',
  ],
} as const

export type Decision = keyof typeof NEWS

/** What the user reads once the decision is taken: a key and its values. Each text has names of its own for them. */
export function newsOf(decision: Decision, choice: Choice, translate: typeof t) {
  const [ofAll, ofSome] = NEWS[decision]
  const { common, span } = reviewOf(choice)
  if (common.approval_type === 'range' && span) {
    const [from, to] = [dayOf(span.from), dayOf(span.to)]
    return { text: ofAll, values: { fromDate: from, toDate: to, leave_from_date: from, leave_to_date: to } }
  }
  const count = choice.chosen.length
  const values = {
    approvedleavescount: count,
    rejectedLeavesCount: count,
    cancelledLeavesCount: count,
    otherLeavesCount: choice.days.length - count,
    talent_name: choice.request.requester?.name,
    status: translate('ignored'),
  }
  return { text: ofSome, values }
}
