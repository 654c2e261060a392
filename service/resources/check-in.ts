// A talent's shift as it goes: checked in, on a break, checked out.
import { refuse } from '../frame/answers'
import { changes, listOf, number, optional, text, whole } from '../frame/body'
import type { Call } from '../frame/call'
import { endpoints } from '../frame/endpoints'
import { belongsTo } from '../frame/rights'
import { at, minutesBetween } from '../frame/time'
import { timeSheet as present } from '../present/time'
import { REVIEW, TRACKER_MODES, type TimeSheet } from '../records/time'
import { departmentsOf, isAssignedTo } from '../rules/booking-access'
import { differenceTo, reckoned } from '../rules/time-sheets'

const CHECK_IN = {
  booking_id: optional(number),
  talent_id: number,
  department_id: number,
  check_in_type: text,
  description: text,
  projects: listOf(text),
  tags: listOf(text),
}

/**
 * Sheets entered by hand never count as open, even without a check-out time, so they don't keep a
 * talent from checking in.
 */
const isOpen = ({ is_manual, check_in_time, check_out_time }: TimeSheet) =>
  !is_manual && Boolean(check_in_time) && !check_out_time

/** There is one at most, whatever department the talent looks at. */
const openSheet = ({ db, caller }: Call) =>
  db.timeSheets.first((sheet) => sheet.talent_id === caller.id && isOpen(sheet))

/** The caller's sheet that the path names, as long as it is open. */
function runningSheet(call: Call<'check-out/:id'>) {
  // Everything that changes a running shift goes through here, so a sheet of someone else or one
  // already checked out is refused in one place.
  const sheet = call.db.timeSheets.get(call.params.id)
  call.requireSelf(sheet.talent_id)
  if (!isOpen(sheet)) throw refuse('request', 'You are not checked in.')
  // `pause` is the break that has no end yet, or undefined. It is the entry in the sheet itself,
  // so setting its `to` ends the break there.
  return { sheet, pause: sheet.time_sheet_breaks.find(({ to }) => !to) }
}

export const checkIn = endpoints({
  'GET check-in-details': (call) => {
    const sheet = openSheet(call)
    return { time_sheets: sheet ? present(call.db, sheet) : {} }
  },

  'POST check-in': (call) => {
    const { db, caller, now } = call
    const sent = whole(call.body, CHECK_IN)
    call.requireSelf(sent.talent_id || caller.id)
    // A `booking_id` of 0 or null means work without a booking; then the caller must belong to the
    // department.
    const booking = sent.booking_id ? db.bookings.get(sent.booking_id) : null
    if (booking) call.require(isAssignedTo(booking, caller.id))
    const department_id = sent.department_id || call.activeDepartmentId
    // Who has a shift may work it, also when no longer in the department's pool.
    const isItsDepartment = booking !== null && departmentsOf(booking).includes(department_id)
    call.require(isItsDepartment || belongsTo(caller, department_id))
    // This keeps the rule of one open sheet for each talent, which `openSheet` relies on when it
    // takes the first it finds.
    if (openSheet(call)) throw refuse('request', 'You are already checked in.')
    // The empty `check_out_time` together with `is_manual: false` is what makes the new sheet
    // count as open.
    const sheet = db.timeSheets.add({
      date: db.today,
      talent_id: caller.id,
      department_id,
      booking_id: sent.booking_id,
      check_in_type: sent.check_in_type || 'work',
      description: sent.description,
      projects: sent.projects,
      tags: sent.tags,
      check_in_time: now,
      check_out_time: null,
      hours: null,
      mode_id: TRACKER_MODES.checkIn,
      over_time: 0,
      short_time: 0,
      logged_minutes: 0,
      approval_status_id: REVIEW.pending,
      is_manual: false,
      time_sheet_breaks: [],
    })
    return { time_sheet: present(db, sheet) }
  },

  'POST start-break/:id': (call) => {
    const { sheet, pause } = runningSheet(call)
    // Breaks can't overlap, so there is at most one without an end for `runningSheet` to find.
    if (pause) throw refuse('request', 'A break is already running.')
    sheet.time_sheet_breaks.push(call.db.part({ from: call.now, to: null }))
  },

  'POST end-break/:id': (call) => {
    const { pause } = runningSheet(call)
    if (!pause) throw refuse('request', 'No break is running.')
    pause.to = call.now
  },

  'PUT validate-check-out/:id': (call) => {
    const { db } = call
    const { sheet } = runningSheet(call)
    const time = whole(call.body, { check_out_time: text }).check_out_time
    if (!/^\d\d:\d\d(:\d\d)?$/.test(time)) throw refuse('check_out_time', 'This is not a time.')
    // This only tries out a time: nothing is stored and the sheet stays open. The time is taken as
    // one of today, so for a check-in at 09:00 today, 17:30 gives 510 minutes to compare.
    const minutes = minutesBetween(sheet.check_in_time ?? call.now, at(db.today, time))
    return { time_sheet: { ...present(db, sheet), ...differenceTo(db, sheet, minutes) } }
  },

  'POST check-out/:id': (call) => {
    const { sheet, pause } = runningSheet(call)
    // A break still running ends with the shift. Both this and the check-out time must be set
    // before `reckoned` reads the sheet in the last step.
    if (pause) pause.to = call.now
    sheet.check_out_time = call.now
    // What `reckoned` gives is applied last, so it wins over a field of the same name from the
    // body.
    Object.assign(sheet, changes(call.body, { description: text }), reckoned(call.db, sheet))
  },
})
