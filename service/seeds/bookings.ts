// Bookings in every state, the marketplace with its proposals, and what forms are filled in with.
import { addMinutes, at } from '../frame/time'
import type { Database, New } from '../frame/database'
import { POOL_TYPES, type Booking, type BookingPrefill, type InternalBatch } from '../records/bookings'
import { attachFiles } from '../resources/files'
import { assignTalent } from '../rules/assignments'
import { AT_ONCE, newBooking, openSlot } from '../rules/new-booking'
import type { Calendar } from './calendar'
import { FILES } from './files'

/**
 * What a seed says about one booking. The talent, supplier and asked fields are instructions for
 * addBooking and never reach newBooking; the others are booking fields that replace its defaults.
 * Only start and end are required.
 */
type Seed = { start_date: string; end_date: string } & Partial<New<Booking>> & {
    /** The talents on it, through a supplier where one is named. */
    talent?: number
    /**
     * Goes along with the talent when it is assigned, so it has no effect on a seed without one.
     */
    supplier?: number
    /** Everybody who was asked; all have been asked already. */
    asked?: number[]
    /**
     * Department ids of the suppliers; each gets an external batch of its own, while the asked
     * talents share one internal batch.
     */
    askedSuppliers?: number[]
  }

/**
 * The customer of a booking unless its seed names another, and the one by whom batches are sent
 * and talents assigned here.
 */
const CLARA = 101

/** Long enough ago for the oldest shift; the lowest number is the newest. */
const createdAt = ({ day }: Calendar, id: number) => addMinutes(at(day('L', -8), '12:00'), -10 * id)

/**
 * One batch for all the talents, due and sent at the same moment, with nobody having declined yet.
 */
function batchOf(db: Database, departmentId: number, talents: number[], sentAt: string): InternalBatch {
  // A function rather than a value, so that each entry gets a history array of its own; with a
  // shared one, a later push for one talent would show up for all.
  const history = () => [db.part({ user_id: CLARA, user_name: 'Clara Holm' })]
  return db.part({
    recipient_pool_type: null,
    department_id: departmentId,
    will_send_at: sentAt,
    sent_at: sentAt,
    entries: talents.map((talent_id) => db.part({ talent_id, declined_at: null, sending_history: history() })),
  })
}

/**
 * Adds the booking first, then the batches, then the talent, as the later steps work on the record
 * that was added. The status is not derived from any of this: a seed that names a talent gives the
 * fitting status_id itself.
 */
function addBooking(db: Database, calendar: Calendar, id: number, seed: Seed): Booking {
  // Takes out what is not a booking field; the rest overrides the service, department and customer
  // given below.
  const { talent, supplier = null, asked = [], askedSuppliers = [], ...known } = seed
  const created_at = createdAt(calendar, id)
  // The id and the times stand after the spread, so they win over whatever newBooking returns.
  // Booking 10 is created 100 minutes before noon, at 10:20, and booking 145 at 11:50 on the day
  // before.
  const booking = db.bookings.add({
    ...newBooking(db, { service_id: 1, department_id: 1, customer_id: CLARA, ...known }),
    id,
    created_at,
    updated_at: created_at,
  })
  // Uses the department of the finished booking, which may come from the seed or from the default.
  // An empty list adds no batch at all.
  if (asked.length) booking.internal_batches.push(batchOf(db, booking.department_id, asked, created_at))
  askedSuppliers.forEach((departmentId) =>
    booking.external_batches.push(
      db.part({
        department_id: departmentId,
        is_from_marketplace: booking.accepts_proposals,
        will_send_at: created_at,
        sent_at: created_at,
        declined_at: null,
        sending_history: [db.part({ user_id: CLARA, user_name: 'Clara Holm' })],
      }),
    ),
  )
  if (talent) assignTalent(db, booking, talent, { byId: CLARA, supplierId: supplier })
  return booking
}

/**
 * Both pairs are role first, then id: [2, CLARA] and [3, 102] make a review from 101 in role 2 to
 * 102 in role 3.
 */
const rating = (db: Database, booking_id: number, stars: number, by: [role: number, id: number], of: typeof by) =>
  db.part({
    booking_id,
    rating: stars,
    comment: 'Thank you for a good shift.',
    review_from_type: by[0],
    review_from_id: by[1],
    review_to_type: of[0],
    review_to_id: of[1],
  })

