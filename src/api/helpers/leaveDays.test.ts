/*
 * Splits requests for leave into days, by the server's list where there is one and else by begun
 * 24 hours, and leaves out those on which nobody is away.
 */
import type { HolidayRequest } from '../holidays'
import { daysAway, daysOfRequest } from './leaveDays'
import { format } from './time'

/** Leave with a day in April for each that the server lists, and its state. */
const leave = (from: string, to: string, days: Record<number, number>) =>
  ({
    request_from_date: `2025-04-${from}:00`,
    request_to_date: `2025-04-${to}:00`,
    date_statuses: Object.entries(days).map(([day, status]) => ({ start_date: `2025-04-0${day} 13:00:00`, status })),
  }) as HolidayRequest

// Unlisted, 07 13:00 to 10 07:00 is 66 hours, so 3 days. With only the 9th listed there is 1 day,
// which reaches into the 10th.
test.each([
  [
    'is new: each begun 24 hours are one',
    '07 13:00',
    '10 07:00',
    {},
    ['07 13:00 - 07 23:59', '08 00:00 - 08 23:59', '09 00:00 - 10 07:00'],
  ],
  ['is a part that lasts into the next morning', '09 00:00', '10 07:00', { 9: 2 }, ['09 00:00 - 10 07:00']],
  [
    'ends on a morning that the server counts',
    '08 13:00',
    '09 07:00',
    { 8: 1, 9: 1 },
    ['08 13:00 - 08 23:59', '09 00:00 - 09 07:00'],
  ],
])('the days of leave that %s', (_, from, to, listed, days) =>
  expect(
    daysOfRequest(leave(from, to, listed)).map(
      ({ start, end }) => `${format(start, 'DD HH:mm')} - ${format(end, 'DD HH:mm')}`,
    ),
  ).toEqual(days),
)

// The list ends with the 8th, so there are four days, of which those with status 3 and 4 drop out.
test('nobody is away on days that were refused or taken back', () =>
  expect(daysAway(leave('05 13:00', '09 07:00', { 5: 1, 6: 2, 7: 3, 8: 4 })).map(({ status }) => status)).toEqual([
    1, 2,
  ]))
