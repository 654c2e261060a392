// Time sheets: written by hand, and reviewed.
import { answer, refusals, refuse } from '../frame/answers'
import { changes, day, listOf, need, number, optional, record, text, whole, type Field } from '../frame/body'
import type { Call } from '../frame/call'
import { endpoints } from '../frame/endpoints'
import { isTrue, list, same, touching, type FilterRule } from '../frame/lists'
import { belongsTo } from '../frame/rights'
import { addDays, at, dayOf, daysBetween, readStamp, timeOf, type Day } from '../frame/time'
import { timeSheet as present } from '../present/time'
import { REVIEW, type TimeSheet } from '../records/time'
import { isAssignedTo } from '../rules/booking-access'
import { trackerFor } from '../rules/settings'
import { reckoned, trackerMode } from '../rules/time-sheets'

/** A date with a time, or a time of day alone. */
const time: Field<string> = {
  parse: (value, name) => {
    const isTimeAlone = /^\d{1,2}:/.test(String(value))
    // A lone "8:30" borrows a date so that readStamp can read it, and loses it again through
    // timeOf. What remains has no space in it, which is how placeOn tells the two forms apart.
    const stamp = readStamp(isTimeAlone ? `2000-01-01 ${value}` : value)
    if (!stamp) throw refuse(name, 'This is not a time.')
    return isTimeAlone ? timeOf(stamp) : stamp
  },
  empty: '',
}

const SHEET = {
  description: text,
  booking_id: optional(number),
  check_in_type: text,
  projects: listOf(text),
  tags: listOf(text),
}
/**
 * Date, times, hours and breaks are kept apart from the other fields because timesFrom needs the
 * date before it can place a time, and lets times and hours replace each other.
 */
const DATE = { date: day }
const TIMES = { check_in_time: optional(time), check_out_time: optional(time) }
const HOURS = { hours: optional(number) }
const BREAKS = { time_sheet_breaks: listOf(record({ from: optional(time), to: optional(time) })) }
const OWNER = { talent_id: number, department_id: number }

/**
 * Puts times on the day of the sheet, whatever day they name. What is sent for a later day than the start stays that much
 * later: a night shift's end, its breaks, a check-out that was forgotten. Sent alone, only the day after counts.
 */
function placeOn(date: Day, start?: string | null) {
  // Stays null when the start is missing or is a time alone; days are then counted from the date
  // of the sheet.
  const first = start?.includes(' ') ? dayOf(start) : null
  return (sent: string) => {
    // For a sheet of the 10th, a start sent for the 3rd and an end for the 4th are one day apart,
    // so the end lands on the 11th. A time alone counts as no day later.
    const later = sent.includes(' ') ? daysBetween(first ?? date, dayOf(sent)) : 0
    const isLater = first ? later > 0 : later === 1
    // The last eight characters are the time of day, "HH:mm:ss", in both forms.
    return at(addDays(date, isLater ? later : 0), sent.slice(-8))
  }
}

function timesFrom({ db, body }: Call, date: Day) {
  const sent = changes(body, TIMES)
  const place = placeOn(date, sent.check_in_time)
  // Only times that were sent appear here, and null passes through without being placed.
  const times = Object.entries(sent).map(([name, time]) => [name, time && place(time)])
  const breaks = changes(body, BREAKS).time_sheet_breaks?.map(({ from, to }) => {
    if (!from) throw refuse('time_sheet_breaks.from', 'The start of the break is missing.')
    if (!to) throw refuse('time_sheet_breaks.to', 'The end of the break is missing.')
    const pause = { from: place(from), to: place(to) }
    if (pause.to < pause.from) throw refuse('time_sheet_breaks.from', 'The break ends before it starts.')
    return db.part(pause)
  })
  // The order matters, as later parts win. A check-in sent alone sets hours to null, so the sheet
  // is reckoned by its times; with hours of 8 sent as well, the 8 stays. Breaks that were not sent
  // leave no key and so keep the stored ones.
  return {
    // Times take the place of hours, unless both are sent.
    ...(times.length > 0 && { hours: null }),
    ...changes(body, HOURS),
    ...(Object.fromEntries(times) as Partial<Pick<TimeSheet, keyof typeof TIMES>>),
    ...(breaks && { time_sheet_breaks: breaks }),
  }
}

