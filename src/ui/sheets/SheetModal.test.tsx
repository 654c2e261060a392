/*
 * Drives a sheet through its reference and its buttons under a fake clock, and checks what it
 * reports, who may close it and which opening a late call belongs to. The tests render through
 * `show`, then move the clock past the sheet's pause and movement before they look for the settled
 * result. The reference's own `show` can be read without waiting.
 */
import { act, configure, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'
import { OverlayHost } from '../overlay/OverlayHost'
import { SheetModal, type SheetHolder, type SheetModalProps } from './SheetModal'

jest.useFakeTimers()
// Without a real screen the layers stay inside the app, which is hidden while they are open.
configure({ defaultIncludeHiddenElements: true })

const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds))

function show(props: SheetModalProps = {}) {
  const sheet: SheetHolder = { current: null }
  const seen: string[] = []
  // Later props win, so `update` can replace a single one. Its changes don't add up: each update
  // starts again from the first `props`.
  const draw = (more: SheetModalProps = {}) => (
    <OverlayHost>
      <SheetModal
        reference={sheet}
        onOpen={() => seen.push('opened')}
        onClose={() => seen.push('closed')}
        {...props}
        {...more}
      />
    </OverlayHost>
  )
  const { rerender, unmount } = render(draw())
  const call = (method: 'open' | 'close') => act(() => sheet.current?.[method]())
  return { sheet, seen, unmount, call, update: (more: SheetModalProps) => rerender(draw(more)) }
}

// Without a wait both timers are still pending, yet "open close" reports both turns in order. A
// repeated turn is dropped, so "open open" reports one opening. A lone "close" is reported, as no
// earlier turn equals it.
test.each([
  ['open', ['opened'], true],
  ['open open', ['opened'], true],
  ['close', ['closed'], false],
  ['open close', ['opened', 'closed'], false],
  ['open wait close open', ['opened', 'closed', 'opened'], true],
  ['open wait close wait close', ['opened', 'closed'], false],
])('calls in quick succession: %s', (calls, expected, isOpen) => {
  const { sheet, seen, call } = show({ children: <Text>content</Text> })
  for (const step of calls.split(' ')) {
    if (step === 'wait') pass(1000)
    else call(step as 'open' | 'close')
  }
  // Checked before the clock moves: the reference changes with the call itself, the reports only
  // after the pause.
  expect(sheet.current?.show).toBe(isOpen)
  pass(1000)
  expect(seen).toEqual(expected)
  expect(Boolean(screen.queryByText('content'))).toBe(isOpen)
})

test('closes only when the latest validator agrees, whoever asks', () => {
  const { sheet, call, update } = show({
    validateBeforeClose: true,
    validator: () => false,
    children: <Text>form</Text>,
  })
  call('open')
  pass(1000)
  call('close')
  // The header's button takes another path than the reference, through `leave`, and has to meet
  // the same refusal.
  fireEvent.press(screen.getByLabelText('Close'))
  pass(1000)
  expect(sheet.current?.show).toBe(true)
  expect(screen.getByText('form')).toBeTruthy()

  // The reference is built once, at mounting, so this shows that its `close` still reads the
  // validator of the latest render.
  update({ validator: () => true })
  call('close')
  pass(1000)
  expect(screen.queryByText('form')).toBeNull()
})

test('a form that can’t be drawn is closed without being asked', () => {
  const drawn = jest.spyOn(console, 'error').mockImplementation()
  const Form = () => {
    throw new Error('No form')
  }
  // The validator would refuse every close, so the sheet can only go by the way that skips it,
  // `giveUp`.
  const { seen, call } = show({ validateBeforeClose: true, validator: () => false, children: <Form /> })
  call('open')
  pass(1000)
  fireEvent.press(screen.getByRole('button', { name: 'Close' }))
  pass(1000)
  expect(seen).toEqual(['opened', 'closed'])
  drawn.mockRestore()
})

test('content starts anew at every opening and keeps its last look on its way out', () => {
  let opening = 0
  function Content({ name }: { name: string }) {
    // The initial function runs once per mounting, so the number tells which mounting of the
    // content is on the screen.
    const [number] = useState(() => ++opening)
    return <Text>{`${name} ${number}`}</Text>
  }
  const { call, update } = show({ children: <Content name="Ann" /> })
  call('open')
  pass(1000)
  call('close')
  // Comes while the panel is still leaving: the new name must not show before the next opening.
  update({ children: <Content name="nobody" /> })
  expect(screen.getByText('Ann 1')).toBeTruthy()
  pass(1000)
  call('open')
  pass(1000)
  expect(screen.getByText('nobody 2')).toBeTruthy()
})

test('a late answer closes the opening that asked, not the next one', () => {
  const closings: (() => void)[] = []
  const { sheet, call } = show({
    render(close) {
      closings.push(close)
      return <Text>form</Text>
    },
  })
  call('open')
  pass(1000)
  // This function belongs to opening 1. After the close and open below, the sheet counts 2, so
  // calling it does nothing.
  const closeFirst = closings.at(-1)
  call('close')
  call('open')
  act(() => closeFirst?.())
  expect(sheet.current?.show).toBe(true)
  pass(1000)
  act(() => closings.at(-1)?.())
  expect(sheet.current?.show).toBe(false)
})

test('a confirmed press is taken once, and closes the sheet unless the user did so before', async () => {
  const save = jest.fn()
  const { sheet, call } = show({ showBottomButton: true, confirmOnBottomPress: true, onBottomButtonPress: save })
  // The confirmation awaits promises between its timers, so the clock has to let them settle as it
  // advances.
  const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds))
  const press = () => fireEvent.press(screen.getByRole('button', { name: 'Save' }))

  call('open')
  await wait(900)
  press()
  press()
  await wait(900)
  expect(save).toHaveBeenCalledTimes(1)
  // Only 900 ms have passed since the press, so its close at 1000 ms falls into the second opening
  // and must leave that one alone.
  call('close')
  call('open')
  await wait(900)
  expect(sheet.current?.show).toBe(true)

  press()
  // Just past the 1000 ms for which the check mark stays, and this time the opening is still the
  // one that was pressed.
  await wait(1100)
  expect(save).toHaveBeenCalledTimes(2)
  expect(sheet.current?.show).toBe(false)
})
