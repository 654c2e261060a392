/*
 * Tests the booking sheet against a fake server whose answers are held back until a test releases
 * them. That makes the moments between request and answer visible: what is shown, and which
 * buttons are offered. Each test draws the sheet for an id, opens it through `sheet`, then lets go
 * of the answer by its path in `waiting`. Timers are fake, so time moves only through `pass`.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, configure, fireEvent, render, screen } from '@testing-library/react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import type { Booking } from '@/api/bookings'
import { queryClient } from '@/api/client/queryClient'
import { describeUser, UserSettingsContext } from '@/api/client/userSettings'
import { OverlayHost, type SheetReference } from '@/ui'
import { BookingsListItemInfo, type BookingsListItemInfoProps } from './BookingsListItemInfo'

// Without a real screen the layers stay inside the app, which is hidden while they are open.
configure({ defaultIncludeHiddenElements: true })
jest.useFakeTimers()

/**
 * Runs timers and the promises between them inside `act`, so that React has applied the updates
 * before the next expectation.
 */
const pass = (time = 1000) => act(() => jest.advanceTimersByTimeAsync(time))

/** Answers wait until they are let go. */
const waiting: Record<string, (status?: string) => Promise<void>> = {}
globalThis.fetch = ((url: string) =>
  new Promise((resolve) => {
    // For ".../bookings/7/cancel?x=1" the path is "bookings/7/cancel" and the id "7": the match
    // ends before the query string. Reading and cancelling the same booking thus wait under
    // different keys.
    const [path = '', id] = /bookings\/(\d+)[^?]*/.exec(url) ?? []
    const booking = { id: Number(id), status_id: 1, created_by_id: 1, customer_id: 1, note: 'All is told' }
    waiting[path] = (status = 'success') => {
      // Removed before the answer goes out, so a new request for the same path, made in response,
      // isn't deleted with the old one.
      delete waiting[path]
      resolve({ status: 200, json: async () => ({ status, data: { booking } }) } as Response)
      return pass()
    }
  })) as unknown as typeof fetch

/**
 * The user's id equals `created_by_id` and `customer_id` of the faked bookings, which makes them
 * this user's own.
 */
const user = describeUser({ id: 1, name: 'Anna', email: 'anna@local', roles: [2] }, { department_id: 5 })
const sheet: { current: SheetReference | null } = { current: null }

const METRICS = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, left: 0, right: 0, bottom: 0 } }

/**
 * With a reply handler the sheet shows the reply bar, without one the action bar. The preview
 * holds nothing but the id, so the note can only come from the server.
 */
const draw = (id: number, reply?: Pick<BookingsListItemInfoProps, 'onAccept'>) => (
  <SafeAreaProvider initialMetrics={METRICS}>
    <OverlayHost>
      <QueryClientProvider client={queryClient}>
        <UserSettingsContext value={user}>
          <BookingsListItemInfo
            reference={sheet}
            itemId={id}
            preview={{ id } as Booking}
            statusButtons={!reply}
            {...reply}
          />
        </UserSettingsContext>
      </QueryClientProvider>
    </OverlayHost>
  </SafeAreaProvider>
)

async function toggle(turn: 'open' | 'close') {
  act(() => sheet.current?.[turn]())
  await pass()
}

const cancel = () => screen.queryByLabelText('Cancel Booking')
const sees = (text: string) => screen.queryByText(text) !== null

// The query client is shared by all tests; a record left in its cache would show up at the next
// test's first opening.
afterEach(() => queryClient.clear())

test('each opening asks the server; until there is a good answer it shows what is known, and offers nothing', async () => {
  render(draw(7))
  // Drawing the closed sheet sends nothing; the request belongs to the opening.
  expect(waiting).toEqual({})
  await toggle('open')
  expect([sees('7'), sees('All is told'), cancel()]).toEqual([true, false, null])
  await waiting['bookings/7']?.()
  expect([sees('All is told'), cancel() !== null]).toEqual([true, true])

  await toggle('close')
  await toggle('open')
  // The cached record is shown at once on reopening, but its buttons stay away until the new
  // answer confirms it.
  expect([sees('All is told'), cancel()]).toEqual([true, null])
  await waiting['bookings/7']?.('error')
  // After an error the cached record is dropped from view too, and only the preview remains.
  expect([sees('7'), sees('All is told'), cancel()]).toEqual([true, false, null])
})

test('a late answer to a cancellation leaves the sheet of another booking as it is', async () => {
  const { rerender } = render(draw(7))
  await toggle('open')
  await waiting['bookings/7']?.()
  fireEvent.press(screen.getByLabelText('Cancel Booking'))
  await pass()
  fireEvent.press(screen.getByText('Cancel'))
  await pass()
  expect(cancel()?.props.accessibilityState).toMatchObject({ disabled: true })

  await toggle('close')
  rerender(draw(8))
  await toggle('open')
  await waiting['bookings/8']?.()
  expect(cancel()?.props.accessibilityState).toMatchObject({ disabled: false })
  // Booking 7's cancellation is answered only now, with booking 8 on screen. Its success must not
  // close the sheet.
  await waiting['bookings/7/cancel']?.()
  expect(sheet.current?.show).toBe(true)
})

test('a booking that opens in place of another one is asked for, and can be answered', async () => {
  // Never settles, so the reply for booking 7 is still running when booking 8 takes its place.
  // Without a fresh state for each id, Accept would stay disabled and the second press would do
  // nothing.
  const onAccept = jest.fn(() => new Promise(() => {}))
  const accept = () => fireEvent.press(screen.getByLabelText('Accept'))
  const { rerender } = render(draw(8, { onAccept }))
  await toggle('open')
  await waiting['bookings/8']?.()
  await toggle('close')

  rerender(draw(7, { onAccept }))
  await toggle('open')
  await waiting['bookings/7']?.()
  accept()
  await pass()
  rerender(draw(8, { onAccept }))
  await pass()
  // Booking 8 was answered once already in this test, yet it is asked for again although the sheet
  // never closed in between.
  expect(waiting).toHaveProperty('bookings/8')
  await waiting['bookings/8']?.()
  accept()
  await pass()
  expect(onAccept.mock.calls).toMatchObject([[{ id: 7 }], [{ id: 8 }]])
})
