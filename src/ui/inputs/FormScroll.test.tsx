/*
 * Checks that a form scrolls to a field's message only when that message is out of sight, and that
 * it then stands between header and keyboard. Layout is faked, as nothing is laid out in these
 * tests: `layOut` answers every measurement, and the mocked hook sets the height of the keyboard.
 * Each row draws a field without an error, gives it one and reads the call to `scrollTo`.
 */
import { act, render } from '@testing-library/react-native'
import { ScrollView, Text, View } from 'react-native'
import { useKeyboardHeight } from '@/platform/keyboard'
import { FieldError } from './FieldError'
import { FormScroll } from './FormScroll'

jest.mock('@/platform/keyboard', () => ({ ...jest.requireActual('@/platform/keyboard'), useKeyboardHeight: jest.fn() }))

const WINDOW = 1334

/** The form fills the window of the tests below a header. */
const layOut = (messageTop: number) =>
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation(function (this: unknown, tell) {
    // The message alone moves from row to row. The scroll view spans 100 to 1334, and the other
    // views are points at 100, the marker at the start of the content among them.
    if (this instanceof Text) tell(0, messageTop, 390, 20)
    else tell(0, 100, 390, this instanceof ScrollView ? WINDOW - 100 : 0)
  })

// In the last row the visible end is 1334 - 1000 - 100 = 234, so only 234 - 100 - 20 = 114 points
// are left above the message. The form scrolls by 1100 - 100 - 114 = 886, and the message stands
// from 214 to 234, just within the limit.
test.each([
  { place: 'in sight', keyboard: 0, top: 1000, scrolls: false },
  { place: 'below the window', keyboard: 0, top: 1400, scrolls: true },
  { place: 'above the keyboard', keyboard: 300, top: 400, scrolls: false },
  { place: 'beneath the keyboard', keyboard: 300, top: 1100, scrolls: true },
  { place: 'beneath a keyboard that leaves little room', keyboard: 1000, top: 1100, scrolls: true },
])('to a wrong field $place the form scrolls: $scrolls', async ({ keyboard, top, scrolls }) => {
  jest.mocked(useKeyboardHeight).mockReturnValue(keyboard)
  // The spy sits on the prototype and may outlive a row, so calls of the row before have to be
  // cleared.
  const scrollTo = jest.spyOn(ScrollView.prototype, 'scrollTo').mockClear()
  layOut(top)
  const draw = (error: string) => (
    <FormScroll>
      <FieldError error={error} />
    </FormScroll>
  )
  const { rerender } = render(draw(''))
  rerender(draw('is missing'))
  // Places are measured through promises: without this wait the check would run before the form
  // could scroll.
  await act(() => new Promise((resolve) => setTimeout(resolve)))
  expect(scrollTo.mock.calls.length > 0).toBe(scrolls)
  // The bar of buttons takes 100 points above the keyboard.
  const end = keyboard ? WINDOW - keyboard - 100 : WINDOW
  // Where nothing scrolled there is no call to read, and the message has to be in sight at its own
  // `top`.
  const [moved] = scrollTo.mock.calls[0] ?? []
  const shownAt = top - (typeof moved === 'object' ? (moved.y ?? 0) : 0)
  expect(shownAt).toBeGreaterThanOrEqual(100)
  expect(shownAt + 20).toBeLessThanOrEqual(end)
})
