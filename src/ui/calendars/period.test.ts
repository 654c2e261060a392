/*
 * Checks the period around a date, its title, and the step to the next or previous one. The rows
 * include weeks that cross a month or a year; the year in a title is that of the first day, so 4
 * January 2026 gives "2025 Dec 29 - Jan 4".
 */
import { dayOf, difference, format, toDate } from '@/api/helpers/time'
import { periodOf, stepFrom, titleOf, type PeriodMode } from './period'

test.each<[string, PeriodMode, boolean, string, string]>([
  ['2026-06-21', 'week', false, 'Jun 15 - 21', '2026-06-15 2026-06-21'],
  ['2026-06-29', 'week', true, '2026 Jun 29 - Jul 5', '2026-06-29 2026-07-05'],
  ['2026-01-04', 'week', true, '2025 Dec 29 - Jan 4', '2025-12-29 2026-01-04'],
  ['2024-03-31', 'week', false, 'Mar 25 - 31', '2024-03-25 2024-03-31'],
  ['2026-03-31', 'month', false, 'March', '2026-03-01 2026-03-31'],
  ['2026-02-01', 'month', true, '2026 February', '2026-02-01 2026-02-28'],
])('the period of %s by %s', (date, mode, hasYear, title, days) => {
  const { start, end } = periodOf(date, mode)
  expect(titleOf(date, mode, hasYear)).toBe(title)
  expect(`${dayOf(start)} ${dayOf(end)}`).toBe(days)
})

test('a week has seven days for those who count them, a month its last moment', () => {
  const week = periodOf('2024-10-27', 'week')
  // This week is an hour longer, as the clocks go back on its Sunday. Equal times of day at both
  // ends still make six whole days.
  expect(difference(week.start, week.end, 'days')).toBe(6)
  const { start, end } = periodOf('2024-10-27', 'month')
  expect([format(start, 'HH:mm:ss'), format(end, 'HH:mm:ss')]).toEqual(['00:00:00', '23:59:59'])
})

test('a step of a month takes the last day of a shorter one', () => {
  const february = stepFrom(toDate('2027-01-31'), 'month', 1)
  // The 31st isn't remembered: stepping back from 28 February gives 28 January.
  expect([dayOf(february), dayOf(stepFrom(february, 'month', -1))]).toEqual(['2027-02-28', '2027-01-28'])
})
