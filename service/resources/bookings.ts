// Reading bookings: the lists of each role, single bookings, and who could take them.
import { number, whole } from '../frame/body'
import type { Call } from '../frame/call'
import type { Database } from '../frame/database'
import { endpoints } from '../frame/endpoints'
import { dateFilters, list, page, same, select, touching, type FilterRule } from '../frame/lists'
import { belongsTo } from '../frame/rights'
import { dayOf, readStamp } from '../frame/time'
import { booking as present } from '../present/bookings'
import { talent as presentTalent } from '../present/people'
import type { Booking } from '../records/bookings'
import { ROLES } from '../records/people'
import { sendableFor } from '../rules/availability'
import {
  ACTIVE,
  askedThrough,
  departmentsOf,
  isAssignedTo,
  requireBookingReader,
  suppliersOf,
} from '../rules/booking-access'
import { shiftsWith } from '../rules/giving'
import { offersService, poolOf, talentOrders } from '../rules/pool'
import { askedSuppliers, hasOpenRequest, takesAnswers } from '../rules/requests'
import { ANSWERS } from './booking-body'

const startOf = ({ start_date }: Booking) => start_date
const endOf = ({ end_date }: Booking) => end_date

/**
 * A booking matches when one of its own departments is named; a talent also finds it through the
 * departments that `askedThrough` gives for them. The filter's ids arrive as text, so the numbers
 * are turned into text before they are compared.
 */
const ofDepartment: FilterRule<Booking> = (booking, ids, { db, caller, isTalent }) => {
  const isNamed = (id: number | null) => ids.includes(String(id))
  return departmentsOf(booking).some(isNamed) || (isTalent && askedThrough(db, booking, caller.id).some(isNamed))
}

/**
 * Only the first value counts. Its day is used as both ends of the range, so `touching` looks for
 * bookings that overlap this single day, not just those that start on it.
 */
const onDay: FilterRule<Booking> = (booking, [sent = ''], call) => {
  const day = dayOf(readStamp(sent) ?? '')
  return touching(startOf, endOf)(booking, [day, day], call)
}

/**
 * The three sets build on each other: `DEPARTMENT` adds the department to `FILTERS`, and `SHIFTS`
 * adds suppliers, one day and assigned talents. Supplier lists take plain `FILTERS`, because there
 * the department comes in as `external_department_id` and has already chosen the bookings.
 */
const FILTERS = { ...same('status_id', 'service_id', 'booking_group_id'), ...dateFilters(startOf, endOf) }
const DEPARTMENT = { ...FILTERS, department_id: ofDepartment }
const SHIFTS = {
  ...DEPARTMENT,
  external_department_id: ((booking, ids) =>
    suppliersOf(booking).some((id) => ids.includes(String(id)))) as FilterRule<Booking>,
  single_date: onDay,
  'assigned_booking_talent.talent.id': ((booking, ids) =>
    ids.some((id) => isAssignedTo(booking, Number(id)))) as FilterRule<Booking>,
}

/**
 * What a search looks through: the id, the note, and the names of the service, the customer and
 * everyone assigned. A record that isn't found gives undefined in its place instead of stopping
 * the search.
 */
const wordsOf = (db: Database) => (booking: Booking) => [
  booking.id,
  booking.note,
  db.services.find(booking.service_id)?.name,
  db.users.find(booking.customer_id)?.name,
  ...booking.assignments.map(({ talent_id }) => db.users.find(talent_id)?.name),
]

/** Of every group the earliest booking alone; the order stays. */
function onePerGroup(bookings: Booking[]) {
  // Bookings without a group all share key 0 here, which does no harm, since the filter below lets
  // them through without looking at the map. With equal starts the one listed first stays: if
  // group 7 has starts at 10:00, 09:00 and 09:00 on one day, the second row is kept and the others
  // go.
  const firsts = new Map<number, Booking>()
  for (const booking of bookings) {
    const first = firsts.get(booking.booking_group_id ?? 0)
    if (!first || booking.start_date < first.start_date) firsts.set(booking.booking_group_id ?? 0, booking)
  }
  return bookings.filter((booking) => !booking.booking_group_id || firsts.get(booking.booking_group_id) === booking)
}

