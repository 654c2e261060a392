import { MONTHS } from './clock/patterns'
import { add, dayOf, difference, format, isBefore, now, type Time } from './time'

/** The first days of the year's first and last month. */
export const currentYearRange = (year: number | string = format(now(), 'YYYY')) => [`${year}-01-01`, `${year}-12-01`]

export const months = () => MONTHS.map((name, index) => ({ name, val: String(index + 1).padStart(2, '0') }))

/** Steps of whole days from moment to moment: from 08:00 to 07:00 two days later makes two days. */
const daysByStep = (from: Time, to: Time) =>
  Array.from({ length: difference(from, to, 'days') + 1 }, (_, index) => dayOf(add(from, index, 'days')))

/** In either order. The time of day counts; `listDays` goes by days alone. */
export const enumerateDaysBetweenDates = (from: Time, to: Time = now()) =>
  isBefore(to, from) ? daysByStep(to, from) : daysByStep(from, to)

/** Marks of a calendar's days from one moment to another. */
export function getCalendarPlots<Extra extends object>(start: Time, end: Time, extra?: Extra) {
  const days = isBefore(end, start) ? [] : daysByStep(start, end)
  const markOf = (day: string) => ({
    color: '#50cebb',
    textColor: 'white',
    marked: true,
    startingDay: day === days[0],
    endingDay: day === dayOf(end),
    dotColor: 'red',
    ...extra,
  })
  return Object.fromEntries(days.map((day) => [day, markOf(day)]))
}