/** Breaks lie within the times worked; one that still runs ends with them. */
function finishedBreaks({ time_sheet_breaks, check_in_time, check_out_time }: Sheet) {
  // On a sheet with hours alone there is no check-out either, so an open break stays open and is
  // returned unchecked.
  const breaks = time_sheet_breaks.map((pause) => ({ ...pause, to: pause.to ?? check_out_time }))
  if (!check_in_time || !check_out_time) return breaks
  const isOutside = breaks.some(({ from, to }) => from < check_in_time || (to ?? '') > check_out_time)
  if (isOutside) throw refuse('time_sheet_breaks.from', 'The break lies outside of the shift.')
  return breaks
}

/**
 * Without id and created_at, so that a sheet not yet stored fits as well as a stored one.
 */
type Sheet = Omit<TimeSheet, 'id' | 'created_at'>

/** A sheet as it will be stored: checked, reckoned, and waiting for its review. */
function finished({ db }: Call, filled: Sheet) {
  const { hours, check_in_time, check_out_time } = filled
  // Null hours mean that the times decide, so both must be there. Equal start and end pass this
  // check.
  if (hours === null) {
    need(filled, 'check_in_time', 'check_out_time')
    if ((check_out_time ?? '') < (check_in_time ?? '')) {
      throw refuse('check_out_time', 'The end lies before the start.')
    }
  } else if (!(hours > 0 && hours <= 24)) {
    // The range is tested in negated form so that NaN, for which both comparisons are false, is
    // refused too.
    throw refuse('hours', 'A day has more than 0 and at most 24 hours.')
  }
  // Breaks are closed before reckoned sees the sheet, so that it works with their final ends.
  const sheet = { ...filled, time_sheet_breaks: finishedBreaks(filled) }
  // Pending comes after the spreads, so changing an approved sheet sends it back to review.
  return { ...sheet, ...reckoned(db, sheet), approval_status_id: REVIEW.pending, is_manual: true }
}

/** Whoever has worked a part of it may have lost it since: what they have entered stays theirs. */
function requireAssigned({ db }: Call, { booking_id, talent_id }: Sheet, before?: Sheet) {
  // Only a change passes the sheet as it was before; a new sheet has any booking it names checked.
  if (!booking_id || booking_id === before?.booking_id) return
  if (!isAssignedTo(db.bookings.get(booking_id), talent_id)) {
    throw refuse('booking_id', 'This booking belongs to another talent.')
  }
}

/** The talent themselves, or a manager of the department for which they work. */
function requireWriter(call: Call, { talent_id, department_id }: Pick<TimeSheet, 'talent_id' | 'department_id'>) {
  if (talent_id !== call.caller.id) call.requireManager(department_id)
}

/**
 * Ranges go by the date of the sheet; its check-in and check-out play no part.
 */
const touchesDay = touching<TimeSheet>(({ date }) => at(date, '00:00'))
/** "date,FROM,TO" */
const inRange: FilterRule<TimeSheet> = (sheet, [, ...span], call) => touchesDay(sheet, span, call)

/**
 * In the filter for breaks > binds before ===, so asking for false finds the sheets without breaks
 * instead of switching the filter off.
 */
const FILTERS = {
  ...same('talent_id', 'department_id'),
  range: inRange,
  has_time_sheet_breaks: (({ time_sheet_breaks }, values) =>
    time_sheet_breaks.length > 0 === isTrue(values)) as FilterRule<TimeSheet>,
}

const readable = (call: Call) => (sheet: TimeSheet) => call.lists(sheet.talent_id, sheet.department_id)

/** All of the named sheets, or none where one belongs to another department. */
function review(call: Call, verdict: number) {
  const { db, departmentId } = call
  call.requireManager(departmentId)
  const sheets = whole(call.body, { time_sheets: listOf(number) }).time_sheets.map((id) => db.timeSheets.get(id))
  if (sheets.some(({ department_id }) => department_id !== departmentId)) {
    throw refuse('time_sheets', 'A time sheet belongs to another department.')
  }
  // Reached only when every sheet has passed, so a refusal changes none. The present status is not
  // looked at: a rejected sheet can still be approved.
  sheets.forEach((sheet) => (sheet.approval_status_id = verdict))
}

