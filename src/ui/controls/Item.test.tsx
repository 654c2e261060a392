/*
 * Runs `Item` through a table of props, checking what is shown at first and again after a press on
 * it. Together the rows fix where a value is cut, when a press opens it, and which values leave no
 * row.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { Text } from 'react-native'
import { Item } from './Item'

/**
 * One character over the limit: `LONG.slice(1)` has exactly 40 and must stay whole.
 */
const LONG = 'x'.repeat(41)
const CUT = `${'x'.repeat(40)}....Read more`
const fixed = <Text>fixed</Text>

test.each<[ComponentProps<typeof Item>, before: string | null, afterPress: string | null]>([
  [{ value: LONG.slice(1), isPressable: true }, LONG.slice(1), LONG.slice(1)],
  [{ value: LONG, isPressable: true }, CUT, LONG],
  [{ value: LONG }, CUT, CUT],
  [{ value: LONG, readMore: false, isPressable: true }, LONG, LONG],
  [{ value: 0 }, '0', '0'],
  [{ value: '' }, null, null],
  [{ value: '', renderValue: fixed }, 'fixed', 'fixed'],
  [{ value: null, renderValue: fixed }, null, null],
])('the row of %j', (props, before, afterPress) => {
  render(<Item label="Label" {...props} />)
  // A `null` expectation means that the whole row is missing, so the label is looked for instead
  // of a value.
  const isShown = (text: string | null) =>
    text === null ? !screen.queryByText('Label') : Boolean(screen.queryByText(text))
  expect(isShown(before)).toBe(true)
  if (before) fireEvent.press(screen.getByText(before))
  expect(isShown(afterPress)).toBe(true)
})
