/*
 * Checks the board's rules over one fixed week: on which days and at which hours shifts and leave
 * stand, which rows exist and what stands in them, and how a kind of booking is named. Shifts are
 * mostly made by calendarEntries from partial bookings, so these tests depend on that function as
 * well. The small builders fill in or cast away what a case doesn't need.
 */
import type { AssignedTalent, Booking, Timeslot } from '@/api/bookings'
import type { HolidayRequest } from '@/api/holidays'
import type { Talent } from '@/api/users'
import { calendarEntries } from '@/features/bookings'
import { boardRows, eventsOf, extractEventFromDate, typeKey } from './rules'

/**
 * Monday to Sunday. Days outside it can't show up in the results, even where an event reaches
 * beyond.
 */
const WEEK = ['03', '04', '05', '06', '07', '08', '09'].map((day) => `2025-03-${day}`)

/**
 * Status 2 is the default, and it keeps open shifts out of the unassigned row; the cases that
 * expect them there set 1.
 */
const booking = (id: number, known: Partial<Booking>) =>
  ({ id, status_id: 2, start_date: '2025-03-03 08:00:00', end_date: '2025-03-03 16:00:00', ...known }) as Booking

const leave = (id: number, known: Partial<HolidayRequest>) => ({ id, ...known }) as HolidayRequest

/**
 * Gives the days of the week that have at least one event, as numbers: '2025-03-04' is cut to '04'
 * and becomes 4.
 */
const daysOf = (row: Parameters<typeof eventsOf>[0]) => {
  const events = eventsOf(row)
  return WEEK.filter((day) => extractEventFromDate(events, day).length).map((day) => Number(day.slice(8)))
}

// The last two columns differ for one case only. Over two nights from 22:00 to 06:00, a shift is
// split by day and also stands on the 5th, while leave counts as daily hours: two days from the
// 3rd, so 3 + 2 - 1 = 4 is its last.
test.each([
  ['a shift', '03 08:00', '03 16:00', [3], [3]],
  ['past midnight', '03 22:00', '04 06:00', [3], [3]],
  ['two nights', '03 22:00', '05 06:00', [3, 4, 5], [3, 4]],
  ['until midnight', '03 16:00', '04 00:00', [3], [3]],
  ['a whole day', '03 08:00', '04 08:00', [3], [3]],
  ['longer than a day', '03 08:00', '05 17:00', [3, 4, 5], [3, 4, 5]],
  ['from the week before into the next', '01 08:00', '10 17:00', [3, 4, 5, 6, 7, 8, 9], [3, 4, 5, 6, 7, 8, 9]],
])('on which days a booking or leave stands: %s', (_, from, to, asBooking, asLeave) => {
  const [start, end] = [`2025-03-${from}:00`, `2025-03-${to}:00`]
  const shifts = calendarEntries(booking(1, { start_date: start, end_date: end }))
  expect(daysOf({ shifts, holidays: [] })).toEqual(asBooking)
  const holidays = [leave(1, { request_from_date: start, request_to_date: end })]
  expect(daysOf({ shifts: [], holidays })).toEqual(asLeave)
})

test.each([
  ['leave', '23:59'],
  ['shift', '24:00'],
])('a %s from the middle of a day to that of another lasts through those between', (kind, midnight) => {
  // Traced: the first piece stands on the 4th from 14:20, the middle one from the 5th to the 6th,
  // and the last on the 7th until 12:00. Only the closing time of a full day differs between the
  // kinds.
  const [from, to] = ['2025-03-04 14:20:00', '2025-03-07 12:00:00']
  const events = eventsOf({
    shifts: kind === 'shift' ? calendarEntries(booking(1, { start_date: from, end_date: to })) : [],
    holidays: kind === 'leave' ? [leave(1, { request_from_date: from, request_to_date: to })] : [],
  })
  // A day without events joins to an empty text, which is why the days outside the span are
  // expected as ''.
  const times = WEEK.map((day) =>
    extractEventFromDate(events, day)
      .map(({ startTime, endTime }) => `${startTime} - ${endTime}`)
      .join(),
  )
  const whole = `00:00 - ${midnight}`
  expect(times).toEqual(['', `14:20 - ${midnight}`, whole, whole, '00:00 - 12:00', '', ''])
})

test('shifts and leave stand beside their talents', () => {
  const having = (...ids: number[]) =>
    ids.map((talent_id) => ({ talent_id, talent: { id: talent_id, name: `Talent ${talent_id}` } })) as AssignedTalent[]
  // Left without a talent, a timeslot falls into the group of open shifts.
  const shift = (id: number, day: string, talent_id?: number) =>
    ({ id, start_date: `2025-03-${day} 08:00:00`, end_date: `2025-03-${day} 16:00:00`, talent_id }) as Timeslot
  // The fourth lies after the week, so talent 8 gets no row although the booking lists them.
  const shifts = [shift(1, '03', 2), shift(2, '05', 7), shift(3, '06'), shift(4, '12', 8)]
  const rows = boardRows(
    WEEK,
    [{ id: 1, name: 'Anna' } as Talent, { id: 2, name: 'Ben' } as Talent],
    [
      booking(1, { status_id: 1 }),
      booking(2, { assigned_booking_talents: having(2, 1) }),
      booking(3, { status_id: 1, timeslots: shifts, assigned_booking_talents: having(7, 8, 2) }),
      // Nobody else is looked for: what is open stays so.
      booking(4, { timeslots: shifts, assigned_booking_talents: having(7, 8, 2) }),
    ],
    [leave(1, { requester: { id: 1 } as HolidayRequest['requester'] })],
  )
  // Shifts are compared by key: '3-1' is timeslot 1 of booking 3, and a booking without timeslots
  // has its bare id. Booking 2 lists talents 2 and 1 but yields one entry, which goes to 2.
  const found = rows.map(({ name, shifts, holidays }) => [name, shifts.map(({ key }) => key), holidays.length])
  expect(found).toEqual([
    ['Unassigned', ['1', '3-3'], 0],
    ['Anna', [], 1],
    ['Ben', ['2', '3-1', '4-1'], 0],
    // Of another pool; whose shift is in another week has no row.
    ['Talent 7', ['3-2', '4-2'], 0],
  ])
})

// The order of the checks matters: urgent wins over repeated, and a single timeslot outweighs a
// group of two. A group with one booking is still 'normal', as more than one is needed.
test.each([
  [{ is_urgent: true, is_repeat_timeslot: true }, 'urgent'],
  [{ is_repeat_timeslot: true, is_single_timeslot: true }, 'normal_repeat'],
  [{ is_repeat_timeslot: true }, 'normal_group'],
  [{ booking_group: { bookings: [{}, {}] } as Booking['booking_group'] }, 'normal_group'],
  [{ booking_group: { bookings: [{}] } as Booking['booking_group'] }, 'normal'],
  [{ is_single_timeslot: true, booking_group: { bookings: [{}, {}] } as Booking['booking_group'] }, 'normal'],
])('%j is called %s', (known, key) => {
  expect(typeKey(booking(1, known))).toBe(`brv_label_${key}`)
})
