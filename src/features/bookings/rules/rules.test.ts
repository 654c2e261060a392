/*
 * Checks the booking rules as pure functions: small records go in, and flags, labels, hours,
 * colours or calendar entries are compared with literal values. Statuses and user types are mostly
 * written as bare numbers, so that a changed constant shows up as a failing case. STATES and
 * GROUPS put several rules under short names, and a case lists the names of those that hold. The
 * fixtures further down build on each other by spreading, and the tables read them while the
 * module loads, so they have to stand above the tables that use them.
 */
import type { Booking } from '@/api/bookings'
import { CANCELLED } from '@/api/constants/bookings'
import * as rules from './index'

/** Records in tests hold what the rule at hand reads. */
const booking = (fields: object) => fields as Partial<Booking>

const feedback = (from: number, to: number) => ({ review_from_type: from, review_to_type: to })
/**
 * Types are 2 for the customer and 3 for the talent. The rules look for an exact pair, so 3 to 2
 * counts as the talent's word on the customer and says nothing of the other direction.
 */
const toCustomer = feedback(3, 2)
const toTalent = feedback(2, 3)

/**
 * The order of these keys matters: the names that hold are joined in this order, so the strings in
 * the table must follow it.
 */
const STATES = {
  active: rules.isBookingActive,
  cancellable: rules.isBookingCancellable,
  editable: rules.isBookingEditable,
  completed: rules.isBookingCompleted,
  groupActive: rules.isGroupBookingActive,
}

// Statuses that no rule here claims give an empty string. So do a missing status, which hasStatus
// refuses before it looks, and the text '1', since `includes` compares without converting.
test.each<[status: unknown, states: string]>([
  [1, 'active cancellable editable groupActive'],
  [2, 'active cancellable groupActive'],
  [3, 'active'],
  [4, 'completed'],
  [7, 'active groupActive'],
  [9, 'active'],
  ...[5, 6, 8, 10, 11, 12, undefined, '1'].map((status): [unknown, string] => [status, '']),
])('status %s: %s', (status_id, expected) => {
  // Inside this callback `test` is the rule out of the pair, not the runner's function.
  const states = Object.entries(STATES).filter(([, test]) => test(booking({ status_id })))
  expect(states.map(([name]) => name).join(' ')).toBe(expected)
})

const GROUPS = {
  root: rules.isGroupBookingRoot,
  child: rules.isGroupBookingChild,
  single: rules.isNonGroupRootBooking,
  complete: rules.hasAllBookingsCreated,
}

// The flag `is_group_child` decides before the group id does: with both, a booking is a child and
// no root, and with the flag alone it is still a child and not single. Whether all bookings exist
// may be told by the record or by its group; either is enough.
test.each([
  [{}, 'single'],
  [{ booking_group_id: 4 }, 'root'],
  [{ booking_group_id: 4, is_group_child: true }, 'child'],
  [{ is_group_child: true }, 'child'],
  [{ booking_group_id: 4, all_bookings_created: true }, 'root complete'],
  [{ booking_group_id: 4, booking_group: { all_bookings_created: true } }, 'root complete'],
  [{ booking_group_id: 4, booking_group: { all_bookings_created: false } }, 'root'],
])('%j in its group: %s', (fields, expected) => {
  const places = Object.entries(GROUPS).filter(([, test]) => test(booking(fields)))
  expect(places.map(([name]) => name).join(' ')).toBe(expected)
})

test.each([
  ['a group', {}, ['Anna', 'Ben']],
  ['one of its days', { is_group_child: true }, ['Anna']],
])('who has %s', (_, fields, names) => {
  const day = (name: string, status_id = 2) => ({ status_id, assigned_booking_talents: [{ talent: { name } }] })
  const bookings = [day('Anna'), day('Ben'), day('Cleo', 5)]
  const shown = booking({ ...day('Anna'), booking_group_id: 4, booking_group: { bookings }, ...fields })
  expect(rules.talentsOf(shown).map(({ talent }) => talent?.name)).toEqual(names)
})

