/*
 * Checks two results of the review rules: the span a repeated shift is shown with, and the text
 * that tells why a talent can't take changed times.
 */
import type { Booking } from '@/api/bookings'
import { toDate } from '@/api/helpers/time'
import { initialForm } from '../form'
import { refusalText, toShownBooking } from './rules'

test('a repeated shift is booked until the end of the last one', () => {
  // Both are night shifts, so the expected end falls on the morning of 20 May, the day after the
  // last one starts.
  const [first, last] = [
    { start_date: '2027-05-17 22:00:00', end_date: '2027-05-18 06:00:00' },
    { start_date: '2027-05-19 22:00:00', end_date: '2027-05-20 06:00:00' },
  ]
  // The form holds the first shift's times only; the later end can come from nowhere but the
  // bookings.
  const form = { ...initialForm(toDate('2027-05-14')), ...first, is_single_timeslot: true, is_repeat_timeslot: true }
  const bookings = [first, last].map((shift) => ({ ...shift, id: shift.start_date }))
  expect(toShownBooking({ ...form, bookings }, false, undefined)).toMatchObject({
    start_date: first.start_date,
    end_date: last.end_date,
  })
})

test('who can’t take a change is told of with their own day', () => {
  const slot = (day: number, name: string, end = '16') =>
    ({
      id: day,
      start_date: `2027-05-${day} 08:00:00`,
      end_date: `2027-05-${day} ${end}:00:00`,
      talent: { name },
    }) as const
  const stored = { assigned_timeslots: [slot(17, 'Anna'), slot(18, 'Ben'), slot(19, 'Ben')] } as Booking
  // Anna's shift and Ben's second now end at 17 instead of 16, while Ben's first is unchanged. Ids
  // become strings, as the rule compares them with String(id).
  const bookings = [slot(17, 'Anna', '17'), slot(18, 'Ben'), slot(19, 'Ben', '17')].map((shift) => ({
    ...shift,
    id: String(shift.id),
  }))
  const failure = { data: { talent_name: 'Ben' } } as Parameters<typeof refusalText>[0]
  const text = refusalText(failure, { ...initialForm(toDate('2027-05-14')), bookings }, stored, (key) => key)
  // Only Ben's changed day may follow the note: neither his 18 May nor Anna's 17 May is listed.
  expect(text).toMatch(/ 2027-05-19 @ 08:00:00 - 17:00:00$/)
})
