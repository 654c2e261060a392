/*
 * Presses buttons, warnings and a field as a user would and checks what they remember between
 * presses: running work, the latest touch, the list row and the focus. The latest touch and the
 * lock pressed last are kept in modules, so they outlive a test. The times given to tap therefore
 * rise through the whole file, with at least 500 ms between one test's last tap and the next one's
 * first.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { View } from 'react-native'
import { reportError } from '@/platform/crashes'
import { setMessageHost } from '@/platform/messages'
import { Input } from '../inputs/Input'
import { BottomButtons } from './BottomButtons'
import { Button } from './Button'
import { RowAround } from './rowAround'
import { WarningBox } from './WarningBox'

// Jest lifts these mocks above the imports, so the components already load with them. A string as
// component renders as a plain element of that name.
jest.mock('@expo/vector-icons/Ionicons', () => 'Icon')
jest.mock('@/platform/crashes', () => ({ reportError: jest.fn() }))

/** Presses a button with a finger, at that time in milliseconds. */
const tap = (name: string, timestamp: number) =>
  fireEvent.press(screen.getByRole('button', { name }), { nativeEvent: { timestamp, pageX: 9, pageY: 9 } })

// The tap at 2000 comes too late for a double one and is refused only because the promise is open.
// The tap at 2200 finds the promise settled, but follows the touch at 2000 by 200 ms and so counts
// as its second tap. At 3000 the gap is 800 ms, and the work runs again.
test('a button takes no second press while its work runs, nor the second tap of a double one', async () => {
  let finish = () => {}
  const work = jest.fn(() => new Promise<void>((resolve) => (finish = resolve)))
  render(<Button title="Send" onPress={work} />)

  tap('Send', 1000)
  tap('Send', 2000)
  expect(work).toHaveBeenCalledTimes(1)

  // The async act lets the lock's own finally run, which frees the button before the next tap.
  await act(async () => finish())
  tap('Send', 2200)
  expect(work).toHaveBeenCalledTimes(1)

  tap('Send', 3000)
  expect(work).toHaveBeenCalledTimes(2)
})

// The promise never settles, so the second call can only come from the lock's key, which contains
// the row: row 2 is free while row 1 stays taken.
test('a button whose work takes long is busy, but not in the list’s next row that gets it', async () => {
  const work = jest.fn(() => new Promise<void>(() => {}))
  const inRow = (row: string) => (
    <RowAround value={{ row }}>
      <Button title="Send" loading={false} onPress={work} />
    </RowAround>
  )
  render(inRow('1'))
  tap('Send', 3500)
  // The busy state need not be there right after the tap, so this waits for it to appear.
  await screen.findByRole('button', { busy: true })
  screen.rerender(inRow('2'))
  tap('Send', 4500)
  expect(work).toHaveBeenCalledTimes(2)
})

test('what was opened in one row of a list is closed in the next row that gets its place', () => {
  const inRow = (row: string, reasons: string[]) => (
    <RowAround value={{ row }}>
      <WarningBox reasons={reasons} />
    </RowAround>
  )
  render(inRow('1', ['Too late', 'Too far']))
  fireEvent.press(screen.getByRole('button', { expanded: false }))
  expect(screen.getByText('Too far')).toBeTruthy()
  screen.rerender(inRow('2', ['Too early', 'Too near']))
  expect(screen.queryByText('Too near')).toBeNull()
  // Nothing was pressed in row 2, so the state held for row 1 was not overwritten and counts
  // again.
  screen.rerender(inRow('1', ['Too late', 'Too far']))
  expect(screen.getByText('Too far')).toBeTruthy()
})

// The work of First answers no promise, so nothing is busy. Next refuses the tap at 5200 because
// it comes 200 ms after the other at the same spot, and another lock was pressed last.
test('a button that the first tap of a double one has brought under the finger takes no second', () => {
  const next = jest.fn()
  render(
    <View>
      <Button title="First" onPress={() => {}} />
      <Button title="Next" onPress={next} />
    </View>,
  )
  tap('First', 5000)
  tap('Next', 5200)
  expect(next).not.toHaveBeenCalled()
  tap('Next', 6000)
  expect(next).toHaveBeenCalledTimes(1)
})

// Thrown errors and failed promises take different ways through attempt but end in the same report
// and toast. Each case taps twice, 5000 ms apart, hence two of both.
test.each([
  ['throws', 10_000, () => JSON.parse('')],
  ['answers a promise that fails', 20_000, () => Promise.reject(new Error('Gone'))],
])('a press that %s is told and reported, and the button takes the next one', async (_, time, fail) => {
  const showToast = jest.fn()
  setMessageHost({ showToast, ask: async () => '' })
  // The mock is shared by the whole file, so each case starts its count anew.
  jest.mocked(reportError).mockClear()
  render(<Button title="Send" onPress={fail} />)
  await act(async () => tap('Send', time))
  await act(async () => tap('Send', time + 5000))
  expect(showToast.mock.calls).toEqual([[TOLD], [TOLD]])
  expect(reportError).toHaveBeenCalledTimes(2)
})

/**
 * May stand below the test that uses it, as it is read only when that test runs.
 */
const TOLD = { type: 'error', text1: 'Something went wrong.' }

// The taps are 1000 ms apart, so no double tap is involved: what holds Reject back is the open
// promise of Approve, and settling it lets Reject through.
test('while a decision is on its way the opposite one beside it waits', async () => {
  let finish = () => {}
  const approve = () => new Promise<void>((resolve) => (finish = resolve))
  const reject = jest.fn()
  render(
    <BottomButtons
      primaryButtonProps={{ display: true, title: 'Approve', onPress: approve }}
      secondaryButtonProps={{ display: true, title: 'Reject', onPress: reject }}
    />,
  )
  tap('Approve', 30_000)
  tap('Reject', 31_000)
  expect(reject).not.toHaveBeenCalled()
  await act(async () => finish())
  tap('Reject', 32_000)
  expect(reject).toHaveBeenCalledTimes(1)
})

// The placeholder shows only while the label is out of the field, so it tells here where the label
// stands. No blur is ever fired: the last step differs from the focused one before it only in that
// a text was there and went.
test('a label drops back into its field when the text is deleted, though the field keeps the focus', () => {
  const field = (value: string) => <Input label="Name" value={value} placeholder="As signed" conditionalPlaceholder />
  render(field(''))
  expect(screen.queryByPlaceholderText('As signed')).toBeNull()
  fireEvent(screen.getByLabelText('Name'), 'focus')
  expect(screen.getByPlaceholderText('As signed')).toBeTruthy()
  screen.rerender(field('A'))
  expect(screen.getByPlaceholderText('As signed')).toBeTruthy()
  screen.rerender(field(''))
  expect(screen.queryByPlaceholderText('As signed')).toBeNull()
})

test('a warning opens to its distinct reasons and closes again', () => {
  render(<WarningBox reasons={['Booked', 'On leave', 'Booked']} />)
  expect(screen.queryByText('On leave')).toBeNull()
  fireEvent.press(screen.getByRole('button'))
  expect(screen.getAllByText('Booked')).toHaveLength(1)
  expect(screen.getByText('On leave')).toBeTruthy()
  // These presses carry no touch time, so the second is not taken for half of a double tap.
  fireEvent.press(screen.getByRole('button'))
  expect(screen.queryByText('On leave')).toBeNull()
})