/**
 * Bookings that stand alone, under fixed ids because other seeds look them up by number. The gaps
 * are in use elsewhere: 7, 8, 9 and 36 by the marketplace, 21 to 30, 41 and 46 to 49 by the
 * groups, 43 by the booking with every setting.
 */
function seedSingles(db: Database, calendar: Calendar) {
  const { span } = calendar
  // Keeps the text up to the minutes and sets the seconds to zero: at 09:12:47 this gives
  // 10:42:00. Booking 11 thus follows the clock, not a calendar day, and late in the evening it
  // falls on tomorrow.
  const soon = addMinutes(db.now, 90).slice(0, 17) + '00'
  // The key becomes the booking id, so it must not occur in any other seed. A fifth argument of
  // span moves the end to a later day: booking 50 runs from Wednesday 22:00 to Thursday 06:00 of
  // last week.
  const singles: { [id: number]: Seed } = {
    1: { status_id: 2, ...span('T'), talent: 109 },
    2: { status_id: 2, ...span('N', 1), talent: 102 },
    3: { status_id: 2, ...span('N', 2), talent: 103 },
    4: { status_id: 2, ...span('N', 3), talent: 121 },
    5: { ...span('N', 1, '10:00', '14:00'), asked: [102] },
    6: { ...span('N', 4), asked: [102, 103, 130] },
    10: { status_id: 2, ...span('T', 1), talent: 102 },
    11: { status_id: 2, start_date: soon, end_date: addMinutes(soon, 120), talent: 102 },
    12: { ...span('N', 1), askedSuppliers: [30] },
    13: { ...span('N', 2), askedSuppliers: [30] },
    14: { status_id: 4, ...span('L', -6), talent: 102 },
    15: { status_id: 4, ...span('L', -5), talent: 102, feedbacks: [rating(db, 15, 4, [2, CLARA], [3, 102])] },
    16: { status_id: 4, ...span('L', -4), talent: 107 },
    17: { status_id: 4, ...span('L', -3), talent: 103, customer_id: 107 },
    18: { status_id: 4, ...span('L', -2), talent: 104, supplier: 30 },
    19: { status_id: 4, ...span('L', 1), talent: 110 },
    20: { status_id: 4, ...span('L', 1), talent: 111 },
    31: { status_id: 5, ...span('L', 2), cancelled_at: at(calendar.day('L', 1), '10:00'), cancelled_via: 'app' },
    32: { status_id: 6, ...span('L', 3) },
    33: { status_id: 3, ...span('T', 0, '06:00', '14:00'), talent: 123 },
    34: { status_id: 7, ...span('N', 5), asked: [102] },
    35: { status_id: 8, ...span('L', 4) },
    37: { status_id: 10, ...span('N', 21) },
    38: { status_id: 11, ...span('N', 21) },
    39: { status_id: 12, ...span('N', 21) },
    40: {
      ...span('N', 3),
      department_id: 4,
      customer_id: 112,
      created_by_id: 105,
      middleman_department_id: 30,
      is_created_by_middleman: true,
    },
    42: { status_id: 2, ...span('T', 2), talent: 124 },
    44: { ...span('N', 2), service_id: 2 },
    45: { ...span('N', 3), service_id: 2 },
    50: { status_id: 4, ...span('L', 2, '22:00', '06:00', 3), talent: 110 },
    51: { status_id: 2, ...span('N', 1, '08:00', '17:00', 3), is_single_timeslot: true, talent: 132 },
  }
  // Object keys are strings, hence Number. Whole-number keys come out in ascending order, however
  // the list above is sorted.
  Object.entries(singles).forEach(([id, seed]) => addBooking(db, calendar, Number(id), seed))
  // Comes after the loop, because it reads the time slots of booking 42. Talent and booking have
  // to match the seed of 42 above.
  db.sickLeaveHandlings.add({
    booking_id: 42,
    talent_id: 124,
    holiday_request_id: 7,
    timeslot_ids: db.bookings.get(42).timeslots.map(({ id }) => id),
    settled_at: null,
  })
}

