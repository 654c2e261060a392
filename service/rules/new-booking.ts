// A booking with everything that its maker did not say.
import type { Database, New } from '../frame/database'
import { minutesBetween, type Span } from '../frame/time'
import type { Booking, PoolSettings, Timeslot } from '../records/bookings'
import { BOOKING } from '../records/bookings'

/**
 * Fills out a booking from the few fields its maker gives. `newBooking` lists a default for each
 * remaining field and spreads the known ones last, so a given value wins, even one that was
 * computed here, such as `booked_minutes`. A key that is present but undefined wins too, so leave
 * unknown keys out. `openSlot` and `bookedMinutes` also serve `slots.ts`, which keeps slots and
 * minutes in step when the times change.
 */
type Known = Span & Pick<Booking, 'service_id' | 'department_id' | 'customer_id'> & Partial<New<Booking>>

/**
 * With an `id`, that number replaces whatever `db.part` set; without one, or with 0, the part
 * stays as made.
 */
export const openSlot = (db: Database, { start_date, end_date }: Span, id?: number): Timeslot => {
  // A null `talent_id` is what marks a slot as open: `slotsFor` may move it freely and
  // `takesProposals` counts it as unfilled.
  const open = { talent_id: null, external_department_id: null, assigned_at: null, hire_budget: null }
  const slot = db.part({ start_date, end_date, ...open })
  return id ? { ...slot, id } : slot
}

/**
 * `newBooking` puts this same object in both pools, so spread it into a new one rather than
 * changing it in place.
 */
export const AT_ONCE: PoolSettings = { sending_interval_minutes: 0, sending_interval_unit: 'min', count_per_group: 0 }

/** All shifts without their breaks. */
export function bookedMinutes(shifts: Span[], breaks: { minutes: number }[]) {
  // The breaks are taken off every shift, not once per booking: two shifts of 480 minutes with
  // breaks of 30 and 15 give 2 × (480 − 45) = 870.
  const pause = breaks.reduce((sum, { minutes }) => sum + minutes, 0)
  return shifts.reduce((sum, { start_date, end_date }) => sum + minutesBetween(start_date, end_date) - pause, 0)
}

/** Pending, asks nobody, with one timeslot over the whole span; what is known is laid over it. */
export const newBooking = (db: Database, known: Known): New<Booking> => ({
  updated_at: db.now,
  status_id: BOOKING.pending,
  created_by_id: known.customer_id,
  external_department_id: null,
  middleman_department_id: null,
  booking_group_id: null,
  recurring_booking_id: null,
  location_manager_id: null,
  booked_minutes: bookedMinutes(known.timeslots ?? [known], known.booking_breaks ?? []),
  note: '',
  is_created_by_middleman: false,
  is_urgent: false,
  urgency_minutes: null,
  is_repeat_timeslot: false,
  is_single_timeslot: false,
  repeat_options: null,
  selected_days: {},
  require_approval: false,
  force_assign: false,
  accepts_proposals: false,
  proposal_deadline: null,
  budget_from: null,
  budget_to: null,
  budget_type: 'amount_per_hour',
  cancelled_at: null,
  cancelled_via: '',
  reject_reason: null,
  timeslots: [openSlot(db, known)],
  assignments: [],
  batches_settings: {
    pools_config: {
      order: ['internal_pool', 'external_pool'],
      sending_interval_minutes: 60,
      sending_interval_unit: 'min',
    },
    internal_pool: AT_ONCE,
    external_pool: AT_ONCE,
  },
  internal_batches: [],
  external_batches: [],
  booking_breaks: [],
  feedbacks: [],
  address: { id: null, address_1: '', address_2: '', postcode: '', town: '', other_instruction: '' },
  answers: [],
  screening_questions: [],
  notification_types: [],
  confirmation_fill: { booker_name: '', staff_name: '', reference: '', additional_field: '', phone: [] },
  ...known,
})
