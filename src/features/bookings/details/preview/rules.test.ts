/*
 * Checks where a shift gets its colour and talent from, in three cases: plain shifts, timeslots
 * and the bookings of a group. All three use the same two shifts and expect the same two colours.
 */
import type { AssignedTalent, Booking, Timeslot } from '@/api/bookings'
import { getShiftColor, getShifts, shiftsOfGroup, tellShift } from './rules'

const slot = (id: number, from: string, to: string) =>
  ({ id, start_date: `2026-03-02 ${from}`, end_date: `2026-03-02 ${to}` }) as Timeslot
const SHIFTS = [slot(1, '08:00:00', '12:00:00'), slot(2, '13:00:00', '17:00:00')]

test('the shifts of a booking share colour and talent; its timeslots, and the bookings of a group, have their own', () => {
  const booking = {
    status_id: 2,
    assigned_booking_talent: { talent: { name: 'Anna' } } as AssignedTalent,
    bookings: SHIFTS,
  }
  const [shift] = getShifts(booking)
  if (!shift) throw new Error('There is no shift.')
  // One shift, two bookings: the colour follows the status of the booking that is passed along.
  const colors = [1, 2].map((status_id) => getShiftColor(shift, { status_id }))
  expect(colors).toEqual(['#EEEEEE', '#A6D5BA'])
  expect(tellShift(shift, booking).shift).toMatchObject({ is_assigned: true, filled_by: { talent: 'Anna' } })

  // Only the second timeslot is assigned, so the first stays grey although the booking has status
  // 2.
  const timeslots = getShifts({ ...booking, timeslots: SHIFTS, assigned_timeslots: SHIFTS.slice(1) })
  expect(timeslots.map((each) => getShiftColor(each, booking))).toEqual(['#EEEEEE', '#A6D5BA'])

  // The members get statuses 1 and 2. The booking passed below has status 2, so the grey of the
  // first shows that its own status counts.
  const group = shiftsOfGroup(SHIFTS.map((shift, index) => ({ ...shift, status_id: index + 1 }) as unknown as Booking))
  expect(group.map((each) => getShiftColor(each, booking))).toEqual(['#EEEEEE', '#A6D5BA'])
})