test('departments', () => {
  // Two departments have a hand in this one: 1 owns it, 2 booked for it. Managing either makes an
  // admin, while being the active department's booking depends on 1 alone, and stops once a
  // middleman created it.
  const handled = booking({ department_id: 1, middleman_department_id: 2 })
  expect(rules.isBookingDepartmentAdmin(handled, [2])).toBe(true)
  expect(rules.isBookingDepartmentAdmin(handled, [3])).toBe(false)
  expect(rules.isBookingDepartmentAdmin(handled)).toBe(false)
  expect(rules.isActiveDepartmentBooking(handled, 1)).toBe(true)
  expect(rules.isActiveDepartmentBooking({ ...handled, is_created_by_middleman: true }, 1)).toBe(false)
  // Two undefined ids are equal to JavaScript, but isSameId wants a number first, so no booking
  // and no department don't match.
  expect(rules.isActiveDepartmentBooking(undefined, undefined)).toBe(false)
})

const [CUSTOMER, TALENT, SUPPLIER] = [2, 3, 4]
const COMPLETED = { status_id: 4 }

// Customers and talents are done once their own rating is in, whatever they received. A supplier
// is asked while any direction is open: with 2 to 3 given, 3 to 2 is still missing, hence true.
// With both given it is false, unless an assignment names a supplier's department, which opens a
// third direction, 2 to 4. One rating from type 4 ends it for suppliers whatever its receiver, so
// the 0 there is never read.
test.each([
  ['customer', CUSTOMER, COMPLETED, true],
  ['customer who rated', CUSTOMER, { ...COMPLETED, feedbacks: [toTalent] }, false],
  ['customer who was rated', CUSTOMER, { ...COMPLETED, feedbacks: [toCustomer] }, true],
  ['customer of a supplied talent, rated', CUSTOMER, { ...COMPLETED, feedbacks: [toTalent], ...supplied() }, false],
  ['talent', TALENT, COMPLETED, true],
  ['talent who rated', TALENT, { ...COMPLETED, feedbacks: [toCustomer] }, false],
  ['talent who was rated', TALENT, { ...COMPLETED, feedbacks: [toTalent] }, true],
  ['supplier while one side is missing', SUPPLIER, { ...COMPLETED, feedbacks: [toTalent] }, true],
  ['supplier, both sides given', SUPPLIER, { ...COMPLETED, feedbacks: [toTalent, toCustomer] }, false],
  ['supplier who sent the talent', SUPPLIER, { ...COMPLETED, feedbacks: [toTalent, toCustomer], ...supplied() }, true],
  ['supplier who rated, or whose colleague did', SUPPLIER, { ...COMPLETED, feedbacks: [feedback(4, 0)] }, false],
  ['customer of a running booking', CUSTOMER, { status_id: 3 }, false],
])('feedback is asked of a %s: %#', (_, role, fields, expected) => {
  expect(rules.isFeedbackDue(booking(fields), role)).toBe(expected)
})

/**
 * Has to remain a function declaration: the table above calls it while the module loads, which
 * works only because declarations are hoisted.
 */
function supplied() {
  return { assigned_booking_talents: [{ talent_id: 8, external_department: { id: 5 } }] }
}

test.each([
  ['talent', { isTalent: true }, 'customer'],
  ['customer', {}, 'talent'],
  ['supplier, whose button names the author', { isSupplier: true }, 'author'],
  ['supplier who made the booking', { isSupplier: true, isBookingAuthor: true }, 'talent'],
])('who is rated by a %s', (_, viewer, expected) => {
  const [customer, talent, author] = [101, 102, 103]
  const booking = {
    customer_id: customer,
    created_by_id: author,
    assigned_booking_talents: [{ id: 1, talent_id: talent }],
  }
  const rated = rules.ratedUsers(booking as Booking, {
    isSupplier: false,
    isTalent: false,
    isBookingAuthor: false,
    ...viewer,
  })
  expect(rated.map(({ id }) => id)).toEqual([{ customer, talent, author }[expected]])
})

test('whoever worked in a series is rated for a day of theirs', () => {
  const days = [7, 8, 8, 9].map((talent_id, index) => ({
    id: 20 + index,
    status_id: index < 3 ? 4 : 2,
    assigned_booking_talents: [{ talent_id }],
  }))
  const series = booking({ ...days[0], booking_group_id: 4, booking_group: { bookings: days } })
  const rated = rules.ratedUsers(series, { isSupplier: false, isTalent: false, isBookingAuthor: true })
  expect(rated.map(({ id, booking_id }) => [id, booking_id])).toEqual([
    [7, 20],
    [8, 21],
  ])
})

