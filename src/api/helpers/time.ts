// The app's one clock. Whatever zone the device is in, days begin and texts read as in Stockholm.
//
// A moment is a plain `Date`. Where one is expected, the server's texts do too: `format(booking.start_date, 'HH:mm')`.
//   toDate('2024-03-01 08:00')     reads "YYYY-MM-DD", "YYYY-MM-DD HH:mm:ss", "HH:mm" (of today) and ISO 8601
//   toDate('9:00 am', 'h:mm a')    reads other texts by their pattern
//   format(date, 'ddd DD MMM')     YYYY MMMM MMM MM DD D dddd ddd HH H hh h mm ss A a, [text that stays]; in English
//   now(), today(), dayOf(date)    days are texts, "YYYY-MM-DD": compare them with === and <
//   withTime(day, '08:00')         that day at that time
//   add(date, -1, 'months')        31 March becomes 29 February; days keep the time of day when the clocks change
//   startOf(date, 'week')          weeks begin on Monday; endOf(date, 'week') is the last millisecond of Sunday
//   isBefore(a, b)  isAfter(a, b)  isSame(a, b, 'month')
//   difference(from, to, 'hours')  whole ones, cut toward zero; negative when `to` is earlier
//   listDays(from, to)             the days from the one to the other, both included
// While a component draws, take `useToday()` for today: what `now` and `today` answer there is remembered.
// Nothing throws. What can't be read becomes an invalid `Date` (see `isValid`), the text '' or the number NaN.
import { readBy, readWire, write } from './clock/patterns'
import {
  addMonths,
  DAY,
  HOUR,
  MINUTE,
  monthsBetween,
  startOfNextPeriod,
  startOfPeriod,
  type Period,
  type Wall,
} from './clock/wall'
import { zoneNamed } from './clock/zone'

export const STOCKHOLM = 'Europe/Stockholm'

export type Time = Date | number | string | null | undefined
export type Unit = 'minutes' | 'hours' | 'days' | 'weeks' | 'months' | 'years'

type Text = string | null | undefined

const dayStart = (wall: Wall) => startOfPeriod(wall, 'day')

function read(text: string, zone: string, pattern?: string) {
  const today = () => dayStart(zoneNamed(zone).toWall(Date.now()))
  return pattern ? { wall: readBy(pattern, text, today), offset: undefined } : readWire(text, today)
}

/** What the clock shows at that time. A text without a zone says it itself. */
function toWall(time: Time, zone = STOCKHOLM): Wall {
  if (time === null || time === undefined) return NaN
  if (typeof time !== 'string') return zoneNamed(zone).toWall(Number(time))
  const { wall, offset } = read(time, zone)
  return offset === undefined ? wall : zoneNamed(zone).toWall(wall - offset)
}

const fromWall = (wall: Wall, zone = STOCKHOLM) => new Date(zoneNamed(zone).fromWall(wall))

export function toDate(time: Time, pattern?: string, zone = STOCKHOLM): Date {
  if (time instanceof Date) return time
  if (typeof time !== 'string') return new Date(time ?? NaN)
  const { wall, offset } = read(time, zone, pattern)
  return offset === undefined ? fromWall(wall, zone) : new Date(wall - offset)
}

export const isValid = (time: Time) => !Number.isNaN(toDate(time).getTime())

export const format = (time: Time, pattern: string, zone?: string) => write(toWall(time, zone), pattern)

export const now = () => new Date()
export const dayOf = (time: Time) => format(time, 'YYYY-MM-DD')
export const today = () => dayOf(now())

export function withTime(day: Time, timeOfDay: Time) {
  const time = toWall(timeOfDay)
  return fromWall(dayStart(toWall(day)) + time - dayStart(time))
}

/** Minutes and hours pass alike whatever the clocks do; the others are counted by the clock on the wall. */
const LENGTHS = { minutes: MINUTE, hours: HOUR, days: DAY, weeks: 7 * DAY }
const MONTHS_IN = { months: 1, years: 12 }

export function add(time: Time, count: number, unit: Unit) {
  const date = toDate(time)
  if (unit === 'months' || unit === 'years') return fromWall(addMonths(toWall(date), count * MONTHS_IN[unit]))
  if (unit === 'days' || unit === 'weeks') return fromWall(toWall(date) + count * LENGTHS[unit])
  return new Date(date.getTime() + count * LENGTHS[unit])
}

export function difference(from: Time, to: Time, unit: Unit) {
  // "+ 0" turns the -0 of a little less than nothing into 0.
  const whole = (count: number) => Math.trunc(count) + 0
  const [start, end] = [toDate(from), toDate(to)]
  if (unit === 'months' || unit === 'years') return whole(monthsBetween(toWall(start), toWall(end)) / MONTHS_IN[unit])
  if (unit === 'days' || unit === 'weeks') return whole((toWall(end) - toWall(start)) / LENGTHS[unit])
  return whole((end.getTime() - start.getTime()) / LENGTHS[unit])
}

