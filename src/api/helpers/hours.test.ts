/*
 * Measures shifts in whole minutes, writes them as decimals and words, and takes off breaks. The
 * rows need a time zone whose clocks change in the nights of late March and late October.
 */
import { t } from '@/i18n'
import { decimalHours, hoursAndMinutes, minutesBetween, minutesWithBreaks, minutesWithoutBreaks } from './hours'

// Only the words take an early end for a night: -960 + 1440 = 480, so 8 hrs, while the decimals
// stay at -16.00.
test.each([
  ['a day shift', '2027-03-05 08:00:00', '2027-03-05 16:30:00', 510, '8.50', '8 hrs 30 mins'],
  ['a night', '2027-03-05 22:00:00', '2027-03-06 06:00:00', 480, '8.00', '8 hrs'],
  ['the short night in spring', '2027-03-27 22:00:00', '2027-03-28 06:00:00', 420, '7.00', '7 hrs'],
  ['the long night in autumn', '2027-10-30 22:00:00', '2027-10-31 06:00:00', 540, '9.00', '9 hrs'],
  ['two days and an hour', '2027-03-05 08:00:00', '2027-03-07 09:05:00', 2945, '49.08', '49 hrs 05 mins'],
  ['a shift with seconds', '2027-03-05 07:59:50', '2027-03-05 08:44:10', 45, '0.75', '45 mins'],
  ['a night on one date', '2027-03-05 22:00:00', '2027-03-05 06:00:00', -960, '-16.00', '8 hrs'],
  ['an hour and a minute', '2027-03-05 08:00:00', '2027-03-05 09:01:00', 61, '1.02', '1 hr 01 min'],
  ['no time', '2027-03-05 08:00:00', '2027-03-05 08:00:00', 0, '0.00', ''],
  ['an unreadable end', '2027-03-05 08:00:00', '', NaN, 'NaN', ''],
])('%s lasts', (_, from, to, minutes, decimal, words) => {
  const length = minutesBetween(from, to)
  expect([length, decimalHours(length), hoursAndMinutes(length, t)]).toEqual([minutes, decimal, words])
})

test('each shift has the breaks of its booking', () => {
  const shift = { start_date: '2027-03-27 22:00:00', end_date: '2027-03-28 06:00:00' }
  const later = { start_date: '2027-03-28 22:00:00', end_date: '2027-03-29 06:00:00' }
  const breaks = [{ minutes: 30 }, { minutes: 15 }, { minutes: null }]
  // The breaks come to 45, with null as nothing: 420 - 45 = 375 in the short night, 480 - 45 = 435
  // in the next.
  expect([shift, later].map((each) => minutesWithoutBreaks(each, breaks))).toEqual([375, 435])
  // 420 + 480; the shift without dates adds nothing.
  expect(minutesWithBreaks([shift, later, { start_date: null, end_date: null }])).toBe(900)
})
