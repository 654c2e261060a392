/*
 * Tests the hook behind the talent sheet without drawing the sheet, by calling its handlers
 * directly. Requests stay open in `asked` until a test answers them, so the order of answers can
 * be reversed. `rerender` swaps the booking under a living hook, and fake time controls the pause
 * before a search.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { queryClient } from '@/api/client/queryClient'
import { useAssignTalentSheet } from './useAssignTalentSheet'

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
)

/** What was asked for, each with the way to answer it. */
const asked: { url: string; answer: (...ids: number[]) => Promise<void> }[] = []
globalThis.fetch = ((url: string) =>
  new Promise((resolve) => {
    // Odd ids are sendable, even ones are not.
    const users = (ids: number[]) => ids.map((id) => ({ id, sendable: id % 2 === 1 }))
    // Resolving alone would not be enough: the millisecond lets the query take in the body and the
    // hook render again, all within `act`.
    const answer = (...ids: number[]) =>
      act(async () => {
        resolve({ status: 200, json: async () => ({ status: 'success', data: { users: users(ids) } }) } as Response)
        await jest.advanceTimersByTimeAsync(1)
      })
    asked.push({ url, answer })
  })) as unknown as typeof fetch

/**
 * Not emptied between tests, so a second test that sends requests would find those of the first.
 */
const requests: unknown[] = []
const open = (id?: number) =>
  renderHook(
    (props: { id?: number }) =>
      useAssignTalentSheet({
        booking: props,
        reference: { current: null },
        // The rest parameter records both arguments, the request and its kind, as one entry.
        onSendRequest: (...request) => requests.push(request),
      }),
    { wrapper, initialProps: { id } },
  )

type Sheet = ReturnType<typeof open>['result']

const pass = (time = 1) => act(() => jest.advanceTimersByTimeAsync(time))
const shown = (sheet: Sheet) => sheet.current.states.search.states.talents.map(({ id }) => id)
const handlers = (sheet: Sheet) => sheet.current.states.search.eventHandlers

/**
 * Calls what the sheet would call on opening and closing, then gives the query time to start.
 */
async function toggle(sheet: Sheet, isOpen = true) {
  act(() => (isOpen ? handlers(sheet).onOpen() : handlers(sheet).onClose()))
  await pass()
}

beforeEach(() => {
  jest.useFakeTimers()
  asked.length = 0
})
afterEach(() => jest.useRealTimers())

// Request 0 is for booking 7, 1 for booking 8 by name, 2 for booking 8 by time worked. Number 2 is
// answered first, and the late answer to 1 must not replace its list. Talents of booking 7 must be
// gone as soon as the booking changes.
test('the list belongs to one booking, and the newest answer counts', async () => {
  const { result, rerender } = open(7)
  await toggle(result)
  await asked[0]?.answer(1, 2, 3)
  expect(shown(result)).toEqual([1, 2, 3])

  await toggle(result, false)
  rerender({ id: 8 })
  expect(shown(result)).toEqual([])
  await toggle(result)
  act(() => handlers(result).onSort('time_worked'))
  await pass()
  await asked[2]?.answer(5)
  await asked[1]?.answer(4)
  expect(shown(result)).toEqual([5])
  expect(asked.map(({ url }) => url.match(/bookings\/(.*?)&q/)?.[1])).toEqual([
    '7/matching-talents?sort=name',
    '8/matching-talents?sort=name',
    '8/matching-talents?sort=time_worked',
  ])
})

// Each text gets 900 ms, so "a" is replaced before its 1000 are over and never sent; 100 more send
// "an". Opening again asks for "an" once more.
test('a search waits for a pause in typing, and is kept for the next opening', async () => {
  const { result } = open(7)
  await toggle(result)
  for (const text of ['a', 'an']) {
    act(() => handlers(result).onSearchTextChange(text))
    await pass(900)
  }
  expect(asked).toHaveLength(1)
  await pass(100)
  await toggle(result, false)
  await toggle(result)
  expect(asked.map(({ url }) => url.match(/q=(.*?)&/)?.[1])).toEqual(['', 'an', 'an'])
})

// Talent 2 is not sendable and is left out. The 2000 ms at the end are longer than the pause for
// typing, so a delayed request would show up as well.
test('everybody who can be asked is asked; without a booking nobody is searched for', async () => {
  const { result, rerender } = open(7)
  await toggle(result)
  await asked[0]?.answer(1, 2, 3)
  result.current.eventHandlers.sendRequestToAll()
  expect(requests).toEqual([[{ booking_id: 7, talent_ids: [1, 3] }, 'all']])

  rerender({ id: undefined })
  await pass(2000)
  expect(asked).toHaveLength(1)
})
