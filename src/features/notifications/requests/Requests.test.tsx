import { QueryClientProvider } from '@tanstack/react-query'
import { act, configure, fireEvent, render, screen } from '@testing-library/react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { queryClient } from '@/api/client/queryClient'
import { describeUser, UserSettingsContext } from '@/api/client/userSettings'
import { OverlayHost } from '@/ui'
import { Requests } from './Requests'

// Without a real screen the layers stay inside the app, which is hidden while they are open.
configure({ defaultIncludeHiddenElements: true })
jest.useFakeTimers()

/** In steps, so that answers have time to be drawn. */
async function pass(time: number) {
  for (let passed = 0; passed < time; passed += 50) await act(() => jest.advanceTimersByTimeAsync(50))
}

/** On the marketplace somebody is ill: who is asked to stand in makes no proposal. */
const STAND_IN = { accepts_proposals: true, for_proposal: false }
const booking = (id: number) => ({ id, status_id: 1, start_date: '', note: `Note ${id}`, ...STAND_IN })

const declined = new Set<string | undefined>()
let isListDown = false

globalThis.fetch = jest.fn(async (url: string) => {
  const [, id, action] = /bookings\/(\d+)(\/decline)?/.exec(url) ?? []
  if (isListDown && url.includes('potential-bookings')) {
    return { status: 500, json: async () => ({ status: 'error', message: 'Down.' }) } as Response
  }
  if (declined.has(id)) return { status: 403, json: async () => ({ status: 'error', message: 'Gone.' }) } as Response
  if (action) declined.add(id)
  const data = id ? { booking: booking(Number(id)) } : { bookings: [booking(5), booking(6)], counter: 2 }
  return { status: 200, json: async () => ({ status: 'success', data }) } as Response
}) as unknown as typeof fetch

const user = describeUser({ id: 1, name: 'Anna', email: 'anna@local', roles: [3] }, { department_id: 5 })
const METRICS = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, left: 0, right: 0, bottom: 0 } }

const isOpen = (id: number) => screen.queryByText(`Note ${id}`) !== null
const hasFailed = () => screen.queryByText('Gone.') !== null

async function openDetails(id: number) {
  fireEvent.press(screen.getByLabelText(`Details, ID: ${id}`))
  await pass(400)
}

async function start() {
  queryClient.clear()
  render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <OverlayHost>
        <QueryClientProvider client={queryClient}>
          <UserSettingsContext value={user}>
            <Requests />
          </UserSettingsContext>
        </QueryClientProvider>
      </OverlayHost>
    </SafeAreaProvider>,
  )
  await pass(1000)
}

test('an answered booking stays in sight for a moment; its late closing leaves another one open', async () => {
  await start()
  await openDetails(5)
  fireEvent.press(screen.getByLabelText('Accept'))
  await pass(400)
  expect([isOpen(5), screen.getByLabelText('Accept').props.accessibilityState.disabled]).toEqual([true, true])
  await pass(1500)
  expect(isOpen(5)).toBe(false)

  await openDetails(5)
  fireEvent.press(screen.getByLabelText('Accept'))
  await pass(100)
  await openDetails(6)
  await pass(2000)
  expect(isOpen(6)).toBe(true)
})

test('a declined booking stays in sight as well, though the user may not read it any more', async () => {
  await start()
  await openDetails(5)
  fireEvent.press(screen.getByLabelText('Ignore'))
  await pass(600)
  expect([isOpen(5), hasFailed()]).toEqual([true, false])
  await pass(600)
  expect(hasFailed()).toBe(false)
  await pass(1000)
  expect(isOpen(5)).toBe(false)
})

test('what was answered stays so until the list can be read again', async () => {
  declined.clear()
  await start()
  isListDown = true
  fireEvent.press(screen.getByLabelText('Accept, ID: 5'))
  fireEvent.press(screen.getByLabelText('Ignore, ID: 6'))
  await pass(3000)
  expect(screen.queryAllByLabelText(/^(Accept|Ignore), ID/)).toEqual([])
  expect(screen.queryAllByLabelText('Accepted')).toHaveLength(1)
  isListDown = false
  void queryClient.refetchQueries()
  await pass(500)
  expect(screen.queryAllByLabelText(/^Accept, ID/)).toHaveLength(2)
})
