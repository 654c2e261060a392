import { notifyManager, QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { setMessageHost, type Toast } from '@/platform/messages'
import { goBack } from '@/platform/navigation'
import type { Booking } from './bookings'
import { LostAnswer } from './client/failures'
import { queryClient } from './client/queryClient'
import * as service from './swapsAndTransfers'

jest.mock('@/platform/log')
jest.mock('@/platform/navigation', () => ({ goBack: jest.fn() }))

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
)
const showToast = jest.fn()
// Within `act`, that is.
notifyManager.setScheduler(queueMicrotask)
afterEach(() => queryClient.clear())
setMessageHost({ showToast, ask: async () => '' })

/** Runs one step against a server that answers with that status. Answers what the server got, and the toasts. */
async function run<Variables>(
  useStep: () => { mutateAsync: (variables: Variables) => Promise<unknown> },
  variables: Variables,
  status = 'success',
) {
  const fetched = jest.fn(async (_url: string, _options: { body?: string }) => ({
    status: 200,
    json: async () => ({ status, message: 'This request has ended.', data: {} }),
  }))
  global.fetch = fetched as unknown as typeof fetch
  showToast.mockClear()
  const { result } = renderHook(useStep, { wrapper })
  await act(async () => {
    const outcome = result.current.mutateAsync(variables)
    await (status === 'success' ? outcome : expect(outcome).rejects.toMatchObject({ status }))
  })
  const toasts = showToast.mock.calls.map(([{ type, text1, text2 }]: [Toast]) => [type, text1, text2])
  return { body: JSON.parse(fetched.mock.calls[0]?.[1].body ?? 'null'), toasts }
}

test.each([
  [1, [7], 'Swap request sent to 1 talent'],
  [2, [7, 8, 9], 'Transfer request sent to 3 talents'],
] as const)('a request of type %d to %j is told by its kind and number', async (request_type, ids, text) => {
  const booking_change_request_users = ids.map((adopter_user_id) => ({ adopter_user_id }))
  const request = { booking_id: 5, requester_user_id: 102, request_type, booking_change_request_users }
  const { toasts } = await run(service.useSendShiftChangeRequests, request)
  expect(toasts).toEqual([['success', 'Request sent', text]])
})

test.each([
  ['  ', null],
  [' Too late ', ' Too late '],
])('a rejection for %j is sent with %j and told as done', async (typed, reject_reason) => {
  const review = { request_id: 3, status_id: 5, reject_reason: typed } as const
  const { body, toasts } = await run(service.useReviewShiftChangeRequest, review)
  expect(body).toEqual({ ...review, reject_reason })
  expect(toasts).toEqual([['success', 'Success', 'Request rejected']])
})

const slot = (talent_id: number, start_date: string) => ({ talent_id, start_date, end_date: '16:00' })
/** Anna (7) gives Ben (8) the second of three days. */
const booking = (second = '08:00', third = '08:00') =>
  ({
    id: 5,
    start_date: '08:00',
    end_date: '16:00',
    timeslots: [slot(9, '08:00'), slot(7, second), slot(9, third)],
  }) as Booking
const request = (changes: object = {}) =>
  ({ booking_id: 5, requester_user_id: 7, assigned_user_id: 8, booking_change_request_users: [], ...changes }) as never

test.each([
  ['all is as it was', request(), { data: { booking: booking() } }, true],
  ['the shift was moved', request(), { data: { booking: booking('06:00') } }, false],
  ['another day was moved', request(), { data: { booking: booking('08:00', '06:00') } }, true],
  ['somebody else takes the shift', request({ assigned_user_id: 9 }), { data: { booking: booking() } }, false],
  ['the shift alone may be read', request({ booking: booking() }), { status: 'error' }, true],
])('a manager approves what they have seen: %s', async (_, booking_change_request, answer, isSent) => {
  const methods: string[] = []
  global.fetch = (async (url: string, { method }: RequestInit) => {
    methods.push(String(method))
    const body = url.includes('change-requests') ? { data: { booking_change_request } } : answer
    return { status: 200, json: async () => ({ status: 'success', ...body }) }
  }) as unknown as typeof fetch
  const { result } = renderHook(service.useReviewShiftChangeRequest, { wrapper })
  const shown = service.changeOfHands(request(), [booking()])
  await act(() => result.current.mutateAsync({ request_id: 3, status_id: 2, shown }).catch(() => {}))
  expect(methods.includes('PUT')).toBe(isSent)
})

const row = (fields: object) => ({ booking_change_request_users: [{ adopter_user_id: 8, ...fields }] })
const asked = { booking_id: 5, requester_user_id: 7, request_type: 2 as const }
const colleagues = [{ adopter_user_id: 8 }]

test.each<[string, () => { mutateAsync: (variables: never) => Promise<unknown> }, object, object]>([
  [
    'asked colleagues',
    service.useSendShiftChangeRequests,
    { ...asked, booking_change_request_users: colleagues },
    { ...asked, status_id: 1, ...row({}) },
  ],
  ['accepted', service.useAcceptShiftChangeRequest, { request_id: 3, assigned_user_id: 8 }, { assigned_user_id: 8 }],
  [
    'offered a shift',
    service.useSendCounterSwapRequest,
    { request_id: 3, assigned_user_id: 8, swappable_booking_id: 6 },
    row({ swappable_booking_id: 6 }),
  ],
  ['approved', service.useReviewShiftChangeRequest, { request_id: 3, status_id: 2 }, { status_id: 2 }],
  ['taken a request back', service.useCancelShiftSwapTransferProcess, { id: 3, type: 'swap' }, { status_id: 7 }],
])(
  'who has %s without learning it reads so at the second try',
  async (_, useStep, variables, booking_change_request) => {
    const methods: string[] = []
    global.fetch = (async (_url: string, { method }: RequestInit) => {
      methods.push(String(method))
      if (method !== 'GET') throw new Error('The line was cut')
      const data = { booking_change_request, booking_change_requests: [booking_change_request] }
      return { status: 200, json: async () => ({ status: 'success', data }) }
    }) as unknown as typeof fetch
    const { result } = renderHook(useStep, { wrapper })
    const send = () => result.current.mutateAsync(variables as never).then(() => true)
    await act(() => expect(send()).rejects.toBeInstanceOf(LostAnswer))
    await act(() => expect(send()).resolves.toBe(true))
    expect(methods.filter((method) => method !== 'GET')).toHaveLength(1)
  },
)

test('a request that can not be taken back is told with the reason, and refused to the caller', async () => {
  const { toasts } = await run(service.useCancelShiftSwapTransferProcess, { id: 3, type: 'swap' }, 'error')
  expect(toasts).toEqual([['error', 'Cancelling the swap: failed', 'This request has ended.']])
})

test('a request that no longer exists takes the user back once', async () => {
  const { toasts } = await run(service.useGetShiftRequestsDetails, { id: 3 }, 'fail')
  expect(toasts).toEqual([['error', 'Error', 'No data found']])
  expect(goBack).toHaveBeenCalledTimes(1)
})