// The line runs between 2 and 3 stars. A phrase is refused only if it is on the list of the
// opposite mood, so one that is on neither list fits any number of stars.
test('a phrase goes with its stars', () => {
  expect(rules.phrasesFor(3)).toContain('Professional')
  expect(rules.phrasesFor(2)).toContain('Rude to people')
  expect(rules.isPhraseFitting('Professional', 2)).toBe(false)
  expect(rules.isPhraseFitting('Rude to people', 3)).toBe(false)
  expect(rules.isPhraseFitting('Rude to people', 1)).toBe(true)
  expect(rules.isPhraseFitting("A board's own reason", 5)).toBe(true)
})

const slot = (id: number, from: string, to: string) => ({
  id,
  start_date: `2024-03-05 ${from}:00`,
  end_date: `2024-03-05 ${to}:00`,
})

test('timeslots become calendar entries', () => {
  const timeslots = [slot(1, '08:00', '12:00'), slot(2, '12:00', '16:00'), slot(3, '16:00', '20:00')]
  const taken = { id: 3, talent: { name: 'Åsa Ek' }, external_department: { name: 'Norrbemanning' } }
  const events = rules.getBookingTimeslotsFn(booking({ timeslots, assigned_timeslots: [taken] }))
  // The order is that of sortTimeslots, not of the clock: slot 2 starts the moment slot 1 ends and
  // is expected after slot 3. This is why the taken slot 3 is `events[1]` below.
  expect(events.map(({ id }) => id)).toEqual([1, 3, 2])
  // The record's times carry no zone. 08:00 is expected to be 07:00 UTC, an hour ahead of UTC on
  // this winter date.
  expect(events[0]).toMatchObject({ color: '#EEEEEE', is_assigned: false, start: new Date('2024-03-05T07:00:00Z') })
  expect(events[1]).toMatchObject({
    color: '#A6D5BA',
    is_filled: true,
    filled_by: { talent: 'Åsa Ek', supplier: 'Norrbemanning' },
  })
  // With no timeslots sortTimeslots gets undefined as its first entry, and an empty list has to
  // come back.
  expect(rules.getBookingTimeslotsFn(undefined)).toEqual([])
})

/**
 * The one setup that can count as having gone to nobody else: a single pool in the order, a single
 * talent in it. It also takes an assignment, here in the singular field, which assignmentsOf turns
 * into a list.
 */
const alone = { pools_config: { order: ['internal_pool'] }, internal_pool: { talents: [7] } }
const assigned = { assigned_booking_talent: { talent_id: 7 } }

// Without an internal pool the answer is true at once, even where an external pool names
// suppliers. Past that point each condition can fail by itself: nobody assigned, two talents, or a
// second pool in the order.
test.each([
  [{}, true],
  [{ batches_settings: {} }, true],
  [{ batches_settings: { external_pool: { suppliers: [1] } } }, true],
  [{ batches_settings: alone, ...assigned }, true],
  [{ batches_settings: alone }, false],
  [{ batches_settings: { ...alone, internal_pool: { talents: [7, 8] } }, ...assigned }, false],
  [{ batches_settings: { ...alone, pools_config: { order: ['internal_pool', 12] } }, ...assigned }, false],
])('%j went to nobody else: %s', (fields, expected) => {
  expect(rules.hasNoBatches(booking(fields))).toBe(expected)
})

test.each([
  [1, '#fff5e4cc'],
  [8, ''],
  ['1', ''],
])('colour of status %j', (status, color) => {
  expect(rules.getBookingStatusColorByStatusID(status)).toBe(color)
})

const day = { start_date: '2024-03-05 08:00:00', end_date: '2024-03-05 16:30:00' }
const single = { ...day, is_single_timeslot: true }
/**
 * Each shift lasts 8 hours by the clock but counts 435 minutes. That gives 16 hours from the dates
 * and 2 × 435 / 60 = 14.5 from the minutes, so a case shows which source was used.
 */
const nights = {
  ...single,
  end_date: '2024-03-07 06:00:00',
  timeslots: [
    { start_date: '2024-03-05 22:00:00', end_date: '2024-03-06 06:00:00', timeslot_in_minutes: 435 },
    { start_date: '2024-03-06 22:00:00', end_date: '2024-03-07 06:00:00', timeslot_in_minutes: 435 },
  ],
}

