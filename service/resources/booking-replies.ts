// Requests for a booking and the answers to them.
import { refuse } from '../frame/answers'
import { flag, listOf, number, whole } from '../frame/body'
import type { Call } from '../frame/call'
import { endpoints } from '../frame/endpoints'
import { groupOf } from '../present/shifts'
import type { Booking, Timeslot } from '../records/bookings'
import { ROLES, type User } from '../records/people'
import { askTalents, declineAsSupplier, declineAsTalent, sendAgain } from '../rules/asking'
import { missedShifts } from '../rules/availability'
import { askedThrough, departmentsOf, managesBooking, supplierBehind } from '../rules/booking-access'
import { tellAssigned, tellDeclined, type Giver } from '../rules/booking-news'
import { answeredBy, giveBookings, makeRoom, openBookings, REASONS, reasonsAgainst, refuseReply } from '../rules/giving'
import { isInPool } from '../rules/pool'
import { askedSuppliers, hasOpenRequest, takesAnswers, takesProposals } from '../rules/requests'

/**
 * Takes answers to a booking and applies them to the bookings of its group that are still open to
 * them. For an acceptance, `taking` or `giving` settles who hands the booking over and through
 * which supplier, `reasonsAgainst` tests the talent, and only then does `giveBookings` run.
 * Forwarding shares `answeringDepartment` with `giving`, so the same rules decide for whom the
 * caller speaks. Declining and resending work on the group's members that pass `takesAnswers`.
 */
const RESENDING = { include_unavailable: flag, talents: listOf(number), suppliers: listOf(number) }

/** The department for which somebody answers who is no talent: the one named, else their active one. */
function answeringDepartment(call: Call, booking: Booking, sentId: number) {
  const { db, activeDepartmentId } = call
  // A sent id of 0 counts as none, so the search goes on to the active department and at last to
  // the booking's own.
  const department = db.departments.get(sentId || activeDepartmentId || booking.department_id)
  call.requireManager(department.id)
  const hasBooking = departmentsOf(booking).includes(department.id)
  // A customer's department needs the right to manage the booking. A supplier gets through if it
  // already belongs to the booking or has been asked for it.
  if (!department.is_supplier) call.require(managesBooking(call, booking))
  else if (!hasBooking && !askedSuppliers(booking).includes(department.id)) throw refuseReply(REASONS.notAsked)
  return department
}

/**
 * `giver` is the side that acts and `supplierId` the supplier the talent comes through. They can
 * differ: a customer may pick a talent who was asked by a supplier.
 */
type Giving = { giver: Giver; byDepartmentId: number; supplierId: number | null }

/** The talent takes the booking. */
function taking({ db, caller }: Call, booking: Booking): Giving {
  if (!hasOpenRequest(db, booking, caller.id)) throw refuseReply(REASONS.notAsked)
  // Where proposals are taken, being asked does not entitle a talent to the booking.
  if (takesProposals(db, booking)) throw refuseReply(REASONS.market)
  const supplierId = supplierBehind(db, booking, caller.id)
  // The talent answers in the supplier's name if one stands behind the request, else in that of
  // the booking's department.
  return { giver: 'talent', byDepartmentId: supplierId ?? booking.department_id, supplierId }
}

/** A customer or a supplier gives the booking to one of their pool; customers also to whoever was asked. */
function giving(call: Call, booking: Booking, talent: User, sentDepartmentId: number): Giving {
  const { id, is_supplier } = answeringDepartment(call, booking, sentDepartmentId)
  const isOurs = isInPool(talent, id)
  // Suppliers are held to their own pool, whereas a customer may also choose an outsider who was
  // asked along some way.
  if (!isOurs && (is_supplier || !askedThrough(call.db, booking, talent.id).length)) {
    throw refuseReply(REASONS.stranger)
  }
  // On the marketplace a supplier only replaces its own.
  const isOfOurs = (slot: Timeslot) => slot.external_department_id === id
  // A supplier without a missed shift of its own on this booking is refused here; one such shift
  // is enough to get past.
  if (is_supplier && takesProposals(call.db, booking) && !missedShifts(call.db, booking).some(isOfOurs)) {
    throw refuseReply(REASONS.market)
  }
  if (is_supplier) return { giver: 'supplier', byDepartmentId: id, supplierId: id }
  // Someone in the customer's own pool counts as theirs, even if a supplier asked them too.
  return {
    giver: 'customer',
    byDepartmentId: id,
    supplierId: isOurs ? null : supplierBehind(call.db, booking, talent.id),
  }
}

