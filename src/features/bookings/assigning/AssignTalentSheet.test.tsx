/*
 * Tests the talent sheet as a user meets it, from typing and pressing down to the requested URLs.
 * The stubbed `fetch` leaves each request open in `asked` until the test answers or refuses it, so
 * answers can arrive in any order. Time is faked, and `pass` moves it on to get past animations
 * and the pause in typing.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, configure, fireEvent, render, screen } from '@testing-library/react-native'
import { queryClient } from '@/api/client/queryClient'
import { OverlayHost, type SheetReference } from '@/ui'
import { AssignTalentSheet } from './AssignTalentSheet'

// Without a real screen the layers stay inside the app, which is hidden while they are open.
configure({ defaultIncludeHiddenElements: true })

/**
 * The async variant also lets promises settle between timers, and `act` applies the renders that
 * follow.
 */
const pass = (time = 1000) => act(() => jest.advanceTimersByTimeAsync(time))

/** What was asked for, each with the ways to answer it. */
const asked: { search?: string; answer: (...ids: number[]) => Promise<void>; refuse: () => Promise<void> }[] = []
globalThis.fetch = ((url: string) =>
  new Promise((resolve) => {
    // An error too comes with HTTP status 200; the `status` in the body tells them apart.
    const settle = (body: object) => {
      resolve({ status: 200, json: async () => body } as Response)
      return pass(1)
    }
    // Odd ids can be asked, even ones cannot.
    const talent = (id: number) => ({ id, name: `Talent ${id}`, sendable: id % 2 === 1 })
    // For a search for "an" on booking 7 this keeps `7/matching-talents?sort=name&q=an`.
    asked.push({
      search: /bookings\/(.*?)&all/.exec(url)?.[1],
      answer: (...ids) => settle({ status: 'success', data: { users: ids.map(talent) } }),
      refuse: () => settle({ status: 'error', message: 'Not now.' }),
    })
  })) as unknown as typeof fetch

const sheet: { current: SheetReference | null } = { current: null }
const onSendRequest = jest.fn()

/**
 * Rendering alone leaves the sheet closed; it is opened through its reference, as an opener would
 * do it.
 */
async function open(id?: number) {
  render(
    <OverlayHost>
      <QueryClientProvider client={queryClient}>
        <AssignTalentSheet reference={sheet} booking={{ id }} onSendRequest={onSendRequest} />
      </QueryClientProvider>
    </OverlayHost>,
  )
  await toggle('open')
}

async function toggle(turn: 'open' | 'close') {
  act(() => sheet.current?.[turn]())
  await pass()
}

/**
 * "Talent " has 7 characters, so "Talent 12" gives 12.
 */
const shown = () => screen.queryAllByText(/^Talent \d/).map(({ props }) => Number(props.children.slice(7)))
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Search'), text)

// Emptied in place, because the `fetch` stub keeps pushing to this same array.
beforeEach(() => {
  jest.useFakeTimers()
  asked.length = 0
})
// The client is shared by the tests, and answers left in its cache would reach the next one.
afterEach(() => {
  queryClient.clear()
  jest.useRealTimers()
})

// "an" comes 900 ms after "a" and replaces it. Another 900 ms are still too short a pause; the
// last 100 complete the 1000 and send it. The answer to "ann" comes before that to "an", which
// must not overwrite it.
test('the newest search counts, and until it is answered the list stays; the next opening asks for it again', async () => {
  await open(7)
  await asked[0]?.answer(1, 2)
  type('a')
  await pass(900)
  type('an')
  await pass(900)
  expect(asked).toHaveLength(1)
  await pass(100)
  type('ann')
  await pass()
  expect(shown()).toEqual([1, 2])
  await asked[2]?.answer(5)
  await asked[1]?.answer(4)
  expect(shown()).toEqual([5])

  await toggle('close')
  await toggle('open')
  expect(asked.map(({ search }) => search)).toEqual(
    ['', 'an', 'ann', 'ann'].map((q) => `7/matching-talents?sort=name&q=${q}`),
  )
})

test('a search that failed can be sent again from the list', async () => {
  await open(7)
  await asked[0]?.refuse()
  expect(screen.getByText('Not now.')).toBeTruthy()
  fireEvent.press(screen.getByText('Reload'))
  await pass(1)
  await asked[1]?.answer(1)
  expect(shown()).toEqual([1])
})

// Talent 2 is not sendable and is left out.
test('everybody who can be asked is asked', async () => {
  await open(7)
  await asked[0]?.answer(1, 2, 3)
  fireEvent.press(screen.getByText('Send request to all talents'))
  expect(onSendRequest.mock.calls).toEqual([[{ booking_id: 7, talent_ids: [1, 3] }, 'all']])
})

test('without a booking nobody is searched for', async () => {
  await open()
  expect(asked).toEqual([])
})