type Options = { filters?: { [name: string]: FilterRule<Booking> }; singly?: boolean }

/** What the caller's filters leave; a group is one row, unless its bookings are asked for. */
function rows(call: Call, bookings: Booking[], { filters = DEPARTMENT, singly = false }: Options = {}) {
  // Filters and search come before the grouping. The row that stands for a group is therefore the
  // earliest of the bookings that were found, which needn't be the earliest of the whole group.
  const found = select(call, bookings, { filters, search: wordsOf(call.db) })
  return singly || call.filter('booking_group_id') ? found : onePerGroup(found)
}

/**
 * Pages are cut from rows that are already grouped, and only here are records turned into what the
 * caller gets.
 */
const answerRows = (call: Call, found: Booking[]) => page(call, 'bookings', found, (each) => present(call.db, each))
const listBookings = (call: Call, bookings: Booking[], options?: Options) =>
  answerRows(call, rows(call, bookings, options))

/** A talent's own bookings; for everybody else those of the departments that they may read. */
const isOwn = (call: Call, booking: Booking) =>
  call.isTalent ? isAssignedTo(booking, call.caller.id) : departmentsOf(booking).some((id) => call.reads(id))

const ownBookings = (call: Call) => call.db.bookings.where((booking) => isOwn(call, booking))

/** Talents also see where they have applied, unless they have given up what they got or wanted. */
function bookingsOfTab(call: Call, isActive: boolean) {
  // Each booking falls into exactly one of the two tabs, because the same test on its status is
  // compared with `isActive`.
  const { db, caller, isTalent } = call
  // Drafts and withdrawn proposals don't count as applied.
  const applied = db.proposals
    .where(({ talent_id, is_draft, withdrawn_at }) => talent_id === caller.id && !is_draft && !withdrawn_at)
    .map(({ booking_id }) => booking_id)
  // A proposal shows the booking only while the booking still accepts proposals. After that, a
  // talent keeps it in the list only by being assigned.
  const hasApplied = ({ id, accepts_proposals }: Booking) => isTalent && accepts_proposals && applied.includes(id)
  return db.bookings.where(
    (booking) => ACTIVE.includes(booking.status_id) === isActive && (isOwn(call, booking) || hasApplied(booking)),
  )
}

/** What waits for the caller's answer; who can't be asked sees what their departments wait for. */
const requests = (call: Call) =>
  call.isTalent
    ? call.db.bookings.where((booking) => hasOpenRequest(call.db, booking, call.caller.id))
    : ownBookings(call).filter(takesAnswers)

function supplierRequests(call: Call) {
  // Without the filter the active department counts. A department that the caller may not read
  // gives an empty list, not a refusal.
  const supplierId = call.filterId('external_department_id') ?? call.activeDepartmentId
  return call.reads(supplierId) ? call.db.bookings.where((booking) => askedSuppliers(booking).includes(supplierId)) : []
}

/** The requests of the caller's own list. Suppliers name their department in a filter of its own. */
const ownRequests = (call: Call, singly = false) =>
  call.role === ROLES.supplier
    ? rows(call, supplierRequests(call), { filters: FILTERS, singly })
    : rows(call, requests(call), { singly })

const MATCHING = { department_id: number, service_id: number, questions: ANSWERS }

/** Talents of a pool with the service; none of a department that the caller may not read. */
const candidates = (call: Call, departmentId: number, serviceId: number) =>
  call.reads(departmentId) ? poolOf(call.db, departmentId).filter((talent) => offersService(talent, serviceId)) : []

/**
 * Lists that pass `singly` show every booking of a group as its own row; the tabs and the lists of
 * potential bookings fold each group into one. The counter uses the folded rows too, so a group of
 * five open requests counts as 1, unless the caller filters by that group. Customers get 0 without
 * any lookup.
 */
