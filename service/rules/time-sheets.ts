// What follows from a time sheet and the settings of its talent.
import { recordedShifts } from '../../src/api/helpers/recordedShifts'
import type { Database } from '../frame/database'
import { minutesBetween, type Span, type Stamp } from '../frame/time'
import { TRACKER_MODES, type TimeSheet, type TimeSheetSetting } from '../records/time'

/** So many minutes more or less than booked are nothing to speak of. */
const MARGIN = 15

export function trackerMode(setting?: TimeSheetSetting) {
  if (setting?.can_register_working_hours) return TRACKER_MODES.hours
  return setting?.can_register_manual_entry ? TRACKER_MODES.byHand : TRACKER_MODES.checkIn
}

const beyond = (minutes: number) => (minutes > MARGIN ? minutes : 0)

/** One that is about to be made has no number yet. */
type Sheet = Omit<TimeSheet, 'id' | 'created_at'> & { id?: number }

/** The shift of its booking that the sheet records: others may be recorded by other sheets. */
export function shiftOf(db: Database, { id = Infinity, ...sheet }: Sheet) {
  const booking = db.bookings.find(sheet.booking_id)
  if (!booking) return undefined
  const isTheirs = ({ talent_id }: { talent_id: number | null }) => talent_id === sheet.talent_id
  const own: Span[] = booking.timeslots.filter(isTheirs)
  const others = db.timeSheets.where((other) => other.id !== id && other.booking_id === booking.id && isTheirs(other))
  return recordedShifts(own.length ? own : [booking], [...others, { ...sheet, id }]).get(id)
}

/** How far the time worked is from the booked shift, breaks included on both sides. */
export function differenceTo(db: Database, sheet: Sheet, minutes: number) {
  const shift = shiftOf(db, sheet)
  const booked = shift ? minutesBetween(shift.start_date, shift.end_date) : minutes
  return { over_time: beyond(minutes - booked), short_time: beyond(booked - minutes) }
}

const lengthOf = (from: Stamp | null, to: Stamp | null) => (from && to ? minutesBetween(from, to) : 0)

/** Breaks included. */
export const workedMinutes = ({
  check_in_time,
  check_out_time,
  hours,
}: Pick<TimeSheet, 'check_in_time' | 'check_out_time' | 'hours'>) =>
  hours === null ? lengthOf(check_in_time, check_out_time) : Math.round(hours * 60)

/** What the service reckons for a finished sheet. */
export function reckoned(db: Database, sheet: Sheet) {
  const minutes = workedMinutes(sheet)
  const pause = sheet.time_sheet_breaks.reduce((sum, { from, to }) => sum + lengthOf(from, to), 0)
  return { ...differenceTo(db, sheet, minutes), logged_minutes: Math.max(0, minutes - pause) }
}
