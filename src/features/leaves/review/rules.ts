// What managers read of a request for leave, and what their decision about some of its days says.
import { isEqual } from '@/api/helpers/isEqual'
import { byStart, dayOf, format, isOnDay, patternOfTimes } from '@/api/helpers/time'
import type { Approval, ForcedCancellation, HolidayRequest, Rejection } from '@/api/holidays'
import type { CalendarEntry } from '@/features/bookings'
import type { t } from '@/i18n'
import { getDateRange, openDays, statusOf, type LeaveDay } from '../days'

const statesOf = (request: HolidayRequest) => getDateRange(request).map((day) => [day, statusOf(request, day)])

/** Whether the days are still what they were when they were shown: others decide too. */
export const isAsShown = (shown: HolidayRequest, now: HolidayRequest) => isEqual(statesOf(shown), statesOf(now))

/** The day of leave by which a shift stands: the first that it meets. The morning that ends the leave is part of a night. */
function dayWith(shift: CalendarEntry, days: LeaveDay[]) {
  const [from = '', to = ''] = [days[0]?.start_date, days.at(-1)?.end_date]
  if (shift.end_date <= from || shift.start_date >= to) return undefined
  return days.find(({ start_date }) => isOnDay(shift, dayOf(start_date))) ?? days.at(-1)
}

/** As it is read beside that day, or by itself. */
function textOf({ booking, start_date, end_date }: CalendarEntry, translate: typeof t, day?: string) {
  const from = format(start_date, dayOf(start_date) === day ? 'HH:mm' : 'D MMM HH:mm')
  const to = format(end_date, patternOfTimes(start_date, end_date))
  const service = booking.service && translate(booking.service.name)
  return translate('brv_label_assigned_shift', { shift: [service, `${from} - ${to}`].filter(Boolean).join(', ') })
}

/** The shifts by which a day's row stands. */
export const shiftsOn = (day: LeaveDay, days: LeaveDay[], shifts: CalendarEntry[], translate: typeof t) =>
  shifts
    .filter((shift) => dayWith(shift, days) === day)
    .sort(byStart)
    .map((shift) => textOf(shift, translate, dayOf(day.start_date)))

/** All that the leave meets. */
export const shiftsMet = (days: LeaveDay[], shifts: CalendarEntry[], translate: typeof t) =>
  shifts
    .filter((shift) => dayWith(shift, days))
    .sort(byStart)
    .map((shift) => textOf(shift, translate))

type Choice = { request: HolidayRequest; days: LeaveDay[]; chosen: LeaveDay[]; reviewer_id?: number }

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
