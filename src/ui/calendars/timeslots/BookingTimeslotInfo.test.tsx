/*
 * Renders the info of a timeslot and compares the texts it shows, in order, without their labels.
 */
import { render, screen } from '@testing-library/react-native'
import { BookingTimeslotInfo } from './BookingTimeslotInfo'
import type { Timeslot } from './timeslotDetail'

const SHIFT: Timeslot = { startTime: '2024-05-17 08:00', endTime: '2024-05-17 16:30', is_assigned: true }

// A status of 0 counts as none, so the timeslot decides; 1 and 5 win over `is_assigned`. A night
// shows bare times, while a shift that ends a day later at 16:30 shows its dates too.
test.each<[string, Timeslot | undefined, number | undefined, string[]]>([
  ['none', undefined, undefined, ['Pending']],
  ['open', { ...SHIFT, is_assigned: false }, 0, ['Pending', '08:00 - 16:30']],
  ['filled by a talent', { ...SHIFT, filled_by: { talent: 'Anna' } }, undefined, ['Assigned', '08:00 - 16:30', 'Anna']],
  ['a night', { ...SHIFT, endTime: '2024-05-18 06:00' }, undefined, ['Assigned', '08:00 - 06:00']],
  ['two days', { ...SHIFT, endTime: '2024-05-18 16:30' }, 1, ['Pending', '17 May 08:00 - 18 May 16:30']],
  ['of a known status', SHIFT, 5, ['Cancelled', '08:00 - 16:30']],
])('what is said of a timeslot: %s', (_, timeslot, status, expected) => {
  render(<BookingTimeslotInfo timeslot={timeslot} status={status} />)
  const labels = /^(Status|Time|Talent name|Supplier)$/
  // Children may be one text or several pieces, so they are flattened and joined before comparing.
  const texts = screen.getAllByText(/./).map(({ props }) => [props.children].flat().join(''))
  expect(texts.filter((text) => !labels.test(text))).toEqual(expected)
})
