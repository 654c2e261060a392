/*
 * Checks how `handleDays` words a leave's length: exactly 4 hours are half a day, while 4.5 round
 * to 5 and make a whole one.
 */
import { handleDays } from './rules'

test.each([
  ['08:00', '2023-06-05 12:00', '0.5 day'],
  ['08:00', '2023-06-05 12:30', '1 day'],
  ['08:00', '2023-06-05 17:00', '1 day'],
  ['08:00', '2023-06-06 17:00', '1 day'],
  ['00:00', '2023-06-07 00:00', '2 days'],
  ['00:00', '2023-06-09 00:00', '4 days'],
  ['08:00', null, ''],
])('from Monday at %s until %s leave lasts "%s"', (time, to, text) =>
  expect(handleDays(`2023-06-05 ${time}`, to)).toBe(text),
)
