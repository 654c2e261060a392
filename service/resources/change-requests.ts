// Talents swap their shifts with colleagues, or hand them over.
import { refusals, refuse } from '../frame/answers'
import { listOf, number, oneOf, optional, record, text, whole } from '../frame/body'
import type { Call } from '../frame/call'
import type { Database } from '../frame/database'
import { endpoints } from '../frame/endpoints'
import { list, same, touching, type FilterRule } from '../frame/lists'
import { belongsTo } from '../frame/rights'
import { booking as presentBooking } from '../present/bookings'
import { changeRequest as present, colleague } from '../present/changes'
import type { Booking } from '../records/bookings'
import { CHANGE, type BookingChangeRequest } from '../records/time'
import { isAssignedTo, managesBooking, requireBookingReader } from '../rules/booking-access'
import {
  tellApprovedByPolicy,
  tellColleagues,
  tellDecided,
  tellOffered,
  tellRequester,
  tellTaken,
  tellTakenBack,
} from '../rules/change-news'
import {
  exchange,
  isAhead,
  isInTime,
  isLive,
  kindOf,
  policyOf,
  requireAhead,
  senderOf,
  settle,
} from '../rules/change-requests'
import { REASONS } from '../rules/giving'
import { isInPool, poolOf } from '../rules/pool'

/**
 * A request and the rows of its colleagues share these states. A request starts as `pending`, goes
 * to `customerReview` when someone takes the shift and a review is needed, and returns to
 * `pending` when that colleague backs out. `declined` and `awaitingShift` are set in the endpoints
 * below on a colleague's row, while the request keeps its own state.
 */
const { pending, approved, declined, customerReview, rejected, awaitingShift, cancelled } = CHANGE
/** Only these leave the shift free for another request of their kind. */
const FREEING: number[] = [rejected, cancelled]

const COLLEAGUES = { booking_change_request_users: listOf(record({ adopter_user_id: number })) }
const REQUEST = { ...COLLEAGUES, booking_id: number, requester_user_id: number, request_type: oneOf(1, 2) }
const REPLY = { assigned_user_id: number, swappable_booking_id: optional(number) }

/**
 * An id that is sent twice counts once, so no colleague gets two rows or is told twice.
 */
const colleaguesFrom = ({ body }: Call) => [
  ...new Set(whole(body, COLLEAGUES).booking_change_request_users.map(({ adopter_user_id }) => adopter_user_id)),
]

/** Rows for those who are not asked yet; all must be colleagues in the pool that sends the requester. */
function rowsFor(db: Database, booking: Booking, requesterId: number, colleagueIds: number[]) {
  // The pool is that of the department which sends the requester to this booking, not the one the
  // caller is looking at.
  const departmentId = senderOf(booking, requesterId)
  return colleagueIds.map((id) => {
    // One wrong id refuses the whole list. Since the error comes before any rows are returned,
    // callers store either all of the colleagues or none. Requesters can't ask themselves.
    if (id === requesterId || !isInPool(db.users.get(id), departmentId)) {
      throw refuse('booking_change_request_users', REASONS.stranger)
    }
    return db.part({ adopter_user_id: id, status_id: pending, swappable_booking_id: null })
  })
}

/** Refuses what the policy for this shift doesn't allow, or no longer. */
function requirePolicy(db: Database, booking: Booking, talentId: number, kind: 'swap' | 'transfer') {
  // Without a policy nothing is allowed. The name of the switch is put together from the kind, for
  // instance `activate_swap`.
  const policy = policyOf(db, booking, talentId)
  if (!policy?.[`activate_${kind}`]) throw refuse('request', 'This is not allowed here.')
  const { can_initiate_change_request_before_value: value, can_initiate_change_request_before_unit: unit } = policy
  // The deadline counts only if the policy has it switched on; otherwise value and unit are
  // ignored.
  if (policy.can_initiate_change_request_before && !isInTime(db, booking, talentId, value, unit)) {
    throw refuse('request', `You can ask for this until ${value} ${unit} before the shift.`)
  }
}

const requestOf = ({ db, params }: Call<'booking-change-requests/:id'>) => db.bookingChangeRequests.get(params.id)

/** The request, when it is the caller's own and still waits for colleagues. */
function ownRequest(call: Call<'booking-change-requests/:id'>) {
  // Ownership is checked before the state, so others are refused without learning whether the
  // request has ended or been taken.
  const request = requestOf(call)
  call.requireSelf(request.requester_user_id)
  requireWaiting(request)
  return request
}

