/*
 * Checks which start date a request shows on each tab, and how many days its length counts.
 */
import type { HolidayRequest } from '@/api/holidays'
import { lengthOf, startOn } from './rules'

const asked = { request_from_date: '2023-06-05 08:00:00', request_to_date: '2023-06-09 16:00:00' }
const approved_from_date = '2023-06-06 08:00:00'

test.each([
  ['active', 1, 'Mon 5, Jun 2023'],
  ['active', 2, 'Tue 6, Jun 2023'],
  ['historic', 2, '05, Jun 2023'],
] as const)('an %s request of status %i', (tab, request_status, date) =>
  expect(startOn(tab, { ...asked, approved_from_date, request_status } as HolidayRequest).date).toBe(date),
)

// In the second case three of the five days have status 2, hence "3 days". The other two requests
// aren't approved as a whole, so all five days count.
test.each([
  [1, [1, 1, 3, 1, 1], '5 days'],
  [2, [2, 3, 2, 4, 2], '3 days'],
  [3, [3, 3, 3, 3, 3], '5 days'],
])('of a request of status %i with the days %j counts what was approved, if it was', (request_status, days, length) => {
  // Index 0 becomes 5 June and index 4 becomes 9 June.
  const date_statuses = days.map((status, index) => ({ start_date: `2023-06-0${index + 5} 08:00:00`, status }))
  expect(lengthOf({ ...asked, request_status, date_statuses } as HolidayRequest)).toBe(length)
})
