/*
 * Checks what is left of a shared booking for one talent, one supplier or one pressed shift.
 * `bookingOf` derives a whole record from its shifts, a share is cut from it, and `told` shortens
 * the result to days, names and status, so that a case fits on one line.
 */
import type { AssignedTalent, Booking, Timeslot } from '@/api/bookings'
import { shareOfEntry, shareOfSupplier, shareOfTalent } from './share'

const [ANNA, BEN, CLEO, AGENCY] = [1, 2, 3, 30]
/**
 * The position is the talent's id, so the order must match the ids above.
 */
const NAMES = ['nobody', 'Anna', 'Ben', 'Cleo']
const [PENDING, ASSIGNED, COMPLETED, CANCELLED, EXPIRED] = [1, 2, 4, 5, 6]

const slot = (day: number, talent_id: number | null) =>
  ({
    id: day,
    start_date: `2025-03-0${day} 08:00:00`,
    end_date: `2025-03-0${day} 16:00:00`,
    talent_id,
    external_department: talent_id === CLEO ? { id: AGENCY } : null,
  }) as Timeslot

/** Each shift with who has it. */
function bookingOf(status_id: number, ...timeslots: Timeslot[]) {
  const assigned_timeslots = timeslots.filter(({ talent_id }) => talent_id)
  const assigned_booking_talents = assigned_timeslots.map(
    ({ talent_id }) => ({ talent_id, talent: { name: NAMES[talent_id ?? 0] } }) as AssignedTalent,
  )
  const times = { start_date: timeslots[0]?.start_date, end_date: timeslots.at(-1)?.end_date }
  return {
    id: timeslots[0]?.id,
    status_id,
    ...times,
    timeslots,
    assigned_timeslots,
    assigned_booking_talents,
  } as Booking
}

/**
 * Characters 8 and 9 of the date are the day: "2025-03-04 08:00:00" gives 4.
 */
const dayOf = (time: string) => Number(time.slice(8, 10))
const told = ({ start_date, end_date, status_id, assigned_booking_talents = [] }: Booking) =>
  `${dayOf(start_date)}-${dayOf(end_date)} ${assigned_booking_talents.map(({ talent }) => talent?.name).join()} ${status_id}`

const SHARED = bookingOf(PENDING, slot(3, ANNA), slot(4, BEN), slot(5, CLEO), slot(6, ANNA), slot(7, null))

// Anna's shifts on 3 and 6 span 3-6, and pending turns into assigned (2) for her. Talent 9 has no
// shift: the dates stay 3-7, the names are empty, hence two spaces, and the status becomes expired
// only once the booking no longer looks for anybody. The open shift has a null talent, which
// matches an entry without `talent_id`. Cancelled stays cancelled.
test.each([
  ['a talent', shareOfTalent(SHARED, ANNA), '3-6 Anna,Anna 2'],
  ['a talent with one shift', shareOfTalent(SHARED, BEN), '4-4 Ben 2'],
  ['who applied for the rest of it', shareOfTalent(SHARED, 9), `3-7  ${PENDING}`],
  ['who applied in vain', shareOfTalent({ ...SHARED, status_id: ASSIGNED }, 9), `3-7  ${EXPIRED}`],
  ['who gave it away', shareOfTalent({ ...SHARED, status_id: COMPLETED }, 9), `3-7  ${EXPIRED}`],
  ['a supplier', shareOfSupplier(SHARED, AGENCY), '5-5 Cleo 2'],
  [
    'the supplier that made it',
    shareOfSupplier({ ...SHARED, middleman_department_id: AGENCY }, AGENCY),
    '3-7 Anna,Ben,Cleo,Anna 1',
  ],
  ['whoever presses the open shift', shareOfEntry(SHARED, {}), '7-7  1'],
  ['whoever presses the shift of a talent', shareOfEntry(SHARED, { talent_id: BEN }), '4-4 Ben 2'],
  ['a talent whose shifts were cancelled', shareOfTalent({ ...SHARED, status_id: CANCELLED }, BEN), '4-4 Ben 5'],
])('what a shared booking is to %s', (_, share, expected) => {
  expect(told(share)).toBe(expected)
})

test('of a series a talent has their own days, and its dates are those that weren’t cancelled', () => {
  const days = [
    bookingOf(ASSIGNED, slot(3, ANNA)),
    bookingOf(ASSIGNED, slot(4, BEN)),
    bookingOf(ASSIGNED, slot(5, ANNA)),
    bookingOf(CANCELLED, slot(6, ANNA)),
  ]
  const group = { id: 1, group_id: 1, all_bookings_created: true, bookings: days }
  const share = shareOfTalent({ ...bookingOf(ASSIGNED, slot(3, ANNA)), booking_group: group }, ANNA)
  // Day 6 is cancelled: it stays among Anna's days but doesn't stretch the dates.
  expect([dayOf(share.first_start_date), dayOf(share.last_end_date)]).toEqual([3, 5])
  expect(share.booking_group?.bookings.map(told)).toEqual(['3-3 Anna 2', '5-5 Anna 2', '6-6 Anna 5'])
})
