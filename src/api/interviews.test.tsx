/*
 * Tries the interview hooks against a faked `fetch`: a change must show in the cache before
 * anything is read again, and a step whose answer was lost must not be sent twice. The first table
 * seeds the shared `queryClient` with a list and a proposal, runs the hook and looks at both. The
 * second cuts the line at the first try and lets reading settle the next. Each test sets its own
 * `fetch`, and the cache is emptied after it.
 */
import { notifyManager } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react-native'
import { LostAnswer } from './client/failures'
import { queryClient } from './client/queryClient'
import { wrapper } from './contract/session'
import { useAcceptInterviewRequest, useSendInterviewRequest, useUpdateInterview } from './interviews'

jest.mock('@/platform/log')

/** Changes are taken; what is asked for never comes. */
const withoutReading = ((_: string, { method }: RequestInit) =>
  method === 'GET'
    ? new Promise(() => {})
    : Promise.resolve({ status: 200, json: async () => ({ status: 'success' }) })) as unknown as typeof fetch

// Within `act`, that is.
notifyManager.setScheduler(queueMicrotask)
// All tests share one client, so records seeded by one would otherwise be found by the next.
afterEach(() => queryClient.clear())

const SLOT = { start_date: '2027-03-04 10:00:00', end_date: '2027-03-04 11:00:00', appearance: 'Phone' } as const
const MOVED = { ...SLOT, start_date: '2027-03-04 10:30:00', appearance_option: '08-1' }

test.each([
  ['moved', 'edit', [{ id: 5, ...MOVED }], { id: 5, ...MOVED }],
  ['called off', 'delete', [], null],
] as const)('an interview that was %s shows so before it is read again', async (_, type, listed, ofProposal) => {
  globalThis.fetch = withoutReading
  const list = [['bookings/7/interviews', 'list-infinite', null], null, 2]
  const proposal = ['bookings/7/proposals', 32, 'item', null, 2]
  queryClient.setQueryData(list, { pages: [{ data: { booking_interviews: [{ id: 5, ...SLOT }] } }], pageParams: [1] })
  queryClient.setQueryData(proposal, { id: 32, interview: { id: 5, ...SLOT } })
  const { result } = renderHook(useUpdateInterview, { wrapper })
  // No `before` is given and a GET never answers, so an edit can only finish here if it needs no
  // reading first.
  await act(() => result.current.mutateAsync({ type, booking_id: 7, id: 5, ...MOVED }))
  expect(queryClient.getQueryData(list)).toMatchObject({ pages: [{ data: { booking_interviews: listed } }] })
  expect(queryClient.getQueryData(proposal)).toMatchObject({ interview: ofProposal })
})

test.each<[string, () => { mutateAsync: (payload: never) => Promise<unknown> }, object]>([
  [
    'accepted an interview',
    useAcceptInterviewRequest,
    { booking_id: 7, booking_interview_request_id: 3, schedule_ids: [5] },
  ],
  ['asked for one', useSendInterviewRequest, { booking_id: 7, talent_id: 104, schedules: [SLOT] }],
])('who has %s without learning it reads so at the second try', async (_, useStep, payload) => {
  let changes = 0
  // One answer serves both rows: accepting looks for schedule 5 as accepted, asking looks for
  // talent 104.
  const request = { id: 3, talent: { id: 104 }, schedules: [{ id: 5, accepted_by_talent: true, ...SLOT }] }
  globalThis.fetch = (async (_url: string, { method }: RequestInit) => {
    if (method !== 'GET') {
      changes += 1
      throw new Error('The line was cut')
    }
    return { status: 200, json: async () => ({ status: 'success', data: { booking_interview_requests: [request] } }) }
  }) as unknown as typeof fetch
  const { result } = renderHook(useStep, { wrapper })
  const send = () => result.current.mutateAsync(payload as never)
  await act(() => expect(send()).rejects.toBeInstanceOf(LostAnswer))
  await act(() => expect(send()).resolves.toEqual({ status: 'success' }))
  // The second try succeeded although each change throws, so it was settled by reading: the count
  // stays at 1.
  expect(changes).toBe(1)
})
