/*
 * Checks how a booking turns into calendar entries, both for the whole booking and for one talent.
 * The helpers build a booking with id 9 from 3 to 7 March, with the given shifts and assignments,
 * and shorten the resulting entries to strings such as "03-07 Anna", which the tables compare.
 */
import type { Booking } from '@/api/bookings'
import { calendarEntries, entriesOfTalent, type CalendarEntry } from './calendarEntries'

const ANNA = { talent_id: 1, talent: { name: 'Anna' } }
const BEN = { talent_id: 2, talent: { name: 'Ben' } }
/**
 * Without a `talent_id` the shift is an open one.
 */
const slot = (id: number, day: string, talent_id?: number) => ({
  id,
  start_date: `2025-03-${day} 08:00:00`,
  end_date: `2025-03-${day} 16:00:00`,
  talent_id,
})

/**
 * `unknown` and the cast let a case leave out shifts or assignments altogether.
 */
const bookingWith = (timeslots: unknown, assigned_booking_talents: unknown) => {
  const times = { start_date: '2025-03-03 08:00:00', end_date: '2025-03-07 16:00:00' }
  return { id: 9, ...times, timeslots, assigned_booking_talents } as Booking
}

const told = (entries: CalendarEntry[]) => {
  // Characters 8 and 9 are the day: "2025-03-05 08:00:00" gives "05".
  const dayOf = (time: string) => time.slice(8, 10)
  return entries.map(({ start_date, end_date, talent }) => {
    return `${dayOf(start_date)}-${dayOf(end_date)} ${talent?.name ?? 'nobody'}`
  })
}

test.each([
  ['its shifts, each with who has it', [slot(1, '03', 1), slot(2, '05', 2)], [BEN, ANNA], ['03-03 Anna', '05-05 Ben']],
  ['what is still open', [slot(1, '03'), slot(2, '05', 2)], [BEN], ['03-03 nobody', '05-05 Ben']],
  ['all of it, where no shift names the talent', [slot(1, '03'), slot(2, '05')], [ANNA], ['03-07 Anna']],
  ['all of it, where the shifts weren’t read', undefined, [BEN, ANNA], ['03-07 Ben']],
  ['all of it, where nobody has it', [], undefined, ['03-07 nobody']],
])('a booking shows %s', (_, timeslots, assigned_booking_talents, shown) => {
  const entries = calendarEntries(bookingWith(timeslots, assigned_booking_talents))
  expect(told(entries)).toEqual(shown)
  // Keys must differ within a booking: two shifts give "9-1" and "9-2", a single entry "9".
  expect(new Set(entries.map(({ key }) => key)).size).toBe(entries.length)
})

// Ben's shift on the 6th comes before the one on the 5th here, so the first case fails if the
// sorting is lost.
test.each([
  [
    'their own shifts',
    [slot(1, '03', 1), slot(2, '06', 2), slot(3, '05', 2), slot(4, '07')],
    ['05-05 Ben', '06-06 Ben'],
  ],
  ['the whole booking, where no shift names them', [slot(1, '03'), slot(2, '05')], ['03-07 Anna']],
])('a talent has %s', (_, timeslots, shown) => {
  expect(told(entriesOfTalent(bookingWith(timeslots, [ANNA, BEN]), 2))).toEqual(shown)
})
