/*
 * Checks how the lists behave when rows change between two events: a size told late, a step by
 * screen reader, a tap or a held press on rows that have moved. Most tests draw a list, change its
 * data and then send the event that comes too late. Measuring is mocked so that rows appear at
 * all, and fake timers stand in for the time between taps.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'
import { Touchable } from '../controls/Touchable'
import { DragHandle } from './DragHandle'
import { LongList } from './LongList'
import { SortableList } from './SortableList'

// Jest lays nothing out, and a list without a size draws no rows.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({ x: 0, y: 0, width: 390, height: 844 }),
  measureFirstChildLayout: () => ({ x: 0, y: 0, width: 390, height: 844 }),
  measureItemLayout: () => ({ x: 0, y: 0, width: 390, height: 50 }),
}))

// Keeps Ben's layout handler from before the list shrinks and calls it afterwards. There is no
// expectation at the end: the test fails if that call throws.
test('a list may get shorter before the size of its last row is told', () => {
  const draw = (names: string[]) => <LongList data={names} renderItem={({ item }) => <Text>{item}</Text>} />
  const { rerender } = render(draw(['Ann', 'Ben']))
  let cell = screen.getByText('Ben').parent
  while (cell && !cell.props.onLayout) cell = cell.parent
  const tellSize: (event: object) => void = cell?.props.onLayout

  rerender(draw(['Ann']))
  expect(screen.queryByText('Ben')).toBeNull()
  tellSize({ nativeEvent: { layout: { x: 0, y: 50, width: 390, height: 70 } } })
})

test('a screen reader moves rows up and down, as far as they go', () => {
  function Queue() {
    const [names, setNames] = useState(['Ann', 'Ben', 'Cy', 'Nobody'])
    return (
      <SortableList
        data={names}
        onDragEnd={setNames}
        canDrag={(name) => name !== 'Nobody'}
        keyExtractor={(name) => name}
        renderItem={({ item }) => <DragHandle name={item} />}
      />
    )
  }
  render(<Queue />)
  const handleOf = (name: string) => screen.getByLabelText(`Place of ${name}`).props
  const move = (name: string, actionName: string) =>
    fireEvent(screen.getByLabelText(`Place of ${name}`), 'accessibilityAction', { nativeEvent: { actionName } })
  // Ann is first and can only go down. Nobody can't be dragged, has no steps and so gets no
  // labelled handle.
  expect(handleOf('Ann').accessibilityActions).toEqual([{ name: 'down', label: 'Move down' }])
  expect(screen.queryByLabelText('Place of Nobody')).toBeNull()
  move('Cy', 'up')
  move('Ann', 'down')
  // Cy going up gives Ann, Cy, Ben; Ann going down then gives Cy, Ann, Ben. Nobody keeps the last
  // place and still counts, hence "of 4".
  expect(['Ann', 'Cy', 'Ben'].map((name) => handleOf(name).accessibilityValue.text)).toEqual([
    '2 of 4',
    '1 of 4',
    '3 of 4',
  ])
})

/**
 * The touch is sent before the press because the list notes touches through `onTouchStart`, which
 * `fireEvent.press` alone wouldn't trigger.
 */
function tap(name: string) {
  const row = screen.getByLabelText(name)
  fireEvent(row, 'touchStart')
  fireEvent.press(row)
}

test.each([
  ['one tap decides', true, 1],
  ['a tap only opens', false, 2],
])('where %s, a row that others have moved up counts so many of two quick taps', (_, isBinding, counted) => {
  jest.useFakeTimers()
  const onPress = jest.fn()
  const draw = (names: string[]) => (
    <LongList
      isBinding={isBinding}
      data={names}
      keyExtractor={(name) => name}
      renderItem={({ item }) => <Touchable accessibilityLabel={item} onPress={onPress} />}
    />
  )
  const { rerender } = render(draw(['Ann', 'Ben']))
  // Ann's leaving moves Ben from the second place to the first. Of the two taps that follow, 650
  // ms apart, a binding list lets one through and any other list both.
  rerender(draw(['Ben']))
  tap('Ben')
  act(() => jest.advanceTimersByTime(650))
  tap('Ben')
  expect(onPress).toHaveBeenCalledTimes(counted)
  jest.useRealTimers()
})

test('where one tap decides, a row that leaves beneath a finger hands its press to no other one', () => {
  const onPress = jest.fn()
  const draw = (ids: number[]) => (
    <LongList
      isBinding
      data={ids}
      keyExtractor={String}
      renderItem={({ item }) => <Touchable accessibilityLabel={`Accept ${item}`} onPress={onPress} />}
    />
  )
  // Rows 50 high in a window of 844 leave about 17 in sight, so with 100 there are more below to
  // move up when the first one goes.
  const ids = Array.from({ length: 100 }, (_, index) => index)
  const { rerender } = render(draw(ids))
  const held = screen.getByLabelText('Accept 0')
  const touch = {
    nativeEvent: { pageX: 9, pageY: 9 },
    currentTarget: { measure: () => {} },
    persist: () => {},
    dispatchConfig: {},
  }
  fireEvent(held, 'responderGrant', touch)
  rerender(draw(ids.slice(1)))
  // The release goes to the element that was held, though its row is gone. All rows share
  // `onPress`, so a press passed on to a neighbour would be caught as well.
  fireEvent(held, 'responderRelease', touch)
  expect(onPress).not.toHaveBeenCalled()
})

test('who goes on tapping presses none of the rows that move up, until they pause', () => {
  jest.useFakeTimers()
  const pressed: string[] = []
  function Requests() {
    const [names, setNames] = useState(['Ann', 'Ben', 'Cy'])
    const answer = (name: string) => {
      pressed.push(name)
      setNames(names.filter((other) => other !== name))
    }
    return (
      <LongList
        data={names}
        keyExtractor={(name) => name}
        renderItem={({ item }) => <Touchable accessibilityLabel={item} onPress={() => answer(item)} />}
      />
    )
  }
  render(<Requests />)
  tap('Ann')
  // Four taps at 650 ms reach 2600 ms after Ann's, well beyond the 1000 ms that suffice below. Ben
  // still isn't pressed, so the wait must run from the latest touch and not from the moment the
  // rows moved.
  for (let count = 0; count < 4; count += 1) {
    act(() => jest.advanceTimersByTime(650))
    tap('Ben')
  }
  expect(pressed).toEqual(['Ann'])
  act(() => jest.advanceTimersByTime(1000))
  tap('Ben')
  expect(pressed).toEqual(['Ann', 'Ben'])
  jest.useRealTimers()
})
