/*
 * Runs the overlay with sheets, questions, prompts and toasts in it, and checks what closes them,
 * in which order, and what the asker hears. Time is faked: after most steps a test lets a second
 * pass, so that movements end and promises resolve before it looks. Listeners for the back button
 * are kept in a set that all tests share, so one left behind by a test would show in the next.
 */
import { act, configure, fireEvent, render, screen } from '@testing-library/react-native'
import { createRef } from 'react'
import { BackHandler, PixelRatio, Text } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { InSight } from '@/api/client/inSight'
import { ask, showToast, withdrawToast, type Question } from '@/platform/messages'
import { SheetModal, type SheetReference } from '../sheets/SheetModal'
import { OverlayHost } from './OverlayHost'
import { PromptDialog } from './PromptDialog'

jest.useFakeTimers()
// Without a real screen the layers stay inside the app, which is hidden while they are open.
configure({ defaultIncludeHiddenElements: true })

/**
 * A set keeps the order of adding, which lets a press of the back button go through the listeners
 * from the latest to the first.
 */
const backHandlers = new Set<() => boolean | null | undefined>()
jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, handler) => {
  backHandlers.add(handler)
  return { remove: () => backHandlers.delete(handler) }
})

/** Android asks the latest listener first; when none takes the press, the app is left. */
const pressBack = () => act(() => void [...backHandlers].reverse().find((handler) => handler()))
/**
 * Longer than the 300 ms of a layer's movement; the async form also lets promises resolve between
 * timers.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(1000))

const METRICS = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 47, left: 0, right: 0, bottom: 34 } }

function open(sheet = createRef<SheetReference>()) {
  render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <OverlayHost>
        <SheetModal reference={sheet}>
          <Text>content</Text>
        </SheetModal>
      </OverlayHost>
    </SafeAreaProvider>,
  )
  return sheet
}

/**
 * Has no `dismissValue`, so only its buttons answer it; tests that want to dismiss it add one.
 */
const REMOVE: Question = {
  title: 'Remove?',
  buttons: [
    { text: 'No', value: 'no', style: 'cancel' },
    { text: 'Remove', value: 'yes', style: 'destructive' },
  ],
}

/**
 * The array is returned empty and filled when the answer comes, so it has to be read after time
 * has passed.
 */
function askUser(question: Question) {
  const answers: string[] = []
  act(() => void ask(question).then((answer) => answers.push(answer)))
  return answers
}

/** VoiceOver's gesture, which reaches what surrounds the text that is being read. */
const scrub = (text: string) => fireEvent(screen.getByText(text), 'accessibilityEscape')

test.each([
  { name: 'the back button', leave: pressBack },
  { name: 'VoiceOver’s gesture', leave: scrub },
])('$name closes the top layer only', async ({ leave }) => {
  const sheet = open()
  act(() => sheet.current?.open())
  await settle()
  const answers = askUser({ ...REMOVE, dismissValue: 'dismissed' })
  await settle()

  leave('Remove?')
  await settle()
  expect(answers).toEqual(['dismissed'])
  expect(screen.queryByText('Remove?')).toBeNull()
  expect(screen.getByText('content')).toBeTruthy()

  leave('content')
  await settle()
  expect(screen.queryByText('content')).toBeNull()
  // Each layer has taken its listener away again; one left over would swallow the next press.
  expect(backHandlers.size).toBe(0)
})

test('a question that must be answered stays until a button is pressed', async () => {
  open()
  const answers = askUser(REMOVE)
  await settle()
  // Were this press taken as an answer, the promise would be settled already and "yes" could no
  // longer arrive.
  pressBack()
  await settle()
  fireEvent.press(screen.getByText('Remove'))
  await settle()
  expect(answers).toEqual(['yes'])
  expect(screen.queryByText('Remove?')).toBeNull()
})