/**
 * Bookings that belong together, linked by the id of a group record that is added before them.
 */
function seedGroups(db: Database, calendar: Calendar) {
  const { span } = calendar
  // Ids count up from first, so the weekly group takes 27 to 30. The last group lists its ids,
  // since 42 to 45 belong to other bookings.
  const groups: { first: number; seeds: Seed[]; ids?: number[] }[] = [
    { first: 21, seeds: [1, 2, 3].map((plus) => span('N', plus, '09:00', '13:00')) },
    { first: 24, seeds: [11, 12, 13].map((plus) => ({ ...span('N', plus, '17:00', '21:00'), asked: [102, 103] })) },
    {
      first: 27,
      seeds: [0, 7, 14, 21].map((plus) => ({
        ...span('N', plus),
        status_id: 2,
        talent: 122,
        is_repeat_timeslot: true,
        repeat_options: { repeat_frequency: 'weekly', repeat_interval: 1, days_pattern: ['Mon'], repeat_until: null },
      })),
    },
    {
      first: 41,
      ids: [41, 46, 47, 48, 49],
      seeds: [0, 1, 2, 3, 4].map((plus) => ({ ...span('W', plus), status_id: 2, talent: 131 })),
    },
  ]
  groups.forEach(({ first, seeds, ids }) => {
    const { id: booking_group_id } = db.bookingGroups.add({})
    seeds.forEach((seed, index) =>
      addBooking(db, calendar, ids?.[index] ?? first + index, { ...seed, booking_group_id }),
    )
  })
}

/** A booking that shows every setting of the form. */
function seedEverySetting(db: Database, calendar: Calendar) {
  // Location manager 1 has to be there already; the address below is copied from it, so the two
  // agree.
  const place = db.locationManagers.get(1)
  // The interval is given in minutes even where the unit is 'hour'. The const assertion keeps the
  // unit a literal type instead of any string.
  const inHours = { sending_interval_minutes: 120, sending_interval_unit: 'hour', count_per_group: 1 } as const
  // Spread into the recipient pool below, so that the id in the order list and the id of the pool
  // cannot drift apart.
  const recipients = { id: 1, key: 'recipient_pool_1', company_id: 10, department_id: 2, department_name: 'Oak Ward' }
  // The order list names the recipient pool by its number, the other pools by their key. An entry
  // added there needs its pool further down.
  const booking = addBooking(db, calendar, 43, {
    ...calendar.span('N', 8),
    booking_breaks: [db.part({ minutes: 30, from: '', to: '' })],
    note: 'Please come ten minutes early for the handover.',
    location_manager_id: place.id,
    address: {
      id: place.id,
      address_1: place.address,
      address_2: '',
      postcode: place.postcode,
      town: place.town,
      other_instruction: place.additional_info,
    },
    answers: [{ service_question_id: 12, answer_ids: [122] }],
    notification_types: ['elm.ward@brovanta.test', 'customer@brovanta.test'].map((recipient) => ({
      type: 'email',
      recipient,
    })),
    confirmation_fill: {
      booker_name: 'Clara Holm',
      staff_name: 'Night team',
      reference: 'Ward 3',
      additional_field: '',
      phone: ['+46 70 123 4101'],
    },
    batches_settings: {
      pools_config: {
        order: ['external_pool', 'internal_pool', recipients.id, 'custom_pool_1'],
        sending_interval_minutes: 120,
        sending_interval_unit: 'hour',
      },
      external_pool: { ...inHours, suppliers: [30, 31] },
      internal_pool: { ...inHours, talents: [102, 103] },
      recipient_pools: [{ ...inHours, ...recipients, talents: [] }],
      custom_pools: [{ ...inHours, id: 1, key: 'custom_pool_1', name: 'Night staff', talents: [102, 103] }],
    },
  })
  // Needs the id of the added booking. The keys point to bytes that seedStorage has put in place
  // before either side is filled.
  attachFiles(db, 'bookings', booking.id, [
    { key: FILES.plan, name: 'Ward plan.pdf' },
    { key: FILES.photo, name: 'Entrance.png' },
  ])
}

