// What follows from a time sheet and the settings of its talent.
import type { Database } from '../frame/database'
import { minutesBetween, type Stamp } from '../frame/time'
import { TRACKER_MODES, type TimeSheet, type TimeSheetSetting } from '../records/time'

/** So many minutes more or less than booked are nothing to speak of. */
const MARGIN = 15

export function trackerMode(setting?: TimeSheetSetting) {
  if (setting?.can_register_working_hours) return TRACKER_MODES.hours
  return setting?.can_register_manual_entry ? TRACKER_MODES.byHand : TRACKER_MODES.checkIn
}

const beyond = (minutes: number) => (minutes > MARGIN ? minutes : 0)

/** How far the time worked, breaks included, is from what was booked. */
export function differenceTo(db: Database, bookingId: number | null, minutes: number) {
  const booked = db.bookings.find(bookingId)?.booked_minutes ?? minutes
  return { over_time: beyond(minutes - booked), short_time: beyond(booked - minutes) }
}

type Worked = Pick<TimeSheet, 'check_in_time' | 'check_out_time' | 'hours' | 'booking_id' | 'time_sheet_breaks'>

const lengthOf = (from: Stamp | null, to: Stamp | null) => (from && to ? minutesBetween(from, to) : 0)

/** Breaks included. */
export const workedMinutes = ({
  check_in_time,
  check_out_time,
  hours,
}: Omit<Worked, 'booking_id' | 'time_sheet_breaks'>) =>
  hours === null ? lengthOf(check_in_time, check_out_time) : Math.round(hours * 60)

/** What the service reckons for a finished sheet. */
export function reckoned(db: Database, sheet: Worked) {
  const minutes = workedMinutes(sheet)
  const pause = sheet.time_sheet_breaks.reduce((sum, { from, to }) => sum + lengthOf(from, to), 0)
  return { ...differenceTo(db, sheet.booking_id, minutes), logged_minutes: Math.max(0, minutes - pause) }
}
