/*
 * Checks the scheduling rules as plain functions: each gets a form and the moment or day in
 * question, and returns changes, a problem or a yes or no. The current time is always passed in,
 * so the results don't depend on when the tests run. Each case starts from one base form and
 * overrides just the fields it is about.
 */
import type { Booking } from '@/api/bookings'
import { toDate } from '@/api/helpers/time'
import { initialForm, NO_REPETITION, type BookingForm } from '../form'
import * as rules from './rules'

/**
 * The base covers three days, 5 to 7 May, from 08:00 to 16:00. `changes` is spread last, so a case
 * can replace the end as well.
 */
const form = (changes: Partial<BookingForm> = {}): BookingForm => ({
  ...initialForm(toDate('2027-05-05 08:00')),
  end_date: '2027-05-07 16:00:00',
  ...changes,
})

const NIGHT = { start_date: '2027-05-05 22:00:00', end_date: '2027-05-06 06:00:00' }
/**
 * Matches any text, so these cases don't break when a message is reworded.
 */
const PROBLEM = { problem: expect.any(String) }
const ASSIGNED = { status_id: 2, ...NIGHT }

// Pressed at 21:10:30, the seconds are dropped: one hour on gives 22:10, five hours on gives 02:10
// the next day. The date has to roll over with the time.
test('an urgent booking starts within the hour and ends five hours from now', () => {
  const urgent = rules.reschedule(form(), rules.toggleUrgent(form(), true, toDate('2027-05-05 21:10:30')))
  const times = { start_date: '2027-05-05 22:10:00', end_date: '2027-05-06 02:10:00' }
  expect(urgent).toMatchObject({ is_urgent: true, ...times })
})

// The start returns to the current time, 10:00. An urgent start still ahead on that day, 11:00,
// becomes the end; one on the next day or already past is dropped for an end four hours from now,
// 14:00.
test.each([
  ['05 11:00', '11:00'],
  ['06 09:00', '14:00'],
  ['05 09:30', '14:00'],
])('no longer urgent at 10:00, what would have begun on %s ends at %s', (urgentStart, end) => {
  const urgent = form({ is_urgent: true, start_date: `2027-05-${urgentStart}:00` })
  expect(rules.toggleUrgent(urgent, false, toDate('2027-05-05 10:00'))).toEqual({
    is_urgent: false,
    start_date: '2027-05-05 10:00:00',
    end_date: `2027-05-05 ${end}:00`,
  })
})

/**
 * Rows may omit the last element, which then counts as false.
 */
type EndCase = [string, Partial<BookingForm>, string, object, staysNight?: boolean]

// For daily shifts the times of day are compared: 08:00 on 7 May isn't later than the 08:00 start,
// so it would run over midnight. In a series that is a problem instead. Urgent and assigned
// bookings compare whole moments, so 01:00 on the next day is a valid end, while 21:00 before a
// start at 22:00 is not.
test.each<EndCase>([
  ['a later time', {}, '2027-05-07 17:00', { changes: { end_date: '2027-05-07 17:00:00' } }],
  ['the time of the start', {}, '2027-05-07 08:00', { isOverMidnight: true }],
  ['an earlier one of a series', { is_repeat_timeslot: true }, '2027-05-07 07:00', PROBLEM],
  ['an earlier one of one of a series, on three days', { booking_group_id: 9 }, '2027-05-07 07:00', PROBLEM],
  ['another morning of a night', NIGHT, '2027-05-06 07:00', { changes: { end_date: '2027-05-06 07:00:00' } }, true],
  ['after midnight, urgent', { is_urgent: true }, '2027-05-06 01:00', { changes: { end_date: '2027-05-06 01:00:00' } }],
  ['the next morning, assigned', ASSIGNED, '2027-05-06 07:00', { changes: { end_date: '2027-05-06 07:00:00' } }],
  ['before the start, assigned', ASSIGNED, '2027-05-05 21:00', PROBLEM],
])('another end time: %s', (_, changes, end, outcome, ...[staysNight = false]) => {
  expect(rules.changeEndTime(form(changes), toDate(end), staysNight)).toEqual(outcome)
})

// The chosen 06:00 lies before the 08:00 start, so the shift ends on 6 May. From three days the
// first night ends on 6 May too, and a repetition until 7 May stands for the others.
test('a shift over midnight ends on the next day; of several days each becomes a night', () => {
  const night = { is_single_timeslot: true, end_date: '2027-05-06 06:00:00' }
  const oneDay = form({ end_date: '2027-05-05 16:00:00' })
  expect(rules.becomeSingle(oneDay, toDate('2027-05-05 06:00'))).toEqual(night)
  expect(rules.becomeSingle(form(), toDate('2027-05-07 06:00'))).toEqual({
    ...night,
    is_repeat_timeslot: true,
    repeat_options: { ...NO_REPETITION, repeat_until: '2027-05-07' },
  })
})

