// Bookings as they stand inside of other records: plain fields and their service.
import type { Database } from '../frame/database'
import { partsOf, related } from '../frame/relations'
import { BOOKING, type Booking } from '../records/bookings'
import { CHANGE } from '../records/time'
import { takesProposals } from '../rules/requests'
import { serviceOf } from './people'

/**
 * Looks a number up backwards in a table of names. The first name with that number wins, and an
 * unknown number gives an empty string instead of failing.
 */
const keyOf = (numbers: { [key: string]: number }, id: number) =>
  Object.keys(numbers).find((key) => numbers[key] === id) ?? ''

export const status = (numbers: { [key: string]: number }, id: number) => ({ id, key: keyOf(numbers, id) })

/** The colours that services have in calendars. */
const COLOURS = ['#f9f3fb', '#dff3e4', '#fdeecb', '#dcebfa', '#fbdfe0']

/** All bookings of a group, the first shift first; a single booking is its own group. */
export const groupOf = (db: Database, record: Booking) =>
  record.booking_group_id
    ? db.bookings
        .where(({ booking_group_id }) => booking_group_id === record.booking_group_id)
        .sort((one, other) => (one.start_date < other.start_date ? -1 : 1))
    : [record]

/**
 * Takes the id first, so that the result serves as a filter by itself or as one part of a longer
 * condition.
 */
const ofBooking = (id: number) => (record: { booking_id: number }) => record.booking_id === id

/**
 * Needs the full record, because plainBooking drops the slots and assignments that are counted
 * here. Slots are counted one by one but talents only once: a talent with two assignments adds one
 * to assigned_talents_count.
 */
function countsOf(db: Database, { id, timeslots, assignments }: Booking) {
  const interviewRequests = db.interviewRequests.where(ofBooking(id))
  // Drafts are left out before counting, so they appear neither in the total nor among the unread.
  const proposals = db.proposals.where((proposal) => ofBooking(id)(proposal) && !proposal.is_draft)
  // Counts offered shifts, not requests: one pending request with three colleagues asked, two of
  // whom have named a booking to swap, adds two.
  const offers = db.bookingChangeRequests
    .where((request) => ofBooking(id)(request) && request.status_id === CHANGE.pending)
    .flatMap(({ users }) => users.filter((user) => user.swappable_booking_id))
  return {
    timeslots_count: timeslots.length,
    assigned_timeslots_count: timeslots.filter(({ talent_id }) => talent_id).length,
    assigned_talents_count: new Set(assignments.map(({ talent_id }) => talent_id)).size,
    swap_requests_count: offers.length,
    talent_interview_requests_count: interviewRequests.filter((each) => !each.external_department_id).length,
    supplier_interview_requests_count: interviewRequests.filter((each) => each.external_department_id).length,
    talent_proposals_count: proposals.length,
    unread_talent_proposals_count: proposals.filter(({ is_read }) => !is_read).length,
  }
}

/** A booking without relations. `group`: its whole group, where the caller has it at hand. */
export function plainBooking(db: Database, record: Booking, group = groupOf(db, record)) {
  // The fields named here are nested data that a plain booking must not carry. Everything else
  // passes on, so a new nested field has to be named here too if it is to stay out.
  const {
    timeslots: _timeslots,
    assignments: _assignments,
    batches_settings: _settings,
    internal_batches: _internal,
    external_batches: _external,
    booking_breaks: _breaks,
    feedbacks: _feedbacks,
    address: _address,
    answers: _answers,
    screening_questions: _questions,
    notification_types: _types,
    confirmation_fill: _fill,
    ...plain
  } = record
  // The dates of the whole group start from the record's own, so an empty group still gives valid
  // ones. For bookings that start on the 3rd, 5th and 9th, each answers the 3rd as its first
  // start. The budget is compared with null, so a limit of 0 still counts as a budget.
  return {
    ...plain,
    ...countsOf(db, record),
    ...partsOf({ status: () => status(BOOKING, record.status_id) }),
    first_start_date: group.reduce(
      (first, each) => (each.start_date < first ? each.start_date : first),
      record.start_date,
    ),
    last_end_date: group.reduce((last, each) => (each.end_date > last ? each.end_date : last), record.end_date),
    is_booking_urgent: record.is_urgent,
    is_single_booking: !record.booking_group_id,
    all_bookings_created: true,
    for_proposal: takesProposals(db, record),
    budget_enabled: record.budget_from !== null || record.budget_to !== null,
    talent_proposal_deadline: record.proposal_deadline,
  }
}

/** Its service, and the colour that calendars give it. */
export const shiftRelations = (db: Database, { service_id }: Booking) => ({
  service: () => serviceOf(db, service_id),
  // The remainder picks the colour, so a service keeps its colour everywhere and the index stays
  // inside the list. With five colours, service 7 gets index 2, the same as service 2.
  manage_booking_service: () => ({ color: COLOURS[service_id % COLOURS.length] }),
})

/**
 * Passes no group, so plainBooking searches for it on each call.
 */
export const shift = (db: Database, record: Booking) => ({
  ...plainBooking(db, record),
  ...related(shiftRelations(db, record)),
})

/**
 * Null where the id finds no booking. Change requests and time sheets use this form, which adds
 * the service as a relation but neither of them, so nothing leads back.
 */
export function shiftOf(db: Database, id: number | null) {
  const record = db.bookings.find(id)
  return record ? shift(db, record) : null
}