function requireWaiting({ status_id }: BookingChangeRequest) {
  // Ended requests are tested first, to get their own message. What remains besides `pending`,
  // such as `customerReview` or `approved`, means that someone has the shift.
  if (FREEING.includes(status_id)) throw refuse('request', 'This request has ended.')
  if (status_id !== pending) throw refuse('request', 'Someone else has taken this shift.')
}

function requireLive(request: BookingChangeRequest) {
  if (!isLive(request)) throw refuse('request', 'This request has ended.')
}

/** Whoever had taken the shift doesn't any more: it waits for the other colleagues again. */
function giveBack(request: BookingChangeRequest, colleagueId: number) {
  // Only the colleague who holds the shift can free it. With 12 assigned, giving back for 15
  // changes nothing, while giving back for 12 clears the assignment and makes the request
  // `pending`.
  if (request.assigned_user_id === colleagueId) Object.assign(request, { assigned_user_id: null, status_id: pending })
}

/** What the request says of the caller as one of the colleagues asked. */
function ownRow(call: Call, request: BookingChangeRequest) {
  // This is the row inside the request, not a copy: offering and declining write to it directly.
  // Anyone without a row is refused.
  const row = request.users.find(({ adopter_user_id }) => adopter_user_id === call.caller.id)
  if (!row) throw refusals.forbidden()
  return row
}

/** The colleague takes the shift: at once where the policy agrees to everything, else after a review. */
function take({ db, caller }: Call, request: BookingChangeRequest, colleagueId: number) {
  const booking = db.bookings.get(request.booking_id)
  const kind = kindOf(request)
  // The policy is that of the requester's shift, also in a swap, where a second shift changes
  // hands.
  const policy = policyOf(db, booking, request.requester_user_id)
  // Time has passed since the request was made, so the shift is checked again, before either
  // branch changes anything.
  requireAhead(db, booking, request.requester_user_id)
  if (policy?.[`approve_all_${kind}_requests`]) {
    // No review follows on this path, so the caller's id is passed where the approval endpoint
    // passes the reviewer's.
    exchange(db, request, colleagueId, caller.id)
    return tellApprovedByPolicy(db, request, caller, policy[`notify_${kind}_only`])
  }
  // Nothing is exchanged yet. The colleague is only noted, and the shifts change hands when the
  // approval endpoint calls `exchange`.
  settle(request, colleagueId, customerReview)
  tellTaken(db, request, caller)
}

/** The caller's shifts that may be given in return: the requester must be able to take them. */
function swappable({ db, caller }: Call, { requester_user_id, booking_id }: BookingChangeRequest) {
  const requester = db.users.get(requester_user_id)
  // Shifts in any live request are left out, whoever made it and whether it is a swap or a
  // transfer. Otherwise one shift could be promised in two places at once.
  const taken = db.bookingChangeRequests.where(isLive).map((request) => request.booking_id)
  return db.bookings.where(
    (booking) =>
      isAhead(db, booking, caller.id) &&
      booking.id !== booking_id &&
      !taken.includes(booking.id) &&
      isInPool(requester, senderOf(booking, caller.id)),
  )
}

/**
 * The department is read from the booking behind each request. Filter values are text, hence the
 * conversion.
 */
const OF_DEPARTMENT = {
  'booking.department.id': (({ booking_id }, values, { db }) =>
    values.includes(String(db.bookings.get(booking_id).department_id))) as FilterRule<BookingChangeRequest>,
}

/**
 * `isShown` decides which requests the caller may see at all; the filters can only narrow that
 * down. Newest come first.
 */
const listRequests = (call: Call, isShown: (request: BookingChangeRequest) => boolean) =>
  list(call, 'booking_change_requests', call.db.bookingChangeRequests.where(isShown), {
    filters: { ...same('booking_id'), ...OF_DEPARTMENT },
    sort: '-created_at',
    present: (request) => present(call.db, request),
  })

const isAsked = ({ users }: BookingChangeRequest, userId: number) =>
  users.some(({ adopter_user_id }) => adopter_user_id === userId)

function requireRequestReader(call: Call, request: BookingChangeRequest) {
  // The requester and the colleagues asked need no right to the booking itself. A colleague who is
  // removed loses this way in, because it rests on their row.
  if (isAsked(request, call.caller.id) || request.requester_user_id === call.caller.id) return
  requireBookingReader(call, call.db.bookings.get(request.booking_id))
}