export const bookingReplies = endpoints({
  'POST bookings/:id/accept': (call) => {
    const { db, caller, isTalent } = call
    const booking = db.bookings.get(call.params.id)
    const { talent_id, department_id } = whole(call.body, { talent_id: number, department_id: number })
    // Talents can accept only for themselves; everyone else is checked in `giving`.
    if (isTalent) call.requireSelf(talent_id)
    const talent = db.users.get(talent_id)
    const all = openBookings(db, booking)
    const how = isTalent ? taking(call, booking) : giving(call, booking, talent, department_id)
    // Set only when a supplier gives. For talents and customers it stays null, and all the open
    // bookings are handed over.
    const giverId = how.giver === 'supplier' ? how.byDepartmentId : null
    const open = giverId ? answeredBy(all, booking, giverId) : all
    const reasons = reasonsAgainst(db, open, giverId)(talent)
    // The talent is tested against the whole set, so one reason refuses the lot and no booking is
    // given singly.
    if (reasons.length) throw refuseReply(...reasons)
    // When a customer picks a supplier's talent, `supplierId` is set while `giverId` stays null.
    giveBookings(db, open, talent.id, { byId: caller.id, supplierId: how.supplierId, giverId })
    tellAssigned(
      db,
      booking,
      { by: caller, byDepartmentId: how.byDepartmentId },
      {
        ...how,
        talent,
        count: open.length,
      },
    )
  },

  'POST bookings/:id/decline': (call) => {
    const { db, caller, role, activeDepartmentId } = call
    const booking = db.bookings.get(call.params.id)
    const sent = whole(call.body, { talent_id: number, supplier_id: number, department_id: number })
    // One answer covers the whole group, except the members that no longer take answers. The news
    // below counts just those that remain.
    const group = groupOf(db, booking).filter(takesAnswers)

    // This branch returns on its own; any other role must pass the talent's checks further down.
    if (role === ROLES.supplier) {
      const supplier = db.departments.get(sent.department_id || activeDepartmentId)
      call.requireManager(supplier.id)
      if (!askedSuppliers(booking).includes(supplier.id)) throw refuseReply(REASONS.notAsked)
      group.forEach((each) => declineAsSupplier(db, each, supplier.id))
      return tellDeclined(db, booking, { by: caller, byDepartmentId: supplier.id }, supplier.name, group.length)
    }
    call.requireSelf(sent.talent_id)
    if (!hasOpenRequest(db, booking, caller.id)) throw refuseReply(REASONS.notAsked)
    // Looked up before the declines, while the talent's request is still open.
    const byDepartmentId = supplierBehind(db, booking, caller.id) ?? booking.department_id
    group.forEach((each) => declineAsTalent(db, each, caller.id))
    tellDeclined(db, booking, { by: caller, byDepartmentId }, caller.name, group.length)
  },

  'POST bookings/:id/forward': (call) => {
    const { db, caller } = call
    const booking = db.bookings.get(call.params.id)
    const { talent_ids, department_id } = whole(call.body, { talent_ids: listOf(number), department_id: number })
    const all = openBookings(db, booking)
    const department = answeringDepartment(call, booking, department_id)
    // With nobody chosen, the loop below would make room on each booking and then ask no one.
    if (!talent_ids.length) throw refuseReply('Nobody is chosen.')
    const supplierId = department.is_supplier ? department.id : null
    const open = supplierId ? answeredBy(all, booking, supplierId) : all
    const reasonsOf = reasonsAgainst(db, open, supplierId)
    // Everybody chosen is checked before anyone is asked, so one unsuitable talent stops the whole
    // forwarding.
    const reasons = talent_ids.flatMap((id) => {
      const talent = db.users.get(id)
      return isInPool(talent, department.id) ? reasonsOf(talent) : [REASONS.stranger]
    })
    // The set drops repeats: three strangers among the chosen give that reason once.
    if (reasons.length) throw refuseReply(...new Set(reasons))
    for (const each of open) {
      // Room is made on a booking before the new talents are asked for it.
      makeRoom(db, each, supplierId)
      askTalents(db, each, talent_ids, department.id, caller)
    }
  },

  /** How urgently it is sent, and past whose wish for quiet, concerns the messages alone. */
  'POST bookings/:id/resend': (call) => {
    const { db, caller } = call
    const booking = db.bookings.get(call.params.id)
    call.require(managesBooking(call, booking))
    if (!takesAnswers(booking)) throw refuse('request', REASONS.assigned)
    const { include_unavailable, ...recipients } = whole(call.body, RESENDING)
    const group = groupOf(db, booking).filter(takesAnswers)
    const reasonsOf = reasonsAgainst(db, group)
    // Handed on to `sendAgain`, so that the same test can be applied there to each person. With
    // `include_unavailable` it lets everyone through.
    const mayAsk = (id: number) => include_unavailable || !reasonsOf(db.users.get(id)).length
    // Only talents named in the request can stop it, and the first reason found is the one
    // reported. Named suppliers are not tested here.
    const [reason] = include_unavailable ? [] : db.users.pick(recipients.talents).flatMap(reasonsOf)
    if (reason) throw refuse('talents', reason)
    group.forEach((each) => sendAgain(db, each, { ...recipients, sender: caller, mayAsk }))
  },
})
