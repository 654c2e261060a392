// Time sheets as spreadsheets: a talent's own, those of chosen talents, or a whole department's.
import { roundedHours } from '../../src/api/helpers/hours'
import { answer, refuse } from '../frame/answers'
import { flag, listOf, number, text, whole } from '../frame/body'
import type { Call } from '../frame/call'
import { endpoints } from '../frame/endpoints'
import { touching } from '../frame/lists'
import { at, dayOf, timeOf } from '../frame/time'
import { status } from '../present/shifts'
import { REVIEW, type TimeSheet } from '../records/time'
import { storeSpreadsheet } from '../rules/spreadsheet'
import { workedMinutes } from '../rules/time-sheets'

const EXPORT = {
  from: text,
  to: text,
  force_export: flag,
  included_ids: listOf(number),
  only_department_ids: listOf(number),
  department_id: number,
}

/** A shift belongs to the span in which it begins, or two months would have it; spans are asked for to the minute. */
const begun = ({ check_in_time }: TimeSheet) =>
  check_in_time && at(dayOf(check_in_time), timeOf(check_in_time).slice(0, 5))

/** Hours alone take their whole day. */
const isOfSpan = touching<TimeSheet>(
  (sheet) => begun(sheet) ?? at(sheet.date, '00:00'),
  (sheet) => begun(sheet) ?? at(sheet.date, '23:59'),
)

const TITLES = ['Talent', 'Date', 'Start', 'End', 'Hours', 'Breaks', 'Booking', 'Status']

function rowOf({ db }: Call, sheet: TimeSheet) {
  const { date, check_in_time, check_out_time, hours, time_sheet_breaks, booking_id, approval_status_id } = sheet
  const isRunning = Boolean(check_in_time && !check_out_time)
  /** "HH:mm"; on another day than the sheet's with its date. */
  const time = (stamp: string | null) => stamp && stamp.replace(`${date} `, '').slice(0, -3)
  return [
    db.users.get(sheet.talent_id).name,
    date,
    time(check_in_time),
    time(check_out_time),
    isRunning ? null : (hours ?? roundedHours(workedMinutes(sheet))),
    time_sheet_breaks.map(({ from, to }) => `${time(from)}-${time(to) ?? ''}`).join(', '),
    booking_id,
    status(REVIEW, approval_status_id).key,
  ]
}

/** Keeps the sheets of the asked span as a spreadsheet; refuses while some wait for their review, unless forced. */
function exported(call: Call, isMeant: (sheet: TimeSheet) => boolean) {
  const { db } = call
  const { from, to, force_export } = whole(call.body, EXPORT)
  const sheets = db.timeSheets
    .where((sheet) => isMeant(sheet) && isOfSpan(sheet, [from, to], call))
    .sort((one, other) => (one.date < other.date ? -1 : 1))
  const pending = sheets.filter(({ approval_status_id }) => approval_status_id === REVIEW.pending).length
  if (pending && !force_export) {
    const reason = pending === 1 ? '1 time sheet is not approved.' : `${pending} time sheets are not approved.`
    throw refuse('request', reason, { data: { reasons: [reason] } })
  }
  return answer(
    storeSpreadsheet(
      db,
      TITLES,
      sheets.map((sheet) => rowOf(call, sheet)),
    ),
  )
}

function exportOfDepartments(call: Call) {
  const { included_ids, only_department_ids, department_id } = whole(call.body, EXPORT)
  const named = [...only_department_ids, department_id].filter(Boolean)
  const departments = named.length ? named : [call.activeDepartmentId]
  call.require(departments.every(call.manages))
  return exported(
    call,
    (sheet) =>
      departments.includes(sheet.department_id) && (!included_ids.length || included_ids.includes(sheet.talent_id)),
  )
}

export const timeSheetExports = endpoints({
  'POST my-time-sheets/export': (call) => {
    const department = whole(call.body, EXPORT).department_id || call.activeDepartmentId
    return exported(call, (sheet) => sheet.talent_id === call.caller.id && sheet.department_id === department)
  },
  'POST time-sheets/export': exportOfDepartments,
  'POST departments-time-sheets/export': exportOfDepartments,
})
