/*
 * Checks the request body that `bodyOf` makes of a booking form. New bookings start from
 * `initialForm`; edits and copies start from a stored booking that goes through `editOf` or
 * `copyOf` first, so these cases cover loading and sending together. A case names fields the body
 * must have and fields it must not have. A second table checks how intervals are converted.
 */
import type { Booking } from '@/api/bookings'
import { toDate } from '@/api/helpers/time'
import { bodyOf } from './body'
import { initialForm, NO_TERMS, type BookingForm, type Shift } from './form'
import { copyOf, editOf } from './loading'
import { shiftsOf } from './shifts'

/**
 * Fixed, so that dates can be written out: a new booking's `start_date` is expected to be this
 * very time.
 */
const NOW = toDate('2027-01-04 10:00')
const EVERYBODY = { sending_interval_minutes: 0, sending_interval_unit: 'min', count_per_group: 1 } as const

/**
 * The form's shift has an id, here the day, so shifts of different days differ.
 */
const shift = (day: string): Shift => ({ id: day, start_date: `${day} 08:00:00`, end_date: `${day} 16:00:00` })
/**
 * The same hours without an id, as the body should have them.
 */
const sent = (day: string) => ({ start_date: `${day} 08:00:00`, end_date: `${day} 16:00:00` })

/**
 * The marketplace pool is filled although most cases are normal bookings. That gives its absence
 * from their bodies a meaning.
 */
const NEW: BookingForm = {
  ...initialForm(NOW),
  service_id: 1,
  department_id: 1,
  bookings: [shift('2027-01-05')],
  internal_pool: { ...EVERYBODY, talents: [102] },
  external_pool: { ...EVERYBODY, suppliers: [30] },
  marketplace_pool: { ...EVERYBODY, suppliers: [31] },
}

/**
 * An hour and a half, stored in minutes beside the unit "hour". As 2 hours are sent as 120, the
 * form must hold 1.5 for 90 to come out again; rounding to whole hours would show here.
 */
const HALF_HOURS = { sending_interval_minutes: 90, sending_interval_unit: 'hour' } as const

/**
 * Only the fields these cases need, hence the cast. The order mixes a recipient pool's number, a
 * custom pool's key and a fixed name, and must come back in that sequence. Some cases lay
 * `status_id` 2 over it.
 */
const STORED = {
  id: 7,
  status_id: 1,
  service_id: 1,
  department_id: 4,
  ...sent('2027-02-01'),
  timeslots: [{ id: 70, ...sent('2027-02-01') }],
  force_assign: false,
  accepts_proposals: false,
  booking_group_id: 9,
  cancelled_via: 'app',
  booking_breaks: [{ minutes: 30, from: '12:00', to: '12:30' }],
  batches_settings: {
    pools_config: { order: [8, 'custom_pool_5', 'internal_pool'], ...HALF_HOURS },
    internal_pool: { ...EVERYBODY, talents: [103, 102] },
    recipient_pools: [{ ...EVERYBODY, ...HALF_HOURS, id: 8 }],
    custom_pools: [{ ...EVERYBODY, ...HALF_HOURS, key: 'custom_pool_5', name: 'Night staff', talents: [2] }],
  },
  budget_from: null,
  budget_to: null,
} as unknown as Booking

/** The form that changes it, with its shifts. */
function opened(stored: Booking): BookingForm {
  // `editOf` alone isn't the whole form: the shifts are added by `shiftsOf`, as the form's
  // provider does it.
  const form = editOf(stored, NOW)
  return { ...form, bookings: shiftsOf(form, stored) }
}

/**
 * Read from `STORED` itself: an edit or a copy that leaves pools and breaks alone has to send them
 * back unchanged.
 */
const STORED_POOLS = {
  pools_config: STORED.batches_settings?.pools_config,
  internal_pool: STORED.batches_settings?.internal_pool,
  recipient_pools: STORED.batches_settings?.recipient_pools,
  custom_pools: STORED.batches_settings?.custom_pools,
  booking_breaks: STORED.booking_breaks,
}

/**
 * Fields of the stored booking, and the form's own `isEdit`, that must not slip into the body of a
 * new booking or a copy.
 */
const OF_A_STORED_BOOKING = ['status_id', 'booking_group_id', 'cancelled_at', 'cancelled_via', 'isEdit']
/**
 * A normal new booking sends its shifts as `bookings`, one on the marketplace as `timeslots`. An
 * edit with status 2 uses `timeslots` too, so it isn't checked against this list.
 */
const OF_THE_MARKETPLACE = ['timeslots', 'marketplace_details', 'marketplace_pool', 'proposal_deadline', 'budget_from']

/**
 * `target` is laid over a normal booking without an id. `lacks` is needed because `has` is matched
 * in part and would let surplus fields pass.
 */
type Case = { form: BookingForm; target?: Partial<Parameters<typeof bodyOf>[1]>; has: object; lacks?: string[] }