// An end of 06:00 or 07:00 comes before the 08:00 start within a day, so it is set to 23:59 and
// the last day is kept.
test('daily shifts end within their day', () => {
  const night = form({ is_single_timeslot: true, end_date: '2027-05-06 06:00:00' })
  expect(rules.toggleKind(night, { is_single_timeslot: false }, false).end_date).toBe('2027-05-06 23:59:00')
  const backwards = form({ end_date: '2027-05-05 07:00:00' })
  expect(rules.changeDays(backwards, '2027-06-01', '2027-06-03')).toEqual({
    start_date: '2027-06-01 08:00:00',
    end_date: '2027-06-03 23:59:00',
  })
})

// Just the day of the new date counts: its 10:00 is ignored, the start stays at 22:00, and the
// eight hours reach into 11 May.
test('an assigned booking keeps its length on another day, over midnight too', () => {
  expect(rules.moveTo(form(ASSIGNED), toDate('2027-05-10 10:00'))).toEqual({
    start_date: '2027-05-10 22:00:00',
    end_date: '2027-05-11 06:00:00',
  })
})

// The pattern holds the day as two digits, so a start on the 9th must give '09'.
test('the monthly day follows the start', () => {
  const repeat_options = { ...NO_REPETITION, repeat_frequency: 'monthly' as const, days_pattern: ['05'] }
  const changes = rules.reschedule(form({ repeat_options }), { start_date: '2027-05-09 08:00:00' })
  expect(changes).toMatchObject({ repeat_options: { days_pattern: ['09'] } })
})

// An empty order passes only when assignment is switched off. The marketplace pool by itself isn't
// enough for a normal booking.
test.each<[string, Partial<BookingForm>, boolean]>([
  ['pools', {}, true],
  ['no pool', { pools_config: { ...form().pools_config, order: [] } }, false],
  ['the marketplace alone', { pools_config: { ...form().pools_config, order: ['marketplace_pool'] } }, false],
  ['nobody, on purpose', { isRemoveAssignment: false, pools_config: { ...form().pools_config, order: [] } }, true],
])('a normal booking for %s', (_, changes, isForSomebody) => {
  expect(rules.isForSomebody(form(changes), false)).toBe(isForSomebody)
})

const pool = { sending_interval_minutes: 0, sending_interval_unit: 'min', count_per_group: 1 } as const

// A missing list means not known, which is not the same as empty. In the second row the external
// pool has no `suppliers`, so the answer is false; both lists must be there and be empty.
test.each<[string, Partial<BookingForm>, boolean]>([
  ['unknown recipients', {}, false],
  ['no talents but suppliers', { internal_pool: { ...pool, talents: [] }, external_pool: pool }, false],
  [
    'neither talents nor suppliers',
    { internal_pool: { ...pool, talents: [] }, external_pool: { ...pool, suppliers: [] } },
    true,
  ],
])('pools with %s', (_, changes, areAllEmpty) => {
  expect(rules.areAllEmpty(form(changes), false)).toBe(areAllEmpty)
})

const shift = (day: string, from = '08:00', to = '16:00') => ({
  id: day,
  start_date: `2027-05-${day} ${from}:00`,
  end_date: `2027-05-${day} ${to}:00`,
})

/**
 * With 5 May as today, this stored booking has one shift behind it and one ahead.
 */
const RUNNING = { timeslots: [shift('03'), shift('06')] } as unknown as Booking

// Today itself may still be booked. The 3rd passes because the stored booking already has it,
// whereas the 4th is refused even when changing that booking. With no shifts left, the message
// depends on whether the form repeats.
test.each<[string, Partial<BookingForm>, Booking | null, string | null]>([
  ['today and later', { bookings: [shift('05'), shift('06')] }, null, null],
  ['yesterday', { bookings: [shift('04'), shift('06')] }, null, "Days that have passed can't be booked."],
  ['a past day that a stored booking has', { bookings: [shift('03'), shift('07')] }, RUNNING, null],
  ['another past day', { bookings: [shift('04'), shift('06')] }, RUNNING, "Days that have passed can't be booked."],
  ['an end before the start', { bookings: [shift('06', '16:00', '08:00')] }, null, rules.END_TIME],
  ['no day', { bookings: [] }, null, 'brv_label_atleast_one_booking_is_necessary'],
  [
    'no day of the repetition',
    { bookings: [], is_repeat_timeslot: true },
    null,
    'The booking repeats on none of the chosen dates.',
  ],
])('shifts on %s', (_, changes, changed, problem) => {
  expect(rules.shiftsProblem(form(changes), changed, '2027-05-05')).toBe(problem)
})