// The question opens while both sheets are away. They register again on return, but with the place
// they took when first opened, and so lie beneath it.
test('layers wait while another page is in front, and come back in their order', async () => {
  const outer = createRef<SheetReference>()
  const inner = createRef<SheetReference>()
  const draw = (isInSight: boolean) => (
    <OverlayHost>
      <InSight value={isInSight}>
        <SheetModal reference={outer}>
          <Text>outer</Text>
          <SheetModal reference={inner}>
            <Text>inner</Text>
          </SheetModal>
        </SheetModal>
      </InSight>
    </OverlayHost>
  )
  const { rerender } = render(draw(true))
  for (const sheet of [outer, inner]) {
    act(() => sheet.current?.open())
    await settle()
  }
  rerender(draw(false))
  // The back button is for the other page.
  expect(backHandlers.size).toBe(0)
  const answers = askUser({ ...REMOVE, dismissValue: 'dismissed' })
  await settle()
  rerender(draw(true))

  const left = () => ['outer', 'inner', 'Remove?'].filter((text) => screen.queryByText(text))
  // One press for each layer: first the question goes, then the inner sheet, then the outer.
  for (const expected of [['outer', 'inner'], ['outer'], []]) {
    pressBack()
    await settle()
    expect(left()).toEqual(expected)
  }
  expect(answers).toEqual(['dismissed'])
})

test('a question that can’t be drawn is closed without an answer', async () => {
  const logged = jest.spyOn(console, 'error').mockImplementation()
  open()
  // React can't draw a plain object as text, so the dialog throws while it is drawn. The asker's
  // promise must resolve all the same.
  const answers = askUser({ ...REMOVE, message: { of: 'the server' } as unknown as string })
  await settle()
  fireEvent.press(screen.getByText('Close'))
  await settle()
  expect(answers).toEqual([''])
  logged.mockRestore()
})

// The parent holds `isOpen`, so saving doesn't close the prompt: the back button still reaches it
// afterwards, and it goes only when drawn with `false`.
test('a prompt is saved from its last field alone, and the back button cancels it', async () => {
  const answers: string[] = []
  const draw = (isOpen: boolean) => (
    <OverlayHost>
      <PromptDialog
        isOpen={isOpen}
        title="Add item"
        fields={[{ label: 'Name' }, { label: 'Amount' }]}
        onCancel={() => answers.push('cancelled')}
        onSave={() => answers.push('saved')}
      />
    </OverlayHost>
  )
  const { rerender } = render(draw(true))
  await settle()
  fireEvent(screen.getByLabelText('Name'), 'submitEditing')
  expect(answers).toEqual([])
  fireEvent(screen.getByLabelText('Amount'), 'submitEditing')
  pressBack()
  expect(answers).toEqual(['saved', 'cancelled'])
  rerender(draw(false))
  await settle()
  expect(screen.queryByText('Add item')).toBeNull()
})

test('toasts keep to their number of lines and leave nothing behind', async () => {
  jest.spyOn(PixelRatio, 'getFontScale').mockReturnValue(1)
  open()
  act(() => showToast({ type: 'error', text1: 'Not saved', text2: 'Why', text2Props: { numberOfLines: 4 } }))
  await settle()
  expect(screen.getByText('Not saved').props.numberOfLines).toBe(5)
  expect(screen.getByText('Why').props.numberOfLines).toBe(4)
  // Nobody touches the toast; time alone has to remove it.
  await act(() => jest.advanceTimersByTimeAsync(6000))
  expect(screen.queryByRole('alert')).toBeNull()
})

test('what a toast says of a change goes when that is tried again', async () => {
  open()
  act(() => showToast({ type: 'error', text1: 'Not booked', about: 'book' }))
  await settle()
  // Another subject leaves the toast alone. The matching one below takes it away at once, with no
  // time passing.
  act(() => withdrawToast('save'))
  expect(screen.getByText('Not booked')).toBeTruthy()
  act(() => withdrawToast('book'))
  expect(screen.queryByText('Not booked')).toBeNull()
})