// Some values change on the way. The typed '20' minutes become the number 20, and the urgent
// booking drops its shift. A budget that is switched on but left empty is sent as `has_budget:
// false`. The deadline of 12:00 stays local at the top level but is 11:00 UTC inside
// `marketplace_details`, so the tests count on a zone one hour ahead of UTC in January. The
// board's day takes the hour from `NOW`: 10:00, with the end at 14:00.
test.each<[string, Case]>([
  [
    'a new booking',
    {
      form: NEW,
      has: {
        start_date: '2027-01-04 10:00:00',
        bookings: [sent('2027-01-05')],
        same_talent: true,
        is_repeat_timeslot: false,
        pools_config: { order: ['internal_pool', 'external_pool'] },
        internal_pool: { talents: [102] },
      },
      lacks: [...OF_THE_MARKETPLACE, ...OF_A_STORED_BOOKING, 'booking_breaks', 'minutes', 'urgency_minutes'],
    },
  ],
  [
    'several days',
    { form: { ...NEW, bookings: [shift('2027-01-05'), shift('2027-01-06')] }, has: { is_repeat_timeslot: true } },
  ],
  [
    'an urgent one',
    {
      form: { ...NEW, is_urgent: true, is_break_flexible: true, minutes: '20' },
      has: { urgency_minutes: 60, booking_breaks: [{ minutes: 20, from: '', to: '' }] },
      lacks: ['bookings', 'timeslots', 'same_talent'],
    },
  ],
  [
    'one for nobody yet',
    {
      form: { ...NEW, isRemoveAssignment: false, assigned_talent_id: 102 },
      has: { pools_config: { order: [] }, force_assign: false, assigned_talent_id: null },
    },
  ],
  [
    'one for a certain talent',
    {
      form: { ...NEW, force_assign: true, assigned_talent_id: 102 },
      has: { pools_config: {}, force_assign: true, assigned_talent_id: 102 },
      lacks: ['internal_pool', 'external_pool', 'recipient_pools', 'custom_pools'],
    },
  ],
  [
    'an edit',
    {
      form: opened(STORED),
      target: { bookingId: 7 },
      has: { ...sent('2027-02-01'), department_id: 4, bookings: [sent('2027-02-01')], ...STORED_POOLS },
      lacks: ['id', 'repeat_options', 'status_id', 'custom_pool_5'],
    },
  ],
  [
    'an edit of an assigned booking',
    {
      form: opened({ ...STORED, status_id: 2 }),
      target: { bookingId: 7 },
      has: {
        id: 7,
        timeslots: [sent('2027-02-01')],
        same_talent: false,
        external_department_id: null,
        parallel_timeslots_count: 1,
      },
      lacks: [...OF_A_STORED_BOOKING, 'bookings', 'pools_config', 'repeat_options', 'isRemoveAssignment'],
    },
  ],
  [
    'a copy',
    {
      form: { ...copyOf({ ...STORED, status_id: 2 }, NOW, ''), bookings: [shift('2027-01-05')] },
      target: { bookingId: 7 },
      has: { ...STORED_POOLS, start_date: '2027-01-04 10:00:00', bookings: [sent('2027-01-05')] },
      lacks: [...OF_A_STORED_BOOKING, 'id'],
    },
  ],
  [
    'one on the marketplace',
    {
      form: {
        ...NEW,
        marketplace_details: {
          ...NO_TERMS,
          has_proposal_deadline: true,
          proposal_deadline: '2027-01-04 12:00:00',
          has_budget: true,
          budget_from: '',
          has_screening_questions: true,
          screening_questions: [
            { id: 1, question: 'Car?', type: 'radio', options: [{ id: 2, value: 'Yes', deletable: false }] },
          ],
        },
      },
      target: { isMarketplace: true },
      has: {
        accepts_proposals: true,
        timeslots: [sent('2027-01-05')],
        proposal_deadline: '2027-01-04 12:00:00',
        marketplace_details: { proposal_deadline: '2027-01-04T11:00:00.000Z', has_budget: false },
        marketplace_pool: { suppliers: [31] },
        screening_questions: [{ id: 1, question: 'Car?', type: 'radio', options: ['Yes'] }],
      },
      lacks: ['bookings', 'budget_from'],
    },
  ],
  [
    'one on behalf of a customer',
    {
      form: { ...NEW, is_supplier: 'bookings/as-middleman', customer_id: 5, external_department_id: 30 },
      has: { is_supplier: 'bookings/as-middleman', customer_id: 5, external_department_id: 30 },
    },
  ],
  [
    "a shift of the board's day",
    {
      form: { ...initialForm(NOW, toDate('2027-03-01')), bookings: [shift('2027-03-01')] },
      has: { start_date: '2027-03-01 10:00:00', end_date: '2027-03-01 14:00:00', bookings: [sent('2027-03-01')] },
    },
  ],
])('%s', (_, { form, target, has, lacks = [] }) => {
  const body = bodyOf(form, { isMarketplace: false, ...target })
  // Objects may have more fields than expected, but arrays must have the same length: a second
  // shift in `bookings` would fail.
  expect(body).toMatchObject(has)
  // `in` also finds a field whose value is undefined, so it has to be left out altogether.
  // Comparing lists makes a failure name the fields.
  expect(lacks.filter((name) => name in body)).toEqual([])
})

// Only the number is converted and the unit stays: 2 hours go out as 120 with "hour", 1 day as 24
// × 60 = 1440 with "day".
test.each([
  ['min', 45, 45],
  ['hour', 2, 120],
  ['day', 1, 1440],
] as const)('an interval in "%s" is sent in minutes', (sending_interval_unit, sending_interval_minutes, minutes) => {
  const interval = { sending_interval_unit, sending_interval_minutes }
  // The interval stands in the common settings and in the pool, and both must be converted. In the
  // pool it has to follow `EVERYBODY`, whose own interval would replace it otherwise.
  const form = { ...NEW, pools_config: { ...interval, order: [] }, internal_pool: { ...EVERYBODY, ...interval } }
  const expected = { sending_interval_unit, sending_interval_minutes: minutes }
  expect(bodyOf(form, { isMarketplace: false })).toMatchObject({ pools_config: expected, internal_pool: expected })
})
