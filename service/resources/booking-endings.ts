// How bookings end: cancelled, without their talent, or done and rated.
import { refusals, refuse } from '../frame/answers'
import { number, text, whole } from '../frame/body'
import type { Call } from '../frame/call'
import { endpoints } from '../frame/endpoints'
import { BOOKING, type Booking, type Timeslot } from '../records/bookings'
import { ROLES } from '../records/people'
import { isAssignedTo, managesBooking, requireEditor } from '../rules/booking-access'
import { tellCancelled, tellWithdrawn } from '../rules/booking-news'
import { endChangeRequests, isInTime, policyOf } from '../rules/change-requests'
import { takeBack } from '../rules/giving'
import { callOffInterviews } from '../rules/interviews'
import { scheduleOf } from '../rules/slots'

/**
 * Every route makes its own checks before it changes a record, so a refusal there leaves the
 * booking as it was. Whole bookings, groups and the last remaining timeslot are all cancelled
 * through `cancelAll`, which filters by `mayCancel` and then hands each booking left to `cancel`.
 * A withdrawal leaves the booking standing and gives the talent's shifts back through `takeBack`.
 * Feedback is added to a completed booking after `isParty` has confirmed the role that the caller
 * claims.
 */
const { pending, assigned, started, completed, cancelled, inprogress, interviewing } = BOOKING
const CANCELLABLE: number[] = [pending, assigned]
/**
 * `cancelled` is in neither list, so a booking cannot be cancelled twice.
 */
const CANCELLABLE_BY_MANAGERS: number[] = [...CANCELLABLE, started, completed, inprogress, interviewing]

/**
 * The list is chosen for each booking anew, so within one group the caller may count as manager
 * for some bookings and not for others.
 */
const mayCancel = (call: Call, booking: Booking) =>
  (requireEditor(call, booking).isManager ? CANCELLABLE_BY_MANAGERS : CANCELLABLE).includes(booking.status_id)

/** Open requests end with the status. */
export function cancel(call: Call, booking: Booking) {
  const { db, caller } = call
  const { department_id, middleman_department_id } = booking
  // Someone who manages both departments counts as the customer's side, and the news then names
  // `department_id`.
  const isByMiddleman = call.manages(middleman_department_id) && !call.manages(department_id)
  Object.assign(booking, { status_id: cancelled, cancelled_at: db.now, cancelled_via: 'app', updated_at: db.now })
  endChangeRequests(db, booking)
  callOffInterviews(db, booking)
  const byDepartmentId = (isByMiddleman && middleman_department_id) || department_id
  tellCancelled(db, booking, { by: caller, byDepartmentId })
}

/**
 * Bookings past cancelling are skipped without a word, and the call is refused only when none is
 * left, which includes an empty group. If a caller who is no manager cancels a group of two
 * pending bookings and one completed, the two are cancelled and the third stays.
 */
function cancelAll(call: Call, bookings: Booking[]) {
  const open = bookings.filter((booking) => mayCancel(call, booking))
  if (!open.length) throw refuse('request', 'This booking can no longer be cancelled.')
  open.forEach((booking) => cancel(call, booking))
}

/** The policy in force for the shift lets talents withdraw until some time before it begins. */
function mayWithdraw({ db }: Call, booking: Booking, talentId: number) {
  const policy = policyOf(db, booking, talentId)
  // No policy at all counts the same as one that forbids withdrawing.
  if (!policy?.can_cancel_shift) return false
  return isInTime(db, booking, talentId, policy.cancel_shift_value, policy.cancel_shift_unit)
}

const FEEDBACK = {
  rating: number,
  comment: text,
  review_from_type: number,
  review_to_type: number,
  review_to_id: number,
}

