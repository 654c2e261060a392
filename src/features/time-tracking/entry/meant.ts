// What is meant by who enters hours without saying for which shift, or on which day.
import { minutesBetween } from '@/api/helpers/hours'
import { add, dayOf, format, isBefore, isOnDay, type Time } from '@/api/helpers/time'
import type { ManualEntry, Timesheet } from '@/api/timesheets'
import type { CalendarEntry } from '@/features/bookings'
import { momentsOf, sheetOfSameTime, shiftFor, type EntryForm } from './rules'

/** Until then it is still the day before, to who is up. */
const DAWN = '04:00'

/** Nobody has worked the night to come yet, nor, before dawn, the day. */
function isStillToCome({ checkIn, checkOut }: EntryForm, now: Time) {
  const clock = format(now, 'HH:mm')
  const isNight = Boolean(checkOut) && checkOut < checkIn
  return (clock < DAWN || isNight) && (!checkIn || clock < checkIn)
}

/** Whether the times are mostly those of the shift. Without times they may be any shift's. */
function isWorkedIn(form: EntryForm, shift: CalendarEntry) {
  const { check_in_time: start, check_out_time: end } = momentsOf(form, { shift: shiftFor(form.date, shift) })
  if (!start || !end) return true
  const minutesIn = (time: Time) => minutesBetween(shift.start_date, time)
  const length = minutesIn(shift.end_date)
  const common = Math.min(minutesIn(end), length) - Math.max(minutesIn(start), 0)
  return common > Math.min(minutesBetween(start, end), length) / 2
}

/**
 * The day's only shift. Of several, one may stand out by the times that were entered, or since it has begun already, or since
 * the others began the day before.
 */
function likelyShift(form: EntryForm, shifts: CalendarEntry[], now: Time) {
  const traits = [
    (shift: CalendarEntry) => isWorkedIn(form, shift),
    ({ start_date }: CalendarEntry) => isBefore(start_date, now),
    ({ start_date }: CalendarEntry) => dayOf(start_date) === form.date,
  ]
  const [only, ...others] = traits.reduce((left, trait) => {
    const likelier = left.filter(trait)
    return likelier.length ? likelier : left
  }, shifts)
  return others.length ? undefined : only?.key
}

/**
 * The day, its shifts that wait for their hours, and the one that is meant. Where no day was chosen it is today, also in
 * advance; but yesterday where such hours are still to come today, unless only a shift of today waits for them.
 */
export function meantBy(form: EntryForm, open: CalendarEntry[], now: Time) {
  const on = (date: string) => {
    const dated = { ...form, date }
    const shifts = open.filter((shift) => isOnDay(shift, date))
    const isWaiting = shifts.some((shift) => isWorkedIn(dated, shift))
    return { date, shifts, isWaiting, likely: likelyShift(dated, shifts, now) }
  }
  if (form.date) return on(form.date)
  const [yesterday, today] = [on(dayOf(add(now, -1, 'days'))), on(dayOf(now))]
  return isStillToCome(form, now) && (yesterday.isWaiting || !today.isWaiting) ? yesterday : today
}

/**
 * The time sheet that has these hours on the day before, where they are still to come: whoever enters last night for the second
 * time would get the next one.
 */
export function sheetOfDayBefore(form: EntryForm, record: ManualEntry, sheets: Timesheet[], now: Time) {
  const { check_in_time, check_out_time } = record
  if (!check_in_time || !isBefore(now, check_in_time) || !isStillToCome(form, now)) return undefined
  const [start, end] = [check_in_time, check_out_time].map((time) => add(time, -1, 'days').toISOString())
  return sheetOfSameTime({ ...record, check_in_time: start, check_out_time: end }, sheets)
}
