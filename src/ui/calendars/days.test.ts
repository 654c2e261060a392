/*
 * Checks the weeks that a month is shown in, and the days that an event is listed on. The month
 * table names the number of weeks and the outermost days, for weeks from Monday (1) and from
 * Sunday (0). The event table asks for the same four days of May in each row and expects the last
 * digits of those that hold the event.
 */
import { toDate } from '@/api/helpers/time'
import { eventsByDay, weeksOfMonth, type WeekStart } from './days'

test.each<[string, WeekStart, number, string, string]>([
  ['2026-12-31', 1, 5, '2026-11-30', '2027-01-03'],
  ['2027-01-01', 1, 5, '2026-12-28', '2027-01-31'],
  ['2027-01-01', 0, 6, '2026-12-27', '2027-02-06'],
  ['2027-02-14', 1, 4, '2027-02-01', '2027-02-28'],
  ['2027-02-14', 0, 5, '2027-01-31', '2027-03-06'],
  // The clocks change on the last day of its first or last week.
  ['2024-03-15', 1, 5, '2024-02-26', '2024-03-31'],
  ['2024-03-15', 0, 6, '2024-02-25', '2024-04-06'],
  ['2024-10-27', 1, 5, '2024-09-30', '2024-11-03'],
  ['2024-10-27', 0, 5, '2024-09-29', '2024-11-02'],
])('the month of %s in weeks from weekday %i', (month, weekStartsOn, count, first, last) => {
  const weeks = weeksOfMonth(month, weekStartsOn)
  // A day listed twice when the clocks change would leave fewer than seven different days in its
  // week.
  expect(weeks.map((week) => new Set(week).size)).toEqual(Array(count).fill(7))
  expect([weeks[0]?.[0], weeks.at(-1)?.[6]]).toEqual([first, last])
})

test.each([
  ['within a day', '2024-05-02 08:00', '2024-05-02 16:30', '2'],
  ['a night', '2024-05-02 22:00', '2024-05-03 06:00', '2'],
  ['longer than a day', '2024-05-02 22:00', '2024-05-04 06:00', '2 3 4'],
  ['until midnight', '2024-05-02 16:00', '2024-05-03 00:00', '2'],
  ['a day without times', '2024-05-02', '2024-05-02', '2'],
  ['from before the first to after the last', '2020-01-01', '2030-01-01', '1 2 3 4'],
  ['before the first', '2024-04-29', '2024-04-30', ''],
  ['the end before the start', '2024-05-03 08:00', '2024-05-01 08:00', '3'],
  ['unreadable', 'soon', '2024-05-02', ''],
  ['late in New York, next day in Stockholm', '2024-05-01T23:00:00-04:00', '2024-05-02T00:00:00-04:00', '2'],
])('an event is on its days: %s', (_, start, end, expected) => {
  // The start is passed as a date and the end as text, since both forms are accepted. Eleven in
  // the evening in New York is already 05:00 on 2 May here, hence "2".
  const byDay = eventsByDay([{ start: toDate(start), end }], ['2024-05-01', '2024-05-02', '2024-05-03', '2024-05-04'])
  const days = [...byDay].filter(([, events]) => events.length).map(([day]) => day.slice(-1))
  expect(days.join(' ')).toBe(expected)
})
