import { toDate } from '@/api/helpers/time'
import { initialForm } from '../form'
import { toShownBooking } from './rules'

test('a repeated shift is booked until the end of the last one', () => {
  const [first, last] = [
    { start_date: '2027-05-17 22:00:00', end_date: '2027-05-18 06:00:00' },
    { start_date: '2027-05-19 22:00:00', end_date: '2027-05-20 06:00:00' },
  ]
  const form = { ...initialForm(toDate('2027-05-14')), ...first, is_single_timeslot: true, is_repeat_timeslot: true }
  const bookings = [first, last].map((shift) => ({ ...shift, id: shift.start_date }))
  expect(toShownBooking({ ...form, bookings }, false, undefined)).toMatchObject({
    start_date: first.start_date,
    end_date: last.end_date,
  })
})