/**
 * The days last 8.5 and 4.5 hours, 13 together; rounding each before adding would give 14. The
 * cancelled day must not count.
 */
const series = {
  ...day,
  booking_group_id: 4,
  booking_group: {
    bookings: [
      day,
      { start_date: '2024-03-06 12:00:00', end_date: '2024-03-06 16:30:00' },
      { ...day, start_date: '2024-03-07 06:00:00', status_id: CANCELLED },
    ],
  },
}

// Single timeslots give text in whole hours, so 8.5 becomes '9 hrs' and 45 minutes '1 hr'.
// Marketplace bookings give a plain number from the minutes, (240 + 210) / 60 = 7.5, which may be
// negative. A booking that is neither gives null, not 0.
test.each([
  [single, '9 hrs'],
  [{ ...single, end_date: '2024-03-05 08:45:00' }, '1 hr'],
  [{ ...single, end_date: '2024-03-05 16:00:00' }, '8 hrs'],
  [nights, '16 hrs'],
  [{ ...series, is_single_timeslot: true }, '13 hrs'],
  [{ ...nights, accepts_proposals: true }, 14.5],
  [{ ...single, end_date: '' }, 0],
  [{ accepts_proposals: true, timeslots: [{ timeslot_in_minutes: 240 }, { timeslot_in_minutes: 210 }] }, 7.5],
  [{ accepts_proposals: true, timeslots: [{}] }, 0],
  [{ accepts_proposals: true, timeslots: [{ timeslot_in_minutes: -120 }] }, -2],
  [{ accepts_proposals: true }, 0],
  [day, null],
  [undefined, null],
])('working time of %j', (fields, expected) => {
  expect(rules.getBookingWorkingTime(fields && booking(fields))).toBe(expected)
})

test.each([
  ['a booking', day, '08:00 - 16:30'],
  ['several nights', nights, '22:00 - 06:00'],
  ['a series', series, '08:00 - 16:30, 12:00 - 16:30'],
  ['a day of it', { ...series, is_group_child: true }, '08:00 - 16:30'],
])('the hours of %s', (_, fields, expected) => {
  expect(rules.getBookingTimes(booking(fields))).toBe(expected)
})

test('a group shows the dates of all its bookings, one of them its own', () => {
  const group = booking({
    ...day,
    booking_group_id: 4,
    first_start_date: '2024-03-01 09:00:00',
    last_end_date: '2024-04-30 17:00:00',
  })
  expect([rules.getBookingStartDate(group), rules.getBookingEndDate(group)]).toEqual(['Mar 01,2024', 'Apr 30,2024'])
  expect([rules.getBookingStartDate(group, true), rules.getBookingEndDate(group, true)]).toEqual([
    'Mar 05,2024',
    'Mar 05,2024',
  ])
  // Times come from the booking itself even for a group: 08:00 and 16:30, not the 09:00 and 17:00
  // of the group's outer dates.
  expect([rules.getBookingStartTime(group), rules.getBookingEndTime(group)]).toEqual(['08:00', '16:30'])
  expect(rules.getBookingStartDate(undefined)).toBe('')
})

const urgent = { is_urgent: true }
const repeating = { is_repeat_timeslot: true }
const marketplace = { accepts_proposals: true }

// Precedence differs between the two kinds. Repeating beats urgent on a normal booking, while on
// the marketplace urgent wins over repeating and a group alone changes nothing.
test.each([
  [undefined, 'booking_normal'],
  [urgent, 'booking_normal_urgent'],
  [{ ...urgent, ...repeating }, 'booking_normal_group'],
  [{ booking_group: { id: 4 } }, 'booking_normal_group'],
  [marketplace, 'booking_marketplace'],
  [{ ...marketplace, booking_group: { id: 4 } }, 'booking_marketplace'],
  [{ ...marketplace, ...repeating }, 'booking_marketplace_repeat'],
  [{ ...marketplace, ...repeating, ...urgent }, 'marketplace_urgent'],
])('type of %j', (fields, expected) => {
  expect(rules.bookingTypeKey(fields && booking(fields))).toBe(`brv_label_${expected}`)
})
