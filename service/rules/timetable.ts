// The shifts that a schedule makes.
import {
  addDays,
  at,
  dayOf,
  daysBetween,
  daysFrom,
  mondayOf,
  timeOf,
  weekdayOf,
  type Day,
  type Span,
} from '../frame/time'

export type Repetition = {
  repeat_frequency: 'daily' | 'weekly' | 'monthly'
  repeat_interval: number
  /** Weekly "Mon", monthly "05" or "tuesday"; empty: as the first day. */
  days_pattern: string[]
  /** Null: as long as the span. */
  repeat_until: Day | null
}

const WEEKDAYS = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday']
const weekdayName = (day: Day) => WEEKDAYS[weekdayOf(day)] ?? ''
const monthOf = (day: Day) => Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7))
/** The second Tuesday of a month lies in its second week. */
const weekOfMonth = (day: Day) => Math.ceil(Number(day.slice(8)) / 7)

/** Does the schedule name this day? */
const NAMED: { [Frequency in Repetition['repeat_frequency']]: (first: Day, day: Day, options: Repetition) => boolean } =
  {
    daily: (first, day, { repeat_interval }) => daysBetween(first, day) % repeat_interval === 0,
    weekly: (first, day, { repeat_interval, days_pattern }) => {
      const weeks = daysBetween(mondayOf(first), mondayOf(day)) / 7
      const pattern = days_pattern.length ? days_pattern : [weekdayName(first)]
      const isNamed = pattern.some((name) => name.slice(0, 3).toLowerCase() === weekdayName(day).slice(0, 3))
      return weeks % repeat_interval === 0 && isNamed
    },
    monthly: (first, day, { repeat_interval, days_pattern: [pattern = first.slice(8)] }) => {
      const isNamed = WEEKDAYS.includes(pattern.toLowerCase())
        ? weekdayName(day) === pattern.toLowerCase() && weekOfMonth(day) === weekOfMonth(first)
        : Number(day.slice(8)) === Number(pattern)
      return (monthOf(day) - monthOf(first)) % repeat_interval === 0 && isNamed
    },
  }

export function timetable({ start_date, end_date }: Span, isSingle: boolean, repeat: Repetition | null) {
  const [first, last] = [dayOf(start_date), dayOf(end_date)]
  const [from, to] = [timeOf(start_date), timeOf(end_date)]
  const isNamed = (day: Day) => !repeat || NAMED[repeat.repeat_frequency](first, day, repeat)
  const shiftOn = (day: Day, days: number) => ({ start_date: at(day, from), end_date: at(addDays(day, days), to) })
  if (isSingle) {
    if (!repeat) return [{ start_date, end_date }]
    return daysFrom(first, repeat.repeat_until ?? last)
      .filter(isNamed)
      .map((day) => shiftOn(day, daysBetween(first, last)))
  }
  // A night shift ends on the day after; the last one on the last day.
  const nights = to <= from ? 1 : 0
  return daysFrom(first, addDays(last, -nights))
    .filter(isNamed)
    .map((day) => shiftOn(day, nights))
}
