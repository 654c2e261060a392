/*
 * Pins down the pure rules behind the leave form: what is sent and for whom, how short leave may
 * be, and where the end goes when the start moves. The cases share one start, 9 March at 08:05.
 */
import { add, toDate } from '@/api/helpers/time'
import { bodyOf, changesWith, EMPTY, isTooShort } from './rules'

const from = toDate('2024-03-09 08:05')
const form = { holiday_type_id: 404, request_from_date: from, request_to_date: add(from, 9, 'hours'), talent_id: null }

test('talents ask for themselves, customers for the chosen talent', () => {
  const body = {
    holiday_type_id: 404,
    request_from_date: '09-03-2024 8:05:00',
    request_to_date: '09-03-2024 17:05:00',
    department_id: 1,
  }
  expect(bodyOf(form, { isCustomer: false, userId: 102, department_id: 1 })).toEqual({ ...body, requester_id: 102 })
  expect(bodyOf({ ...form, talent_id: 103 }, { isCustomer: true, userId: 101, department_id: 1 })).toEqual({
    ...body,
    requester_id: 103,
    talent_id: 103,
  })
})

test.each([
  [-60, true],
  [0, true],
  [59, true],
  [60, false],
])('leave of %s seconds is too short: %s', (seconds, expected) => {
  // 59 seconds is still under a minute and 60 is exactly one, so the last two rows fix the
  // boundary.
  const request_to_date = new Date(from.getTime() + seconds * 1000)
  expect(isTooShort({ ...EMPTY, request_from_date: from, request_to_date })).toBe(expected)
})

// The first three starts are no later than 10 March, so the end stays. Moving from the 9th to the
// 12th is three days, which takes the end from the 10th to the 13th, still at 16:00.
test.each([
  ['another time of that day', '2024-03-09 10:00', '2024-03-10 16:00'],
  ['the last day', '2024-03-10 08:00', '2024-03-10 16:00'],
  ['an earlier day', '2024-03-01 08:00', '2024-03-10 16:00'],
  ['a day after it', '2024-03-12 09:00', '2024-03-13 16:00'],
  ['a day after the clocks change', '2024-04-02 08:00', '2024-04-03 16:00'],
])('leave from the 9th to the 10th that begins on %s', (_, start, end) => {
  const span = { request_from_date: from, request_to_date: toDate('2024-03-10 16:00') }
  const change = { request_from_date: toDate(start) }
  expect({ ...span, ...changesWith(change, span) }).toEqual({ ...change, request_to_date: toDate(end) })
})

test('an end that was chosen first comes along to the day of the start', () => {
  const request_from_date = toDate('2024-03-12 08:00')
  // With no earlier start, the days are counted from the end's own day: 10th to 12th is two.
  const span = { request_from_date: null, request_to_date: toDate('2024-03-10 16:00') }
  expect(changesWith({ request_from_date }, span).request_to_date).toEqual(toDate('2024-03-12 16:00'))
})
