import { add, toDate } from '@/api/helpers/time'
import { bodyOf, EMPTY, isTooShort } from './rules'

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
  const request_to_date = new Date(from.getTime() + seconds * 1000)
  expect(isTooShort({ ...EMPTY, request_from_date: from, request_to_date })).toBe(expected)
})