export const startOf = (time: Time, period: Period) => fromWall(startOfPeriod(toWall(time), period))
export const endOf = (time: Time, period: Period) => fromWall(startOfNextPeriod(toWall(time), period) - 1)

export const isBefore = (time: Time, other: Time) => toDate(time) < toDate(other)
export const isAfter = (time: Time, other: Time) => toDate(time) > toDate(other)
export const isSame = (time: Time, other: Time, period: Period) =>
  startOfPeriod(toWall(time), period) === startOfPeriod(toWall(other), period)

export function listDays(from: Time, to: Time): string[] {
  const first = dayStart(toWall(from))
  const count = (dayStart(toWall(to)) - first) / DAY + 1
  return Array.from({ length: count }, (_, index) => write(first + index * DAY, 'YYYY-MM-DD'))
}

// The wire's texts, compared, taken apart and put together.

type Span = { start_date: string; end_date: string }

/** Sorts; what begins at once keeps its order. */
export const byStart = (one: Span, other: Span) =>
  Number(one.start_date > other.start_date) - Number(one.start_date < other.start_date)

/** From the start of the first to the last end. */
export function spanOf(spans: readonly Span[]): Span {
  const [start_date = ''] = spans.map((span) => span.start_date).sort()
  const end_date = spans.map((span) => span.end_date).sort()
  return { start_date, end_date: end_date.at(-1) ?? '' }
}

export function splitDateAndTime(text: Text, dropSeconds = false) {
  const [date = '', time = ''] = (text ?? '').split(' ')
  return { date, time: dropSeconds ? time.split(':').slice(0, -1).join(':') : time }
}

export const combineDateAndTime = (date: Text = '', time = '00:00:00') => `${splitDateAndTime(date).date} ${time}`

/** To the minute. Null where there is no day. */
export function makeSingleDateValid(text: Text) {
  const { date, time } = splitDateAndTime(text)
  const [hour, minute] = time.split(':')
  const hasDay = date.split('-').filter(Number).length === 3
  return hasDay ? toDate(`${date} ${hour}:${minute}`) : null
}

/** Null where the time has no hour or no minute. */
function timeOn(date: Text, time: Text) {
  const [hour, minute] = (time ?? '').split(':')
  return hour && minute ? toDate(combineDateAndTime(date, `${hour}:${minute}`)) : null
}

export const makeDateTimeValid = (start: Text, end: Text, date: Text) => ({
  startDateWithTime: timeOn(date, start),
  endDateWithTime: timeOn(date, end),
})

// Texts about a span of time.

/** A night belongs to the day on which it begins. Only what lasts longer than a day has several. */
export const isOnSeveralDays = (start: Time, end: Time) => isAfter(end, add(start, 1, 'days'))

/** The last day on which any of it lies: what ends at midnight isn't on the day that begins then. */
export const lastDayOf = (start: Time, end: Time) => dayOf(isAfter(end, start) ? toDate(end).getTime() - 1 : start)

/** Whether any of a shift lies on that day, "YYYY-MM-DD": a night has two. */
export const isOnDay = ({ start_date, end_date }: { start_date: Time; end_date: Time }, day: string) =>
  dayOf(start_date) <= day && isAfter(end_date, day)

/** Leave that is chosen by its days alone ends with the last minute of one, and lasts through all of them. */
export const endsWithItsDay = (to: Time) => format(to, 'HH:mm') === '23:59'

/** What leave costs: each 24 hours are a day, and so are those that have only begun. */
export const countDaysOfLeave = (from: Time, to: Time) =>
  Math.max(difference(from, toDate(to).getTime() - 1, 'days'), 0) + 1

/** Whether leave has the same hours on each day: those of a shift, 8 to 12. Any other lasts on from its start to its end. */
export function hasDailyHours(from: Time, to: Time) {
  const hours = ((toWall(to) - toWall(from)) % DAY) / HOUR
  return hours >= 8 && hours <= 12 && format(from, 'HH:mm') !== '00:00' && !endsWithItsDay(to)
}

/** One of so many days of leave; the first is 0. The last has all that is left, such as the morning after it. */
export function dayOfLeave(from: Time, to: Time, index: number, count = countDaysOfLeave(from, to)) {
  const start = add(from, index, 'days')
  if (hasDailyHours(from, to)) return { start, end: add(to, index + 1 - countDaysOfLeave(from, to), 'days') }
  return {
    start: index ? startOf(start, 'day') : start,
    end: index < count - 1 ? withTime(start, '23:59') : toDate(to),
  }
}