function seedForms(db: Database) {
  // Blank values for each part of the form, so that a prefill only names what differs.
  const nothing = {
    answers: [],
    notification_types: [],
    confirmation_fill: { booker_name: '', staff_name: '', reference: '', additional_field: '', phone: [] },
    address: { id: null, address_1: '', address_2: '', postcode: '', town: '', other_instruction: '' },
  }
  // The order of the pools is the order of the keys in the argument: { internal_pool } gives
  // ['internal_pool']. The extra fields come last and replace a blank part as a whole; they are
  // not merged into it.
  const prefill = (service_id: number, is_marketplace: 0 | 1, pools: object, more: Partial<BookingPrefill> = {}) =>
    db.bookingPrefills.add({
      ...nothing,
      service_id,
      department_id: 1,
      is_marketplace,
      pools_config: {
        pools_config: { order: Object.keys(pools), sending_interval_minutes: 60, sending_interval_unit: 'min' },
        ...pools,
        confirmation_setting: { is_enabled_email: true, is_enabled_push: false },
      },
      ...more,
    })
  // Because the address is replaced as a whole, it spreads the blank one first; otherwise
  // postcode, address_2 and id would be absent.
  prefill(
    2,
    0,
    { internal_pool: { ...AT_ONCE, talents: [102, 133, 131] } },
    {
      answers: [{ service_question_id: 21, service_question_answer_id: 211 }],
      notification_types: [{ type: 'email', recipient: 'kitchen@brovanta.test' }],
      address: { ...nothing.address, address_1: 'Parkgatan 4', town: 'Norrvik', other_instruction: 'Ring the bell' },
    },
  )
  prefill(1, 1, { marketplace_pool: AT_ONCE })

  // The marketplace flag follows from the type, so a caller cannot set the two at odds.
  const pool = (name: string, pool_type_id: number, pool_data: { talents?: number[]; suppliers?: number[] }) =>
    db.customResourcePools.add({
      name,
      pool_type_id,
      pool_data,
      department_id: 1,
      service_id: 1,
      is_marketplace: pool_type_id === POOL_TYPES.marketplace ? 1 : 0,
    })
  pool('Night staff', POOL_TYPES.talents, { talents: [102, 103] })
  pool('Trusted suppliers', POOL_TYPES.suppliers, { suppliers: [30] })
  pool('Open market', POOL_TYPES.marketplace, { suppliers: [30, 31, 34] })
}

/**
 * Runs before the marketplace, the notifications and the crowd. Ids are handed out by hand
 * throughout, so a new booking needs a number that none of these use.
 */
export function seedBookings(db: Database, calendar: Calendar) {
  seedSingles(db, calendar)
  seedGroups(db, calendar)
  seedEverySetting(db, calendar)
  seedForms(db)
  // The sandbox stops here and has no bookings from 101 on; code that looks for one must cope with
  // that, as seedNotifications does.
  if (db.side === 'sandbox') return
  // One booking a day for 45 days from next Monday, with ids 101 to 145, all in department 2.
  for (let index = 0; index < 45; index += 1) {
    addBooking(db, calendar, 101 + index, { ...calendar.span('N', index), department_id: 2 })
  }
}

/** A marketplace booking with one slot per shift. */
export function addMarketBooking(
  db: Database,
  calendar: Calendar,
  id: number,
  shifts: { start_date: string; end_date: string }[],
  seed: Partial<Seed> = {},
  firstSlotId?: number,
) {
  // Expects the shifts in order of time, since the booking spans from the start of the first to
  // the end of the last. Without shifts both become empty strings.
  const [start_date = '', end_date = ''] = [shifts[0]?.start_date, shifts.at(-1)?.end_date]
  // The seed comes last and may replace any of these settings. With firstSlotId 1, three shifts
  // get the slot ids 1, 2 and 3; without it, openSlot receives undefined as the id.
  return addBooking(db, calendar, id, {
    start_date,
    end_date,
    accepts_proposals: true,
    timeslots: shifts.map((shift, index) => openSlot(db, shift, firstSlotId && firstSlotId + index)),
    batches_settings: {
      pools_config: {
        order: ['internal_pool', 'marketplace_pool'],
        sending_interval_minutes: 60,
        sending_interval_unit: 'min',
      },
      internal_pool: AT_ONCE,
      marketplace_pool: AT_ONCE,
    },
    ...seed,
  })
}