export const bookings = endpoints({
  'GET active-bookings': (call) => listBookings(call, bookingsOfTab(call, true)),
  'GET historic-bookings': (call) => listBookings(call, bookingsOfTab(call, false)),

  'GET my-bookings': (call) => listBookings(call, ownBookings(call), { filters: SHIFTS, singly: true }),
  'GET bookings': (call) => listBookings(call, ownBookings(call), { singly: true }),

  'GET user-bookings': (call) => {
    const talentId = Number(call.query.get('user_id'))
    // Talents may read all of their own bookings. Anyone else needs to belong to, or have the
    // right to read, at least one department of each booking, so two callers can get different
    // lists for the same talent.
    const mayRead = (booking: Booking) =>
      talentId === call.caller.id || departmentsOf(booking).some((id) => belongsTo(call.caller, id) || call.reads(id))
    const theirs = call.db.bookings.where((booking) => isAssignedTo(booking, talentId) && mayRead(booking))
    return listBookings(call, theirs, { singly: true })
  },

  'GET potential-bookings': (call) => listBookings(call, requests(call)),
  'GET supplier-potential-bookings': (call) => listBookings(call, supplierRequests(call), { filters: FILTERS }),
  'GET potential-group-bookings': (call) => answerRows(call, ownRequests(call, true)),
  'GET count-potential-bookings': (call) => ({
    counter: call.role === ROLES.customer ? 0 : ownRequests(call).length,
  }),

  'GET bookings/:id': (call) => {
    const booking = call.db.bookings.get(call.params.id)
    // The right depends on the booking itself, so it is loaded first and checked before anything
    // of it is presented.
    requireBookingReader(call, booking)
    return { booking: present(call.db, booking) }
  },

  'GET bookings/:id/matching-talents': (call) => {
    const { db, query, activeDepartmentId } = call
    const booking = db.bookings.get(call.params.id)
    requireBookingReader(call, booking)
    // A `department_id` that is missing, 0 or not a number falls back to the active department.
    const departmentId = Number(query.get('department_id')) || activeDepartmentId
    // Only a supplier's id is passed on to `shiftsWith`; for any other department it gets null.
    const supplierId = db.departments.find(departmentId)?.is_supplier ? departmentId : null
    // Prepared once for the booking, then called for each talent presented. Its fields are spread
    // last, so they win over fields of the same name from `presentTalent`.
    const sendable = sendableFor(db, { id: booking.id, timeslots: shiftsWith(db, booking, supplierId) })
    return list(call, 'users', candidates(call, departmentId, booking.service_id), {
      sorts: talentOrders(db),
      present: (talent) => ({ ...presentTalent(db, talent), ...sendable(talent) }),
    })
  },

  'POST bookings/possible-matching-talents': (call) => {
    const { db } = call
    const { department_id, service_id, questions } = whole(call.body, MATCHING)
    // What only bookers are asked tells nothing about a talent.
    const ofTalents = db.services.get(service_id).questions.filter((question) => !question.is_booking_question)
    // Answers to questions that don't belong to this service are dropped here as well, so they
    // can't rule anyone out.
    const wanted = questions.filter(({ service_question_id }) => ofTalents.some(({ id }) => id === service_question_id))
    // Within a question one shared answer is enough, but every question must be met. If answers 3
    // or 4 are wanted for one question and 9 for another, a talent with 4 and 9 matches, and one
    // with 3 and 4 doesn't. With no questions left, all candidates match.
    const matching = candidates(call, department_id, service_id).filter(({ services }) => {
      // The answers of all the talent's services are pooled, not just those given for the service
      // asked for.
      const given = services.flatMap(({ answer_ids }) => answer_ids)
      return wanted.every(({ answer_ids }) => answer_ids.some((id) => given.includes(id)))
    })
    // Whoever asks can't turn pages.
    return { users: select(call, matching, { sorts: talentOrders(db) }).map((talent) => presentTalent(db, talent)) }
  },
})