export const daysOfLeave = (from: Time, to: Time, count = countDaysOfLeave(from, to)) =>
  Array.from({ length: count }, (_, index) => dayOfLeave(from, to, index, count))

/** How the start and the end of a shift are written: "22:00", or with its day where it has several. */
export const patternOfTimes = (start: Time, end: Time) => (isOnSeveralDays(start, end) ? 'D MMM HH:mm' : 'HH:mm')

const NO_HOURS = '   0 hours'
const hoursText = (hours: number) => `${Number.isNaN(hours) ? '' : hours} ${hours === 1 ? 'hour' : 'hours'}`

/** Of two date-times: "8 hours 30 minutes" or, short, "8 hr 30 min". */
export function getTotalTimeDiff(start: Text, end: Text, date: Text, short = false) {
  const { startDateWithTime, endDateWithTime } = makeDateTimeValid(start, end, date)
  const span = toDate(end).getTime() - toDate(start).getTime()
  if (!startDateWithTime || !endDateWithTime || Number.isNaN(span)) return NO_HOURS
  // Rounded before it is split, or 7 h 59 min 40 s would lose an hour.
  const total = Math.round(Math.abs(span) / MINUTE)
  const hours = Math.sign(span) * Math.floor(total / 60)
  const minutes = total % 60
  if (short) return `${hours} hr ${minutes} min`
  return `${hours} ${hours > 1 ? 'hours' : 'hour'} ${minutes} ${minutes > 1 ? 'minutes' : 'minute'}`
}

/** Of two times on one date: "08:00 - 16:30" and "8 hours". */
export function formatTimeWithTotalHours(start: Text, end: Text, date: Text) {
  const { startDateWithTime, endDateWithTime } = makeDateTimeValid(start, end, date)
  const hours = difference(startDateWithTime, endDateWithTime, 'hours')
  if (Number.isNaN(hours)) return { formatted: '', totalHours: '' }
  const formatted = `${format(startDateWithTime, 'HH:mm')} - ${format(endDateWithTime, 'HH:mm')}`
  return { formatted, totalHours: hoursText(hours) }
}

export function getDifferenceInHour(start: Text, end: Text, date: Text) {
  const { startDateWithTime, endDateWithTime } = makeDateTimeValid(start, end, date)
  if (!startDateWithTime || !endDateWithTime) return NO_HOURS
  return hoursText(difference(startDateWithTime, endDateWithTime, 'hours'))
}

/** "09:30 AM - 05:00 PM". The hours go from 00 to 11. */
export function WithTotalHours(start: Text, end: Text, date: Text) {
  const { startDateWithTime, endDateWithTime } = makeDateTimeValid(start, end, date)
  const text = (time: Date) => format(time, 'hh:mm A').replace(/^12/, '00')
  const from = startDateWithTime ? text(startDateWithTime) : '__ '
  if (!endDateWithTime) return `${from} - __ `
  return `${from}${startDateWithTime ? ' ' : ''}- ${text(endDateWithTime)}`
}

/** "05 Mar, 2024" or "Mar 05". */
export const formatDate = (date: Text, full = false) =>
  format(splitDateAndTime(date).date, full ? 'DD MMM, YYYY' : 'MMM DD')

// A day's events for calendars.

let lastEvent = 0

function dayEvent(start: Time, end: Time, startTime: Time, endTime: Time) {
  const title = `${format(startTime, 'HH:mm')} - ${format(endTime, 'HH:mm')}`
  return { id: `day-event-${++lastEvent}`, title, start: toDate(start), end: toDate(end), startTime, endTime }
}

/** An event on every so many days between two dates, or with `single` one that lasts from time to time. */
export function getDaysArray(
  startDate: Time,
  endDate: Time,
  startTime: Time,
  endTime: Time,
  single = false,
  every = 1,
) {
  if (single) return [dayEvent(startTime, endTime, startTime, endTime)]
  return listDays(startDate, endDate)
    .filter((_, index) => index % Math.max(every, 1) === 0)
    .map((day) => dayEvent(day, day, startTime, endTime))
}

/** An event on each chosen weekday ({ Mon: true }) of every so many weeks, counted from the first date's week. */
export function generateEventsBySelectedDays(
  startDate: Time,
  endDate: Time,
  startTime: Time,
  endTime: Time,
  selectedDays: Readonly<Record<string, unknown>> = {},
  every = 1,
) {
  const firstWeek = startOf(startDate, 'week')
  return listDays(startDate, endDate)
    .filter((day) => selectedDays[format(day, 'ddd')])
    .filter((day) => difference(firstWeek, day, 'weeks') % Math.max(every, 1) === 0)
    .map((day) => dayEvent(day, day, startTime, endTime))
}
