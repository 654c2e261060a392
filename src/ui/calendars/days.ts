// Which days a calendar shows, and what falls on them. Days are texts, "YYYY-MM-DD", as Stockholm has them.
import { add, dayOf, endOf, isOnSeveralDays, lastDayOf, listDays, startOf, type Time } from '@/api/helpers/time'

/** As JavaScript counts weekdays: 1 is Monday, 0 Sunday. */
export type WeekStart = 0 | 1

const WEEKDAYS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun']

export const weekdaysFrom = (weekStartsOn: WeekStart) => WEEKDAYS.slice(weekStartsOn, weekStartsOn + 7)

export const daysOfMonth = (month: Time) => listDays(startOf(month, 'month'), endOf(month, 'month'))
export const daysOfWeek = (date: Time) => listDays(startOf(date, 'week'), endOf(date, 'week'))

/** The month in whole weeks: the first and the last one may have days of its neighbours. */
export function weeksOfMonth(month: Time, weekStartsOn: WeekStart = 1) {
  // The clock's weeks begin on Monday. A week from Sunday is the one of the next day, moved back by a day.
  const shift = 1 - weekStartsOn
  const weekOf = (day: Time) => startOf(add(day, shift, 'days'), 'week')
  const first = add(weekOf(startOf(month, 'month')), -shift, 'days')
  const last = add(weekOf(endOf(month, 'month')), 6 - shift, 'days')
  const days = listDays(first, last)
  return Array.from({ length: days.length / 7 }, (_, week) => days.slice(week * 7, week * 7 + 7))
}

/** Each day's events, in the order given, from the first to the last of `days`. A night is on its first day alone. */
export function eventsByDay<Event extends { start: Time; end: Time }>(
  events: readonly Event[],
  days: readonly string[],
) {
  const byDay = new Map(days.map((day) => [day, [] as Event[]]))
  const [first = '', last = ''] = [days[0], days.at(-1)]
  for (const event of events) {
    const start = dayOf(event.start)
    const end = isOnSeveralDays(event.start, event.end) ? lastDayOf(event.start, event.end) : start
    if (!start || start > last || end < first) continue
    for (const day of listDays(start < first ? first : start, end > last ? last : end)) byDay.get(day)?.push(event)
  }
  return byDay
}
