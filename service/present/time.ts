// Time sheets, leave and settings, put together from what is stored.
import type { Database } from '../frame/database'
import { addDays, at, dayOf, minutesBetween, timeOf, type Stamp } from '../frame/time'

import * as Time from '../records/time'
import { approvedDays, leaveRuns, leaveStatus } from '../rules/leave'
import { departmentOf, personOf, wordsOf } from './people'
import { shiftOf, status } from './shifts'

/** Breaks as times of day. */
export const timeSheet = (db: Database, record: Time.TimeSheet) => ({
  ...record,
  time_sheet_breaks: record.time_sheet_breaks.map((each) => ({
    ...each,
    from: timeOf(each.from),
    to: each.to && timeOf(each.to),
  })),
  booking: shiftOf(db, record.booking_id),
  talent: personOf(db, record.talent_id),
})

/** The department's tags and projects come along. */
export const timeSheetSetting = (db: Database, record: Time.TimeSheetSetting, departmentId = record.department_id) => {
  const words = wordsOf(db, departmentId ?? 0)
  return { ...record, ...words, department: departmentOf(db, departmentId) }
}

export const shiftSetting = (_: Database, record: Time.ShiftSetting) => record

/** A type as this department knows it; also one that it no longer offers. */
export const leaveTypeOf = (db: Database, departmentId: number, typeId: number) =>
  db.holidayTypes.first(({ type_id, department_id }) => type_id === typeId && department_id === departmentId)

export const holidayType = (_: Database, { type_id, is_deleted: _gone, ...record }: Time.HolidayType) => ({
  ...record,
  id: type_id,
})

export const workingRule = (db: Database, record: Time.WorkingRule) => ({
  ...record,
  working_rule_leaves: record.working_rule_leaves.map((leave) => ({
    ...leave,
    name: leaveTypeOf(db, record.department_id, leave.holiday_type_id)?.name ?? '',
  })),
})

const COLOURS = ['#f28b82', '#fbbc04', '#81c995', '#78d9ec', '#c58af9']

/** What a talent may take of a leave type, and has taken. */
export function quotaRow(db: Database, talentId: number, type: Time.HolidayType) {
  const service = db.users.find(talentId)?.services[0]
  const rule = db.workingRules.first(
    ({ department_id, service_id }) => department_id === type.department_id && service_id === service?.service_id,
  )
  const own = rule?.working_rule_leaves.find(({ holiday_type_id }) => holiday_type_id === type.type_id)
  const taken = db.holidayRequests.where(
    (request) => request.requester_id === talentId && request.holiday_type_id === type.type_id,
  )
  return {
    id: type.type_id,
    created_at: type.created_at,
    holiday_type: holidayType(db, type),
    color: COLOURS[type.type_id % COLOURS.length],
    quota: own?.quota ?? type.default_quota,
    unlimited: own?.unlimited ?? type.unlimited,
    consumed: taken.flatMap(approvedDays).length,
  }
}

/** When leave ends that lasts until this day: at the request's own end time, which may be the midnight after. */
function endOf({ request_from_date, request_to_date }: Time.HolidayRequest, last: Time.LeaveDay): Stamp {
  const end = timeOf(request_to_date)
  const day = dayOf(last.start_date)
  return at(end <= timeOf(request_from_date) ? addDays(day, 1) : day, end)
}

/** One request, or one of the children into which a partly decided one is split. */
function leavePart(db: Database, request: Time.HolidayRequest, days: Time.LeaveDay[], from: Stamp, to: Stamp) {
  const { days: _, ...plain } = request
  const state = leaveStatus(days)
  const isWhole = days.every((day) => day.status === state)
  const span = (wanted: number) => (isWhole && state === wanted ? [from, to] : [null, null])
  const [approvedFrom, approvedTo] = span(Time.REVIEW.approved)
  const [rejectedFrom, rejectedTo] = span(Time.REVIEW.rejected)
  const type = leaveTypeOf(db, request.department_id, request.holiday_type_id)
  const first = days[0]
  return {
    ...plain,
    request_from_date: from,
    request_to_date: to,
    approved_from_date: approvedFrom,
    approved_to_date: approvedTo,
    rejected_from_date: rejectedFrom,
    rejected_to_date: rejectedTo,
    request_status: state,
    status_id: state,
    status: status(Time.REVIEW, state),
    hours: first ? (days.length * minutesBetween(first.start_date, endOf(request, first))) / 60 : 0,
    holiday_type: type ? holidayType(db, type) : null,
    holiday_allocation: type ? quotaRow(db, request.requester_id, type) : null,
    requester: personOf(db, request.requester_id),
    department: departmentOf(db, request.department_id),
    date_statuses: days,
  }
}

/** The parts of a split request, one per unbroken run of days of one status; empty when all days are alike. */
export function leaveChildren(db: Database, request: Time.HolidayRequest) {
  const runs = leaveRuns(request.days)
  if (runs.length < 2) return []
  return runs.flatMap((days) => {
    const [first, last] = [days[0], days.at(-1)]
    if (!first || !last) return []
    const part = leavePart(db, request, days, first.start_date, endOf(request, last))
    return [{ ...part, id: first.id, parent_id: request.id, children: [] }]
  })
}

export const holidayRequest = (db: Database, record: Time.HolidayRequest) => ({
  ...leavePart(db, record, record.days, record.request_from_date, record.request_to_date),
  parent_id: null,
  children: leaveChildren(db, record),
})

export const sickLeaveSetting = (_: Database, record: Time.SickLeaveSetting) => record
export const triggerSetting = (_: Database, record: Time.TriggerSetting) => record
export const unavailableTime = (_: Database, record: Time.UnavailableTime) => record
