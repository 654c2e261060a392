import { act, renderHook } from '@testing-library/react-native'
import { queryClient } from './client/queryClient'
import { wrapper } from './contract/session'
import { useUpdateInterview } from './interviews'

/** Changes are taken; what is asked for never comes. */
globalThis.fetch = ((_: string, { method }: RequestInit) =>
  method === 'GET'
    ? new Promise(() => {})
    : Promise.resolve({ status: 200, json: async () => ({ status: 'success' }) })) as unknown as typeof fetch

afterEach(() => queryClient.clear())

const SLOT = { start_date: '2027-03-04 10:00:00', end_date: '2027-03-04 11:00:00', appearance: 'Phone' } as const
const MOVED = { ...SLOT, start_date: '2027-03-04 10:30:00', appearance_option: '08-1' }

test.each([
  ['moved', 'edit', [{ id: 5, ...MOVED }], { id: 5, ...MOVED }],
  ['called off', 'delete', [], null],
] as const)('an interview that was %s shows so before it is read again', async (_, type, listed, ofProposal) => {
  const list = [['bookings/7/interviews', 'list-infinite', null], null, 2]
  const proposal = ['bookings/7/proposals', 32, 'item', null, 2]
  queryClient.setQueryData(list, { pages: [{ data: { booking_interviews: [{ id: 5, ...SLOT }] } }], pageParams: [1] })
  queryClient.setQueryData(proposal, { id: 32, interview: { id: 5, ...SLOT } })
  const { result } = renderHook(useUpdateInterview, { wrapper })
  await act(() => result.current.mutateAsync({ type, booking_id: 7, id: 5, ...MOVED }))
  expect(queryClient.getQueryData(list)).toMatchObject({ pages: [{ data: { booking_interviews: listed } }] })
  expect(queryClient.getQueryData(proposal)).toMatchObject({ interview: ofProposal })
})
