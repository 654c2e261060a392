// Dates are texts on the wall clock of Stockholm, "YYYY-MM-DD HH:mm:ss": they compare and sort as they are.
// Only what comes from outside with a zone, and the running clock, ever touches a time zone.

/** Hours and days of leave are counted as in the app: what is overtime to the one is so to the other. */
export { minutesBetween } from '../../src/api/helpers/hours'
export { countDaysOfLeave, dayOfLeave } from '../../src/api/helpers/time'

/** "YYYY-MM-DD HH:mm:ss" */
export type Stamp = string
/** "YYYY-MM-DD" */
export type Day = string

const MINUTE = 60_000
const DAY = 24 * 60 * MINUTE

// The Swedish way to write a date is the very format we need.
const stockholm = new Intl.DateTimeFormat('sv-SE', {
  timeZone: 'Europe/Stockholm',
  dateStyle: 'short',
  timeStyle: 'medium',
})

/** The wall clock read as if it were UTC: good for arithmetic, not for comparing with real moments. */
const reckon = (stamp: Stamp | Day) =>
  Date.parse(stamp.length > 10 ? `${stamp.replace(' ', 'T')}Z` : `${stamp}T00:00:00Z`)
const written = (reckoned: number): Stamp => new Date(reckoned).toISOString().slice(0, 19).replace('T', ' ')

export const toStamp = (moment: number): Stamp => stockholm.format(moment)

/** The moment at which the clocks in Stockholm show this time. */
export function toMoment(stamp: Stamp): number {
  const summer = reckon(stamp) - 120 * MINUTE
  return toStamp(summer) === stamp ? summer : summer + 60 * MINUTE
}

export const dayOf = (stamp: Stamp): Day => stamp.slice(0, 10)
export const timeOf = (stamp: Stamp) => stamp.slice(11)
export const at = (day: Day, time: string): Stamp => `${day} ${time.length === 5 ? `${time}:00` : time}`

export const addMinutes = (stamp: Stamp, minutes: number): Stamp => written(reckon(stamp) + minutes * MINUTE)
export const addDays = (day: Day, days: number): Day => dayOf(written(reckon(day) + days * DAY))
export const daysBetween = (from: Day, to: Day) => Math.round((reckon(dayOf(to)) - reckon(dayOf(from))) / DAY)

/** 0 is Monday, 6 is Sunday. */
export const weekdayOf = (day: Day) => (new Date(reckon(dayOf(day))).getUTCDay() + 6) % 7
export const mondayOf = (day: Day): Day => addDays(dayOf(day), -weekdayOf(day))

/** Every day from first to last, both included. */
export const daysFrom = (first: Day, last: Day): Day[] =>
  Array.from({ length: Math.max(0, daysBetween(first, last) + 1) }, (_, index) => addDays(dayOf(first), index))

export type Span = { start_date: Stamp; end_date: Stamp }
/** Do two spans share any time? One that begins as the other ends does not touch it. */
export const overlaps = (one: Span, other: Span) => one.start_date < other.end_date && other.start_date < one.end_date

const WALL_CLOCK = /^(\d{4})-(\d\d)-(\d\d)(?:[ T](\d{1,2}):(\d\d)(?::(\d\d))?(?:\.\d+)?)?$/
const DAY_FIRST = /^(\d\d)-(\d\d)-(\d{4})(?: (\d{1,2}:\d\d(?::\d\d)?))?$/

/** Reads every way in which a client may write a date; null when it is none. */
export function readStamp(value: unknown): Stamp | null {
  const text = String(value)
    .trim()
    .replace(DAY_FIRST, (_, day, month, year, time) => `${year}-${month}-${day} ${time ?? '0:00'}`)
  const [, year, month, day, hours = '0', minutes = '0', seconds = '0'] = WALL_CLOCK.exec(text) ?? []
  if (year) {
    const stamp = `${year}-${month}-${day} ${hours.padStart(2, '0')}:${minutes.padStart(2, '0')}:${seconds.padStart(2, '0')}`
    const reckoned = reckon(stamp)
    return !Number.isNaN(reckoned) && written(reckoned) === stamp ? stamp : null
  }
  const moment = /^\d{4}-\d\d-\d\dT.*(Z|[+-]\d\d:?\d\d)$/.test(text) ? Date.parse(text) : NaN
  return Number.isNaN(moment) ? null : toStamp(moment)
}

/** A clock that runs on from wherever it was set. */
export class Clock {
  private lead = 0

  set(stamp: Stamp) {
    this.lead = toMoment(stamp) - Date.now()
  }

  /** Back to the real time. */
  reset() {
    this.lead = 0
  }

  get moment() {
    return Date.now() + this.lead
  }

  get now(): Stamp {
    return toStamp(this.moment)
  }

  get today(): Day {
    return dayOf(this.now)
  }
}
