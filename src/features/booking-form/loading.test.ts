/*
 * Turns one stored booking into an edit and into a copy, and a shortcut into a partial form, and
 * compares the fields that matter. `BOOKING` serves both the edit and the copy, so the two tests
 * show side by side what a copy leaves behind. The current time is passed in, which keeps the
 * expected dates fixed.
 */
import type { BookingPrefill } from '@/api/bookingPrefills'
import type { Booking } from '@/api/bookings'
import { toDate } from '@/api/helpers/time'
import { initialForm } from './form'
import { copyOf, editOf, shortcutOf } from './loading'

const at = (time: string) => toDate(`2027-01-04 ${time}`)
const pool = { count_per_group: 1, talents: [3, 2] }

/**
 * An assigned night shift out of a series, with one recipient pool and one custom pool. Intervals
 * are in minutes here, whatever the unit beside them says. The cast allows for a record with just
 * the fields that the tests need.
 */
const BOOKING = {
  id: 7,
  status_id: 2,
  service_id: 1,
  customer_id: 5,
  department_id: 4,
  start_date: '2027-02-01 22:00:00',
  end_date: '2027-02-02 06:00:00',
  booking_group_id: 9,
  cancelled_via: 'app',
  force_assign: true,
  is_repeat_timeslot: true,
  repeat_options: { repeat_frequency: 'weekly', days_pattern: ['Mon'] },
  timeslots: [{ id: 70, start_date: '2027-02-01 22:00:00', end_date: '2027-02-02 06:00:00' }],
  assigned_booking_talents: [{ id: 1, talent_id: 102 }],
  booking_breaks: [{ id: 90, minutes: 15 }, { minutes: 30 }],
  questions: [{ id: 12, question: 'Ward?', answers: [{ id: 121, answer: 'A' }] }],
  notification_types: [
    { type: 'email', recipient: 'ward@brovanta.test' },
    { type: 'push', recipient: 'mia@brovanta.test' },
  ],
  batches_settings: {
    pools_config: { order: [8, 'custom_pool_5'], sending_interval_minutes: 90, sending_interval_unit: 'hour' },
    recipient_pools: [{ ...pool, id: 8, sending_interval_minutes: 2880, sending_interval_unit: 'day' }],
    custom_pools: [{ ...pool, key: 'custom_pool_5', sending_interval_minutes: 45, sending_interval_unit: 'min' }],
  },
  budget_from: null,
  budget_to: 200,
  screening_questions: [{ id: 3, question: 'Car?', type: 'radio', required: true, options: ['Yes', 'No'] }],
} as unknown as Booking

// Four hours after 19:59 is 23:59, the last end that stays on the same day. From 21:30 it would be
// 01:30 on the next day, so the end is cut to 23:59.
test.each([
  ['10:00', '2027-01-04 14:00:00'],
  ['19:59', '2027-01-04 23:59:00'],
  ['21:30', '2027-01-04 23:59:00'],
])('a booking begun at %s ends at %s', (time, end_date) => {
  expect(initialForm(at(time))).toMatchObject({ start_date: `2027-01-04 ${time}:00`, end_date })
})

test('an edit has everything that the booking has', () => {
  // Amounts are counted in their units: 90 minutes become 1.5 hours, 2880 become 2 days, and 45
  // stay 45. The breaks of 15 and 30 minutes add up to "45". The stored repetition has no
  // interval, and reading it fills in 1.
  expect(editOf(BOOKING, at('10:00'))).toMatchObject({
    isEdit: true,
    status_id: 2,
    department_id: 4,
    booking_group_id: 9,
    start_date: BOOKING.start_date,
    repeat_options: { repeat_frequency: 'weekly', repeat_interval: 1, days_pattern: ['Mon'] },
    is_break_flexible: true,
    minutes: '45',
    assigned_talent_id: 102,
    questions: [{ service_question_id: 12, answers: [121] }],
    confirmation_fills: { isEmail: true, push: 'mia@brovanta.test', booking_id: 7 },
    pools_config: { order: [8, 'custom_pool_5'], sending_interval_minutes: 1.5, sending_interval_unit: 'hour' },
    recipient_pools: [{ id: 8, sending_interval_minutes: 2, talents: [3, 2] }],
    custom_pool_5: { sending_interval_minutes: 45, talents: [3, 2] },
    marketplace_details: {
      has_proposal_deadline: false,
      has_budget: true,
      budget_to: 200,
      screening_questions: [{ id: 3, required: true, options: [{ value: 'Yes' }, { value: 'No' }] }],
    },
  })
})

test('a copy is a new booking with the same content', () => {
  const copy = copyOf(BOOKING, at('21:30'), 'clara@brovanta.test')
  // The times come from the moment of copying and not from the night shift. The push goes to
  // Clara, who copies, in place of Mia, while the e-mail recipient stays.
  expect(copy).toMatchObject({
    start_date: '2027-01-04 21:30:00',
    end_date: '2027-01-04 23:59:00',
    customer_id: null,
    notification_types: [{ recipient: 'ward@brovanta.test' }, { recipient: 'clara@brovanta.test' }],
    force_assign: false,
    assigned_talent_id: null,
    questions: [],
    minutes: '45',
    pools_config: { order: [8, 'custom_pool_5'] },
    marketplace_details: { screening_questions: [{ question: 'Car?' }] },
  })
  // Service 1 with answer 121, as the booking had it, and service 1 without answers, as the copy
  // starts.
  expect(copy.recipients_for).toEqual(['1:121', '1:'])
  expect(copy.marketplace_details.screening_questions[0]?.id).not.toBe(3)
  expect(copy.booking_breaks[0]).not.toHaveProperty('id')
  // `in` also finds a key whose value is undefined, so these names must be missing altogether.
  // `toMatchObject` above couldn't show that.
  const own = ['isEdit', 'status_id', 'booking_group_id', 'cancelled_via', 'cancelled_at']
  expect(own.filter((name) => name in copy)).toEqual([])
  expect(copy.confirmation_fills).not.toHaveProperty('booking_id')
})

test('a shortcut brings its pools, in their order, and nothing of its own record', () => {
  // The settings lie one level down, in a `pools_config` that holds another `pools_config` with
  // the order. The pool has no interval of its own.
  const shortcut = shortcutOf({
    id: 1,
    service_id: 2,
    pools_config: {
      pools_config: { order: ['internal_pool'], sending_interval_minutes: 120, sending_interval_unit: 'hour' },
      internal_pool: { talents: [2] },
      confirmation_setting: { is_enabled_email: true, is_enabled_push: false },
    },
  } as unknown as BookingPrefill)
  expect(shortcut).toMatchObject({
    pools_config: { order: ['internal_pool'], sending_interval_minutes: 2 },
    internal_pool: { talents: [2] },
    confirmation_setting: { is_enabled_email: true },
  })
  // The shortcut's own id has no place among the form's fields.
  expect(shortcut).not.toHaveProperty('id')
})