export const timeSheets = endpoints({
  'GET talent-working-time': ({ db, caller }) => {
    const own = db.timeSheets.where(({ talent_id }) => talent_id === caller.id)
    return { talent_working_time: { logged_minutes: own.reduce((sum, sheet) => sum + sheet.logged_minutes, 0) } }
  },

  'GET time-sheets': (call) =>
    list(call, 'time_sheets', call.db.timeSheets.where(readable(call)), {
      filters: FILTERS,
      sort: '-date',
      present: (sheet) => present(call.db, sheet),
    }),

  'GET time-sheets-booking-ids': (call) => {
    // A missing or unreadable id becomes 0 or NaN, and the caller is meant instead.
    const talentId = Number(call.query.get('talent_id')) || call.caller.id
    const theirs = call.db.timeSheets.where((sheet) => sheet.talent_id === talentId && readable(call)(sheet))
    // Sheets without a booking add nothing and repeats are merged: 7, null, 7 gives [7].
    return answer([...new Set(theirs.flatMap(({ booking_id }) => booking_id ?? []))])
  },

  'POST time-sheets': (call) => {
    const { db, caller, body, activeDepartmentId } = call
    const sent = whole(body, OWNER)
    const owner = {
      talent_id: sent.talent_id || caller.id,
      department_id: sent.department_id || activeDepartmentId,
    }
    requireWriter(call, owner)
    // The right to write is not enough: the owner of the sheet must belong to the department as
    // well.
    call.require(belongsTo(db.users.get(owner.talent_id), owner.department_id))
    const { date } = whole(body, DATE)
    need({ date }, 'date')
    // The empty times and hours stand before timesFrom so that whatever was sent replaces them. If
    // neither came, finished refuses the sheet for want of a check-in and check-out.
    const sheet = finished(call, {
      ...whole(body, SHEET),
      ...owner,
      date,
      check_in_time: null,
      check_out_time: null,
      hours: null,
      time_sheet_breaks: [],
      ...timesFrom(call, date),
      mode_id: trackerMode(trackerFor(db, owner.talent_id, owner.department_id)),
      over_time: 0,
      short_time: 0,
      logged_minutes: 0,
      approval_status_id: REVIEW.pending,
      is_manual: true,
    })
    requireAssigned(call, sheet)
    return { time_sheet: present(db, db.timeSheets.add(sheet)) }
  },

  'PUT time-sheets/:id': (call) => {
    const { db, body } = call
    const sheet = db.timeSheets.get(call.params.id)
    // Judged by the stored owner. Talent and department are not read from the body, so a change
    // cannot hand the sheet to somebody else.
    requireWriter(call, sheet)
    const { date = sheet.date } = changes(body, DATE)
    // Works on a copy, so that a refusal further down leaves the stored sheet as it was.
    const changed = { ...sheet, ...changes(body, SHEET), date, ...timesFrom(call, date) }
    requireAssigned(call, changed, sheet)
    return { time_sheet: present(db, Object.assign(sheet, finished(call, changed))) }
  },

  'DELETE time-sheets/:id': (call) => {
    requireWriter(call, call.db.timeSheets.get(call.params.id))
    call.db.timeSheets.remove(call.params.id)
  },

  'DELETE time-sheet-breaks/:id': (call) => {
    const { db, params } = call
    // Breaks are kept within their sheets, so the sheet is found through the id of the break.
    const sheet = db.timeSheets.first(({ time_sheet_breaks }) => time_sheet_breaks.some(({ id }) => id === params.id))
    if (!sheet) throw refusals.notFound()
    requireWriter(call, sheet)
    const changed = { ...sheet, time_sheet_breaks: sheet.time_sheet_breaks.filter(({ id }) => id !== params.id) }
    // A sheet that still runs has no check-out, which finished would demand; it only loses the
    // break. Any other is checked and reckoned anew, and waits for review again.
    const isOpen = !sheet.check_out_time && sheet.hours === null
    Object.assign(sheet, isOpen ? changed : finished(call, changed))
  },

  'POST time-sheets/approve': (call) => review(call, REVIEW.approved),
  'POST time-sheets/reject': (call) => review(call, REVIEW.rejected),
})
