// Who has to do with a booking: its departments, its talents, and whoever is asked to take it.
import type { Call } from '../frame/call'
import type { Database } from '../frame/database'
import { belongsTo } from '../frame/rights'
import { BOOKING, type Booking } from '../records/bookings'
import type { User } from '../records/people'
import { hasProposed } from './drafts'
import { askedSuppliers, hasOpenRequest } from './requests'

/** They lie ahead, or run. */
export const ACTIVE: number[] = [
  BOOKING.pending,
  BOOKING.assigned,
  BOOKING.started,
  BOOKING.inprogress,
  BOOKING.interviewing,
]

/** Whoever has a shift of it hasn't begun: it may be somebody else's still. */
export const AHEAD: number[] = [BOOKING.pending, BOOKING.assigned, BOOKING.inprogress]

export const isAssignedTo = ({ assignments }: Booking, talentId: number) =>
  assignments.some((assignment) => assignment.talent_id === talentId)

/** The supplier that sends this talent. */
const supplierOf = ({ assignments }: Booking, talentId: number) =>
  assignments.find(({ talent_id }) => talent_id === talentId)?.external_department_id

/** The suppliers that send somebody. */
export const suppliersOf = ({ external_department_id, assignments }: Booking) => [
  external_department_id,
  ...assignments.map((each) => each.external_department_id),
]

/** The customer's department, the supplier that booked for it, and those that send somebody. */
export const departmentsOf = (booking: Booking) => [
  booking.department_id,
  booking.middleman_department_id,
  ...suppliersOf(booking),
]

/** The department that orders, and whose talents are asked first: the middleman's, where there is one. */
export const homeOf = (booking: Pick<Booking, 'middleman_department_id' | 'department_id'>) =>
  booking.middleman_department_id ?? booking.department_id

export const managesBooking = (call: Call, { department_id, middleman_department_id }: Booking) =>
  call.manages(department_id) || call.manages(middleman_department_id)

/** Refuses whoever may not decide about the booking; tells whether they manage it, or only ordered it. */
export function requireEditor(call: Call, booking: Booking) {
  const isManager = managesBooking(call, booking)
  call.require(isManager || [booking.customer_id, booking.created_by_id].includes(call.caller.id))
  return { isManager }
}

/** The departments that asked this talent, or for which the talent applied. */
export function askedThrough(db: Database, booking: Booking, talentId: number) {
  const isTheirs = (record: { talent_id: number }) => record.talent_id === talentId
  const batches = booking.internal_batches.filter(({ entries }) => entries.some(isTheirs))
  const proposals = booking.accepts_proposals
    ? db.proposals.where((each) => each.booking_id === booking.id && isTheirs(each))
    : []
  return [...batches, ...proposals].map(({ department_id }) => department_id)
}

/** Where a talent works: in the departments of their pools, and where they left one but have shifts still. */
export function workplacesOf(db: Database, { id, talent_department_ids: ids }: User) {
  const isElsewhere = (booking: Booking) =>
    ![...departmentsOf(booking), ...askedThrough(db, booking, id)].some((each) => each && ids.includes(each))
  const kept = db.bookings.where(
    (booking) => ACTIVE.includes(booking.status_id) && isAssignedTo(booking, id) && isElsewhere(booking),
  )
  return [...new Set([...ids, ...kept.map((booking) => supplierOf(booking, id) ?? homeOf(booking))])]
}

/** The supplier that passed the request on to this talent, unless the customer has asked them too. */
export function supplierBehind(db: Database, booking: Booking, talentId: number) {
  const asking = db.departments.pick(askedThrough(db, booking, talentId).flatMap((id) => id ?? []))
  return asking.every(({ is_supplier }) => is_supplier) ? (asking[0]?.id ?? null) : null
}

/** A booking is open to those in whose lists it stands, and to colleagues of its departments. */
export function requireBookingReader(call: Call, booking: Booking) {
  const { db, caller } = call
  const departments = departmentsOf(booking)
  call.require(
    departments.some((id) => belongsTo(caller, id) || call.reads(id)) ||
      isAssignedTo(booking, caller.id) ||
      hasOpenRequest(db, booking, caller.id) ||
      hasProposed(db, booking, caller.id) ||
      askedSuppliers(booking).some((id) => call.reads(id)),
  )
}