/** Does the caller stand to the booking as they say? */
function isParty(call: Call, booking: Booking, role: number) {
  const { caller } = call
  if (role === ROLES.talent) return isAssignedTo(booking, caller.id)
  if (role === ROLES.supplier) {
    const suppliers = booking.assignments.map(({ external_department_id }) => external_department_id)
    // Managing one of these departments is enough. `manages` is passed without its `call`, so it
    // must work without `this`.
    return [booking.middleman_department_id, ...suppliers].some(call.manages)
  }
  // Holding the role is not enough: the caller must also be the booking's customer or manage it.
  return caller.roles.includes(role) && (booking.customer_id === caller.id || managesBooking(call, booking))
}

export const bookingEndings = endpoints({
  'POST bookings/:id/cancel': (call) => cancelAll(call, [call.db.bookings.get(call.params.id)]),

  'POST booking-groups/:id/cancel': (call) => {
    const group = call.db.bookingGroups.get(call.params.id)
    cancelAll(
      call,
      call.db.bookings.where(({ booking_group_id }) => booking_group_id === group.id),
    )
  },

  'PUT bookings/:id/timeslots/:slot/cancel': (call) => {
    const booking = call.db.bookings.get(call.params.id)
    call.requireSelf(booking.created_by_id)
    const slot = booking.timeslots.find(({ id }) => id === call.params.slot)
    if (!slot) throw refusals.notFound()
    if (slot.talent_id) throw refuse('request', 'This timeslot is filled.')
    const others = booking.timeslots.filter((each) => each !== slot)
    // A booking must keep at least one timeslot, so dropping the last one cancels the whole
    // booking, under the status rules of `mayCancel`.
    if (!others.length) return cancelAll(call, [booking])
    Object.assign(booking, scheduleOf(others, booking.booking_breaks), { updated_at: call.now })
    const isFilled = others.every(({ talent_id }) => talent_id)
    // Dropping the only open slot can complete a booking. With slot A taken and slot B open,
    // removing B leaves only A, so the pending booking becomes assigned.
    if (isFilled && booking.status_id === pending) booking.status_id = assigned
  },

  'POST bookings/:id/withdraw': (call) => {
    const { db, caller } = call
    const booking = db.bookings.get(call.params.id)
    const { talent_id } = whole(call.body, { talent_id: number })
    const isOwn = talent_id === caller.id
    if (!isOwn) call.require(managesBooking(call, booking))
    const isRunning = CANCELLABLE.includes(booking.status_id) && isAssignedTo(booking, talent_id)
    // The policy's time limit binds only talents who withdraw themselves; a manager may take them
    // off later, as long as the booking is pending or assigned.
    if (!isRunning || (isOwn && !mayWithdraw(call, booking, talent_id))) {
      throw refuse('request', 'You can no longer withdraw.')
    }
    const isOfTalent = (slot: Timeslot) => slot.talent_id === talent_id
    const shifts = booking.timeslots.filter(isOfTalent)
    // Read before `takeBack` receives these slots, since they may no longer name the supplier
    // afterwards.
    const supplierId = shifts[0]?.external_department_id ?? null
    takeBack(db, booking, shifts)
    if (isOwn) tellWithdrawn(db, booking, caller, supplierId)
  },

  'POST bookings/:id/feedback': (call) => {
    const { db, caller } = call
    const booking = db.bookings.get(call.params.id)
    const sent = whole(call.body, FEEDBACK)
    call.require(isParty(call, booking, sent.review_from_type))
    if (booking.status_id !== completed) throw refuse('request', 'This booking is not completed yet.')
    // The list admits whole stars only: 0, 6 and 4.5 are all refused.
    if (![1, 2, 3, 4, 5].includes(sent.rating)) throw refuse('rating', 'Choose one to five stars.')
    // One feedback is allowed for each pair of roles, not for each person: a second reviewer with
    // the same two types is refused.
    const isGiven = booking.feedbacks.some(
      ({ review_from_type, review_to_type }) =>
        review_from_type === sent.review_from_type && review_to_type === sent.review_to_type,
    )
    if (isGiven) throw refuse('request', 'Feedback has already been given.')
    // `review_from_id` stands after the spread, so the author is the caller whatever the body
    // holds.
    booking.feedbacks.push(db.part({ ...sent, booking_id: booking.id, review_from_id: caller.id }))
  },
})
