/*
 * Checks how the sheet's hook follows its reads from the server: none before it is opened, a new
 * one at each opening, and no answer shown for a booking the sheet has already left. `fetch` is
 * replaced by one that parks its answers in `waiting` under the booking's id, so a test decides
 * when each arrives. The wrapper supplies the user and the shared query client.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import type { Booking } from '@/api/bookings'
import { queryClient } from '@/api/client/queryClient'
import { describeUser, UserSettingsContext } from '@/api/client/userSettings'
import { useBookingsListItemInfo } from './useBookingsListItemInfo'

const user = describeUser({ id: 1, name: 'Anna', email: 'anna@local', roles: [2] }, { department_id: 5 })
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>
    <UserSettingsContext value={user}>{children}</UserSettingsContext>
  </QueryClientProvider>
)

/** Answers wait until they are let go. */
const waiting: Record<string, () => void> = {}
// The id is taken from the requested path, so a parked answer fits the booking that was asked for.
globalThis.fetch = ((url: string) => {
  const id = Number(/bookings\/(\d+)/.exec(url)?.[1])
  const booking = { id, status_id: 1, created_by_id: 1, customer_id: 1 }
  const answer = { status: 200, json: async () => ({ status: 'success', data: { booking } }) }
  return new Promise((resolve) => (waiting[id] = () => resolve(answer)))
}) as unknown as typeof fetch

/**
 * Waits for the request first, as it may go out only after the render. Letting the answer go
 * inside `act` has React apply the updates that follow.
 */
const answer = async (id: number) => {
  await waitFor(() => expect(waiting[id]).toBeDefined())
  await act(async () => waiting[id]?.())
}

// Both tests read booking 7 through the same client, so a record left in its cache would reach the
// next test.
afterEach(() => queryClient.clear())

test('a sheet shows the booking it was opened for, and nothing may be done before that one is there', async () => {
  const { result, rerender } = renderHook(useBookingsListItemInfo, { wrapper, initialProps: { itemId: 7 } })
  expect(Object.keys(waiting)).toEqual([])
  act(() => result.current.states.onOpen())
  await answer(7)
  await waitFor(() => expect(result.current.states).toMatchObject({ booking: { id: 7 }, isSettled: true }))

  rerender({ itemId: 8 })
  expect(result.current.states).toMatchObject({ booking: undefined, known: undefined, isSettled: false })
  rerender({ itemId: 9, preview: { id: 9 } as Booking })
  // This answer comes when the sheet has moved on to 9, so it mustn't appear; the preview of 9 is
  // all that is known.
  await answer(8)
  expect(result.current.states).toMatchObject({ booking: undefined, known: { id: 9 }, isSettled: false })
  await answer(9)
  await waitFor(() => expect(result.current.states).toMatchObject({ booking: { id: 9 }, isSettled: true }))
})

test('each opening asks the server again', async () => {
  const { result } = renderHook(useBookingsListItemInfo, { wrapper, initialProps: { itemId: 7 } })
  act(() => result.current.states.onOpen())
  await answer(7)
  await waitFor(() => expect(result.current.states.isSettled).toBe(true))
  act(() => result.current.states.onClose())
  // Otherwise the first request's resolver would still be found, and `answer(7)` wouldn't wait for
  // the second request.
  delete waiting[7]
  act(() => result.current.states.onOpen())
  // The cached record is shown again at once, but isn't settled while the new read is running.
  expect(result.current.states).toMatchObject({ booking: { id: 7 }, isSettled: false })
  await answer(7)
  await waitFor(() => expect(result.current.states.isSettled).toBe(true))
})