export const changeRequests = endpoints({
  'GET booking-change-requests': (call) =>
    listRequests(call, ({ requester_user_id, booking_id }) =>
      call.lists(requester_user_id, call.db.bookings.get(booking_id).department_id),
    ),

  'GET booking-change-requests/potential-talents': (call) => {
    const { db, caller, query } = call
    const departmentId = Number(query.get('pool_department_id')) || call.activeDepartmentId
    // Without a right to the department the list is empty; the call isn't refused.
    const isOpen = belongsTo(caller, departmentId) || call.reads(departmentId)
    // The caller is left out because `rowsFor` would refuse them as their own colleague.
    const others = isOpen ? poolOf(db, departmentId).filter(({ id }) => id !== caller.id) : []
    return list(call, 'users', others, { present: (talent) => colleague(db, talent) })
  },

  'POST booking-change-requests': (call) => {
    const { db, caller } = call
    const { booking_id, requester_user_id, request_type } = whole(call.body, REQUEST)
    const booking = db.bookings.get(booking_id)
    // An id of 0 stands for the caller; any other id has to be the caller's own.
    call.requireSelf(requester_user_id || caller.id)
    call.require(isAssignedTo(booking, caller.id))
    requireAhead(db, booking, caller.id)
    requirePolicy(db, booking, caller.id, kindOf({ request_type }))
    // One request of each kind may run for a shift, so a swap and a transfer can exist side by
    // side. Approved requests block as well as open ones: only rejected or cancelled ones make
    // room for another.
    const isBlocked = db.bookingChangeRequests.first(
      (each) =>
        each.booking_id === booking.id && each.request_type === request_type && !FREEING.includes(each.status_id),
    )
    if (isBlocked) throw refuse('request', 'There is already a request for this shift.')
    const colleagueIds = colleaguesFrom(call)
    if (!colleagueIds.length) throw refuse('booking_change_request_users', 'Choose at least one colleague.')
    // `rowsFor` runs while the record is being put together, so a colleague who isn't in the pool
    // stops the call before anything is stored.
    const request = db.bookingChangeRequests.add({
      booking_id,
      request_type,
      requester_user_id: caller.id,
      status_id: pending,
      assigned_user_id: null,
      approver_user_id: null,
      reject_reason: null,
      users: rowsFor(db, booking, caller.id, colleagueIds),
    })
    // News goes out only after the request has been stored, and the answer is presented last.
    tellRequester(db, request, caller)
    tellColleagues(db, request, caller, colleagueIds)
    return { booking_change_request: present(db, request) }
  },

  'GET booking-change-requests/:id': (call) => {
    const request = requestOf(call)
    requireRequestReader(call, request)
    return { booking_change_request: present(call.db, request) }
  },

  'PUT booking-change-requests/:id/mark-as-read': (call) => requireRequestReader(call, requestOf(call)),

  'GET users/:id/booking-change-requests': (call) =>
    listRequests(
      call,
      ({ requester_user_id, booking_id }) =>
        requester_user_id === call.params.id &&
        call.lists(call.params.id, call.db.bookings.get(booking_id).department_id),
    ),

  /** Those that wait for the user. */
  'GET users/:id/booking-change-requests/potential': (call) => {
    call.requireSelf(call.params.id)
    return listRequests(call, (request) => isLive(request) && isAsked(request, call.params.id))
  },

  /** Those that have ended, sent by the user or to them. */
  'GET users/:id/booking-change-requests/historic': (call) => {
    const { id } = call.params
    call.requireSelf(id)
    return listRequests(
      call,
      (request) => !isLive(request) && (request.requester_user_id === id || isAsked(request, id)),
    )
  },

  'PUT booking-change-requests/:id/add-talents': (call) => {
    const { db, caller } = call
    const request = ownRequest(call)
    // Colleagues who already have a row are passed over silently, also those who declined: their
    // row and its state stay as they are. Two rows for one person would leave `find` seeing only
    // the first.
    const newcomers = colleaguesFrom(call).filter((id) => !request.users.some((row) => row.adopter_user_id === id))
    // The new rows are complete before `push` runs, so a refusal leaves the list of colleagues
    // untouched.
    request.users.push(...rowsFor(db, db.bookings.get(request.booking_id), caller.id, newcomers))
    tellColleagues(db, request, caller, newcomers)
  },

  /** Also after somebody has taken the shift, until the review. */
  'PUT booking-change-requests/:id/remove-talents': (call) => {
    const request = requestOf(call)
    // `ownRequest` won't do here, since it refuses once someone has taken the shift.
    call.requireSelf(request.requester_user_id)
    requireLive(request)
    const removed = colleaguesFrom(call)
    request.users = request.users.filter(({ adopter_user_id }) => !removed.includes(adopter_user_id))
    // If the colleague who had taken the shift is among those removed, the request must go back to
    // waiting, or it would stay assigned to someone without a row.
    removed.forEach((id) => giveBack(request, id))
  },

  'GET booking-change-requests/:id/swappable-shifts': (call) =>
    list(call, 'bookings', swappable(call, requestOf(call)), {
      filters: {
        between_dates: touching<Booking>(
          ({ start_date }) => start_date,
          ({ end_date }) => end_date,
        ),
      },
      sort: 'start_date',
      present: (booking) => presentBooking(call.db, booking),
    }),

  'POST booking-change-requests/:id/offer': (call) => {
    const { db, caller } = call
    const request = requestOf(call)
    const row = ownRow(call, request)
    const { assigned_user_id, swappable_booking_id } = whole(call.body, REPLY)
    call.requireSelf(assigned_user_id || caller.id)
    requireWaiting(request)
    // The list of swappable shifts is worked out afresh, so a shift that has begun to be
    // unsuitable since the caller saw it is refused. Transfers take no offers at all.
    if (kindOf(request) !== 'swap' || !swappable(call, request).some(({ id }) => id === swappable_booking_id)) {
      throw refuse('swappable_booking_id', "This shift can't be offered.")
    }
    // Only the row changes. The request stays `pending`, so several colleagues can have offers
    // open at once, and a second offer by the same colleague replaces their first.
    Object.assign(row, { status_id: awaitingShift, swappable_booking_id })
    tellOffered(db, request, caller)
  },

  /** A colleague takes over a shift, or the requester takes the shift that a colleague offers. */
  'PUT booking-change-requests/:id/accept': (call) => {
    const request = requestOf(call)
    const sent = whole(call.body, REPLY)
    const isSwap = kindOf(request) === 'swap'
    // In a swap the requester has the last word, choosing among the offers; in a transfer the
    // colleague accepts for themselves.
    if (isSwap) call.requireSelf(request.requester_user_id)
    else ownRow(call, request)
    // The id in the body counts only for a swap. In a transfer it is ignored and the caller takes
    // the shift.
    const colleagueId = isSwap ? sent.assigned_user_id : call.caller.id
    // The same answer once more changes nothing.
    if (request.assigned_user_id === colleagueId && !FREEING.includes(request.status_id)) return
    requireWaiting(request)
    const offer = request.users.find(({ adopter_user_id }) => adopter_user_id === colleagueId)?.swappable_booking_id
    // The shift may be left out of the reply, but if it is sent it must be the one on offer now.
    // With 31 on offer, a reply without a shift passes and one that names 30 is refused, so a
    // requester can't accept an offer that has since changed. A colleague who wasn't asked has no
    // offer and fails here too.
    if (isSwap && (!offer || offer !== (sent.swappable_booking_id ?? offer))) {
      throw refuse('swappable_booking_id', 'This shift is not offered.')
    }
    // The shift given in return must still lie ahead for the colleague; `take` checks the same for
    // the requester's shift.
    if (offer) requireAhead(call.db, call.db.bookings.get(offer), colleagueId)
    take(call, request, colleagueId)
  },

  /** Whoever has taken the shift may still change their mind until the review. */
  'PUT booking-change-requests/:id/decline': (call) => {
    const request = requestOf(call)
    const row = ownRow(call, request)
    requireLive(request)
    // The offer is cleared along with the state, so `accept` can no longer find it.
    Object.assign(row, { status_id: declined, swappable_booking_id: null })
    giveBack(request, call.caller.id)
  },

  'PUT booking-change-requests/:id/approval': (call) => {
    const { db, caller } = call
    const request = requestOf(call)
    call.require(managesBooking(call, db.bookings.get(request.booking_id)))
    const { status_id, reject_reason } = whole(call.body, {
      status_id: oneOf(approved, rejected),
      reject_reason: optional(text),
    })
    const { assigned_user_id } = request
    requireLive(request)
    // A decision needs a colleague who holds the shift and a review that is still open, so a
    // second decision on the same request is refused.
    if (request.status_id !== customerReview || !assigned_user_id) {
      throw refuse('request', 'Nobody has taken this shift yet.')
    }
    // Approval moves the shifts; a rejection only closes the request, with the colleague's id kept
    // for `settle`.
    if (status_id === approved) exchange(db, request, assigned_user_id, caller.id)
    else settle(request, assigned_user_id, rejected)
    // Who decided and why is written before `tellDecided` gets the request, so the news can draw
    // on both.
    Object.assign(request, { approver_user_id: caller.id, reject_reason })
    tellDecided(db, request, caller)
  },

  'PUT booking-change-requests/:id/cancel': (call) => {
    const request = requestOf(call)
    call.requireSelf(request.requester_user_id)
    requireLive(request)
    // Cancelled is one of the `FREEING` states, so the same shift can be put into a new request
    // straight away.
    request.status_id = cancelled
    tellTakenBack(call.db, request, call.caller)
  },
})
