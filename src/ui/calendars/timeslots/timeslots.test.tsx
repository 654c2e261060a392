/*
 * Checks single rows before and after a press, then the whole info of a timeslot. In the first
 * table null means that there is no row, and the two texts tell whether pressing opened the value.
 * The second table compares the texts shown, without their labels.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { Text } from 'react-native'
import { BookingTimeslotInfo } from './BookingTimeslotInfo'
import { Item } from './Item'
import type { Timeslot } from './timeslotDetail'

/**
 * One character over the length at which values are cut; `LONG.slice(1)` has exactly 40 and stays
 * whole.
 */
const LONG = 'x'.repeat(41)
const CUT = `${'x'.repeat(40)}....Read more`
const fixed = <Text>fixed</Text>

// A cut value opens when its row is pressable and stays cut otherwise. The last two rows differ in
// the value alone: an empty text gives way to `renderValue`, null removes the row.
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
  // A missing row is recognised by its label, because there is no value to look for.
  const isShown = (text: string | null) =>
    text === null ? !screen.queryByText('Label') : Boolean(screen.queryByText(text))
  expect(isShown(before)).toBe(true)
  if (before) fireEvent.press(screen.getByText(before))
  expect(isShown(afterPress)).toBe(true)
})

const SHIFT: Timeslot = { startTime: '2024-05-17 08:00', endTime: '2024-05-17 16:30', is_assigned: true }

// The status 0 of the open timeslot counts as none; 5 is shown as cancelled although the shift is
// assigned.
test.each<[string, Timeslot | undefined, number | undefined, string[]]>([
  ['none', undefined, undefined, ['Pending']],
  ['open', { ...SHIFT, is_assigned: false }, 0, ['Pending', '08:00 - 16:30']],
  ['filled by a talent', { ...SHIFT, filled_by: { talent: 'Anna' } }, undefined, ['Assigned', '08:00 - 16:30', 'Anna']],
  ['of a known status', SHIFT, 5, ['Cancelled', '08:00 - 16:30']],
])('what is said of a timeslot: %s', (_, timeslot, status, expected) => {
  render(<BookingTimeslotInfo timeslot={timeslot} status={status} />)
  const labels = /^(Status|Time|Talent name|Supplier)$/
  const texts = screen.getAllByText(/./).map(({ props }) => [props.children].flat().join(''))
  expect(texts.filter((text) => !labels.test(text))).toEqual(expected)
})
