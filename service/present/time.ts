// Time sheets, leave and settings, put together from what is stored.
import type { Database } from '../frame/database'
import { onlyNamed, partsOf, related } from '../frame/relations'
import { minutesBetween, timeOf } from '../frame/time'
import * as Time from '../records/time'
import { approvedDays, leaveEnd, leaveParts, leaveStart, leaveStatus, workingRuleFor } from '../rules/leave'
import { departmentOf, personOf, wordsOf } from './people'
import { shiftOf, status } from './shifts'

/** Breaks as times of day. */
export const timeSheet = (db: Database, { time_sheet_breaks, ...record }: Time.TimeSheet) => ({
  ...record,
  ...onlyNamed({
    // A break without an end keeps its empty value, because timeOf is called only when there is
    // something to convert.
    time_sheet_breaks: () =>
      time_sheet_breaks.map((each) => ({ ...each, from: timeOf(each.from), to: each.to && timeOf(each.to) })),
  }),
  ...related({
    booking: () => shiftOf(db, record.booking_id),
    talent: () => personOf(db, record.talent_id),
  }),
})

/** The department's tags and projects come along. */
export const timeSheetSetting = (db: Database, record: Time.TimeSheetSetting, departmentId = record.department_id) => {
  // wordsOf needs a number, so 0 stands in where there is no department. The default parameter
  // applies only when the argument is left out; an explicit null is kept and not replaced by the
  // record's own department.
  const words = wordsOf(db, departmentId ?? 0)
  return { ...record, ...words, ...related({ department: () => departmentOf(db, departmentId) }) }
}

export const shiftSetting = (_: Database, record: Time.ShiftSetting) => record

/** A type as this department knows it; also one that it no longer offers. */
export const leaveTypeOf = (db: Database, departmentId: number, typeId: number) =>
  db.holidayTypes.first(({ type_id, department_id }) => type_id === typeId && department_id === departmentId)

/**
 * Outside, a leave type is known by type_id, which is written last and so replaces the id of the
 * stored row. Requests and rules refer to the same number.
 */
export const holidayType = (_: Database, { type_id, is_deleted: _gone, ...record }: Time.HolidayType) => ({
  ...record,
  id: type_id,
})

export const workingRule = (db: Database, { working_rule_leaves, ...record }: Time.WorkingRule) => ({
  ...record,
  ...related({
    // A rule stores only type ids, so the name is looked up in the rule's own department. A type
    // that is not found leaves an empty name and keeps the row.
    working_rule_leaves: () =>
      working_rule_leaves.map((leave) => ({
        ...leave,
        name: leaveTypeOf(db, record.department_id, leave.holiday_type_id)?.name ?? '',
      })),
  }),
})

const COLOURS = ['#f28b82', '#fbbc04', '#81c995', '#78d9ec', '#c58af9']

/** What a talent may take of a leave type, and has taken. */
export function quotaRow(db: Database, talentId: number, type: Time.HolidayType) {
  // The talent's working rule comes first and the type's defaults fill the gaps. Only a missing
  // value falls back: a quota of 0 in the rule stays 0 even if the default is 25.
  const rule = workingRuleFor(db, talentId, type.department_id)
  const own = rule?.working_rule_leaves.find(({ holiday_type_id }) => holiday_type_id === type.type_id)
  // The approved days of these requests are put into one list and counted, so requests with 3 and
  // 2 approved days give 5 consumed.
  const taken = db.holidayRequests.where(
    (request) => request.requester_id === talentId && request.holiday_type_id === type.type_id,
  )
  return {
    id: type.type_id,
    created_at: type.created_at,
    ...related({ holiday_type: () => holidayType(db, type) }),
    color: COLOURS[type.type_id % COLOURS.length],
    quota: own?.quota ?? type.default_quota,
    unlimited: own?.unlimited ?? type.unlimited,
    consumed: taken.flatMap(approvedDays).length,
  }
}

/**
 * A whole request or one of its parts, which can name the request it belongs to.
 */
type Leave = Time.HolidayRequest & { parent_id?: number }

function plainLeave(db: Database, { days, ...record }: Leave) {
  const state = leaveStatus(days)
  // The days were split off to keep them out of the spread below, but leaveStart and leaveEnd take
  // the request with them, so it is put together again.
  const request = { days, ...record }
  // Runs from the first to the last day with the wanted status and relies on the days being in
  // order. Approved days on the 1st, 2nd and 4th span the 1st to the 4th, gap included. Without
  // such a day both ends are null.
  const spanIn = (wanted: number) => {
    const found = days.filter((day) => day.status === wanted)
    const [first, last] = [found[0], found.at(-1)]
    return first && last ? [leaveStart(request, first), leaveEnd(request, last)] : [null, null]
  }
  const [approvedFrom, approvedTo] = spanIn(Time.REVIEW.approved)
  const [rejectedFrom, rejectedTo] = spanIn(Time.REVIEW.rejected)
  const type = leaveTypeOf(db, record.department_id, record.holiday_type_id)
  // Covers each day whatever its status, so hours is the length of the entire request: days of 480
  // and 240 minutes make 12 hours.
  const minutes = days.map((day) => minutesBetween(leaveStart(request, day), leaveEnd(request, day)))
  return {
    ...record,
    parent_id: record.parent_id ?? null,
    approved_from_date: approvedFrom,
    approved_to_date: approvedTo,
    rejected_from_date: rejectedFrom,
    rejected_to_date: rejectedTo,
    request_status: state,
    status_id: state,
    hours: minutes.reduce((sum, each) => sum + each, 0) / 60,
    ...partsOf({ status: () => status(Time.REVIEW, state), date_statuses: () => days }),
    ...related({
      holiday_type: () => (type ? holidayType(db, type) : null),
      // Worked out for the requester, whoever reads the request, and null where the department has
      // no such type.
      holiday_allocation: () => (type ? quotaRow(db, record.requester_id, type) : null),
      requester: () => personOf(db, record.requester_id),
      department: () => departmentOf(db, record.department_id),
    }),
  }
}

/** A request, or one of its parts. */
export const holidayRequest = (db: Database, record: Leave) => ({
  ...plainLeave(db, record),
  ...partsOf({ children: () => leaveParts(record).map((part) => ({ ...plainLeave(db, part), children: [] })) }),
})

/**
 * These three are answered as stored, so a field added to their records shows up in the answers at
 * once.
 */
export const sickLeaveSetting = (_: Database, record: Time.SickLeaveSetting) => record
export const triggerSetting = (_: Database, record: Time.TriggerSetting) => record
export const unavailableTime = (_: Database, record: Time.UnavailableTime) => record
