import { renderHook, waitFor } from '@testing-library/react-native'
import { queries } from '..'
import { wrapper } from '../contract/session'
import { nextPage } from './factory'
import type { Meta } from './gateway'
import { queryClient } from './queryClient'

let answer: unknown
globalThis.fetch = (async () => ({ status: 200, json: async () => answer })) as unknown as typeof fetch

afterEach(() => queryClient.clear())

const { bookings, holidays, leaves, services, shiftsChangeService, workingRules } = queries
const SPAN = { start: '2027-01-01', end: '2027-01-31' }

test.each([
  ['a booking', () => bookings.useFetchBookingItem({ id: 4 }), { booking: null }],
  ['the full record of a booking', () => bookings.useShowQuery({ booking_id: 4 }), { booking: null }],
  ['a service', () => services.useServiceInfo({ id: 1 }), { service: null }],
  ['a request for leave', () => holidays.useFetchHolidayRequestsByID({ id: 1 }), { holiday_request: null }],
  ['a working rule', () => workingRules.useFetchWorkingRules({ serviceId: 1, departmentId: 1 }), {}],
  ['the leave of a department', () => leaves.useFetchTalentLeaves(SPAN), null],
])('an answer without %s is a failure, in words for the user', async (_, useRead, data) => {
  answer = { status: 'success', data }
  const { result } = renderHook<{ error: unknown }, unknown>(useRead, { wrapper })
  await waitFor(() => expect(result.current.error).toBeTruthy())
  expect(result.current.error).toEqual({ message: 'The server has a problem. Please try again later.' })
})

test('shifts are reckoned though the answer lacks its word of success', async () => {
  answer = { data: { booking_timeslots: [] } }
  const { result } = renderHook(() => queries.timeslots.useGenerateTimeslotQuery({} as never), { wrapper })
  await waitFor(() => expect(result.current.data).toEqual(answer))
})

test.each([
  [{ current_page: 1, last_page: 2 }, 2],
  [{ current_page: 2, last_page: 2 }, undefined],
  // Some servers write texts.
  [{ current_page: '9', last_page: '10' }, 10],
  [undefined, undefined],
])('after the page %j comes %s', (meta, next) => expect(nextPage({ meta: meta as Meta })).toBe(next))

test.each([
  ['shift policy', () => shiftsChangeService.useGetShiftSettings({ user_id: 1, department_id: 1 }), null, null],
  ['leave types', () => holidays.useFetchHolidayTypesByDID({ departmentId: 1, serviceId: 1 }), {}, []],
])('there may be no %s', async (_, useRead, data, none) => {
  answer = { status: 'success', data }
  const { result } = renderHook<{ data: unknown; isSuccess: boolean }, unknown>(useRead, { wrapper })
  await waitFor(() => expect(result.current.isSuccess).toBe(true))
  expect(result.current.data).toEqual(none)
})
