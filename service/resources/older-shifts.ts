// Shifts of the older schedule, and the requests to swap them or to hand them over.
import { refusals, refuse } from '../frame/answers'
import { listOf, need, number, oneOf, optional, record, stamp, whole } from '../frame/body'
import type { Call } from '../frame/call'
import { endpoints } from '../frame/endpoints'
import { list, same, touching } from '../frame/lists'
import { shiftChangeRequest, shiftManager } from '../present/older-shifts'
import { CHANGE, CHANGE_TYPES, type ShiftChangeRequest, type ShiftManager } from '../records/time'

const { pending, approved, declined, customerReview, awaitingShift } = CHANGE
const OFFER = { swappable_shift_manager_id: optional(number) }
const SHIFT = {
  department_id: number,
  service_id: number,
  assigned_talent_id: number,
  shift_start: stamp,
  shift_end: stamp,
}
const REQUEST = {
  shift_manager_id: number,
  request_type: oneOf(CHANGE_TYPES.swap, CHANGE_TYPES.transfer),
  shift_change_request_users: listOf(record({ adopter_user_id: number })),
}

/**
 * Both lists of a user come through here and differ only in isShown. The user in the path must be
 * the caller, which is checked before any request is looked at.
 */
function listRequests(call: Call<'users/:id'>, isShown: (request: ShiftChangeRequest) => boolean) {
  const { db, params } = call
  call.requireSelf(params.id)
  return list(call, 'shift_change_requests', db.shiftChangeRequests.where(isShown), {
    sort: '-created_at',
    present: (request) => shiftChangeRequest(db, request),
  })
}

type OfRequest = Call<'shift-change-requests/:id'>

/** The request, while it waits for an answer of colleagues or of the requester. */
function openRequest({ db, params }: OfRequest) {
  const request = db.shiftChangeRequests.get(params.id)
  // A request in customerReview is refused too: once someone has taken the shift, offers,
  // acceptance and declining are over and only the approval remains.
  if (![pending, awaitingShift].some((status) => status === request.status_id)) {
    throw refuse('request', 'This request has ended.')
  }
  return request
}

function ownRow({ caller }: OfRequest, { users }: ShiftChangeRequest) {
  // Each colleague who was asked has one row with a status of its own. Whoever is not among them
  // may not answer.
  const row = users.find(({ adopter_user_id }) => adopter_user_id === caller.id)
  if (!row) throw refusals.forbidden()
  return row
}

/** A colleague offers a shift of their own in return. */
function offer(call: OfRequest, request: ShiftChangeRequest) {
  const row = ownRow(call, request)
  const { swappable_shift_manager_id } = whole(call.body, OFFER)
  const shift = call.db.shiftManagers.find(swappable_shift_manager_id)
  // Also refuses when no shift is found, since the missing talent then differs from the caller's
  // number.
  if (shift?.assigned_talent_id !== call.caller.id) throw refuse('request', "This shift can't be offered.")
  // Only the row changes, not the request, so other colleagues can still make offers and the
  // requester can choose among them. A second offer by the same colleague replaces the first.
  Object.assign(row, { status_id: awaitingShift, swappable_shift_manager_id })
}

/** Both shifts change hands, or the one that is handed over. */
function exchange(
  db: Call['db'],
  { shift_manager_id, requester_user_id, assigned_user_id, users }: ShiftChangeRequest,
) {
  // If user 1 gives shift 10 to user 2, whose row names shift 20, then shift 10 goes to user 2 and
  // shift 20 to user 1. If the row names no shift, only shift 10 moves.
  const row = users.find(({ adopter_user_id }) => adopter_user_id === assigned_user_id)
  const returned = db.shiftManagers.find(row?.swappable_shift_manager_id)
  Object.assign(db.shiftManagers.get(shift_manager_id), { assigned_talent_id: assigned_user_id })
  if (returned) returned.assigned_talent_id = requester_user_id
}

export const olderShifts = endpoints({
  'GET shift-managers': (call) =>
    list(
      call,
      'shift_managers',
      call.db.shiftManagers.where((shift) => call.lists(shift.assigned_talent_id, shift.department_id)),
      {
        filters: {
          ...same('assigned_talent_id', 'department_id'),
          // Uses the first value sent as both ends of the period, so it asks for the shifts that
          // start on that one day.
          shift_start: (shift, [day = '']) => touching<ShiftManager>((one) => one.shift_start)(shift, [day, day], call),
        },
        sort: '-created_at',
        present: (shift) => shiftManager(call.db, shift),
      },
    ),

  'POST shift-managers': (call) => {
    const shift = whole(call.body, SHIFT)
    call.requireManager(shift.department_id)
    need(shift, 'shift_start', 'shift_end')
    // Entered by a manager, the shift counts as approved at once and goes through no further step.
    return { shift_manager: shiftManager(call.db, call.db.shiftManagers.add({ ...shift, status_id: approved })) }
  },

  'POST shift-change-requests': ({ db, body, caller }) => {
    const { shift_change_request_users: colleagues, ...request } = whole(body, REQUEST)
    const shift = db.shiftManagers.get(request.shift_manager_id)
    // Only the talent who has the shift may give it away; being its manager is not enough here.
    if (shift.assigned_talent_id !== caller.id) throw refusals.forbidden()
    if (!colleagues.length) throw refuse('request', 'Choose at least one colleague.')
    // Every colleague starts as pending with nothing offered. Who takes the shift stays empty
    // until somebody is accepted, and who approved it until a manager decides.
    const added = db.shiftChangeRequests.add({
      ...request,
      status_id: pending,
      requester_user_id: caller.id,
      assigned_user_id: null,
      approver_user_id: null,
      users: colleagues.map(({ adopter_user_id }) =>
        db.part({ adopter_user_id, status_id: pending, swappable_shift_manager_id: null }),
      ),
    })
    return { shift_change_request: shiftChangeRequest(db, added) }
  },

  /** The requester takes an offer, or a colleague the shift; in a swap the colleague only offers one in return. */
  'PUT shift-change-requests/:id/accept': (call) => {
    const request = openRequest(call)
    const isRequester = request.requester_user_id === call.caller.id
    // In a swap a colleague can't take the shift outright, so accepting means the same as calling
    // the offer endpoint; the request stays open until the requester picks.
    if (request.request_type === CHANGE_TYPES.swap && !isRequester) return offer(call, request)
    const { assigned_user_id, swappable_shift_manager_id } = whole(call.body, { ...OFFER, assigned_user_id: number })
    // The requester must name the colleague and the shift exactly as they stand in one row. The
    // middle condition demands a real offer: without it, a row that offers nothing could match a
    // body that names no shift. A colleague taking over a transfer is found by their own row
    // instead.
    const row = isRequester
      ? request.users.find(
          (each) =>
            each.adopter_user_id === assigned_user_id &&
            each.swappable_shift_manager_id &&
            each.swappable_shift_manager_id === swappable_shift_manager_id,
        )
      : ownRow(call, request)
    if (!row) throw refuse('request', 'This shift is not offered.')
    // The number comes from the row, not from the body, so a colleague can't accept in someone
    // else's name. No shift changes hands yet; that waits for the approval.
    Object.assign(request, { assigned_user_id: row.adopter_user_id, status_id: customerReview })
  },

  'POST shift-change-requests/:id/offer': (call) => offer(call, openRequest(call)),

  /** Whoever sent the request ends it; a colleague who declines leaves it to the others. */
  'PUT shift-change-requests/:id/decline': (call) => {
    const request = openRequest(call)
    if (request.requester_user_id === call.caller.id) request.status_id = declined
    else ownRow(call, request).status_id = declined
    // Ends the request when nobody is left to take it. With three colleagues asked, two refusals
    // leave it open and the third closes it; a row with an offer still counts as open.
    if (request.users.every(({ status_id }) => status_id === declined)) request.status_id = declined
  },

  'PUT shift-change-requests/:id/approval': (call) => {
    const { db, params, caller } = call
    const request = db.shiftChangeRequests.get(params.id)
    call.requireManager(db.shiftManagers.get(request.shift_manager_id).department_id)
    if (request.status_id !== customerReview) {
      // Called only for its refusal: an ended request is reported as ended, and one that is still
      // open goes on to the next line.
      openRequest(call)
      throw refuse('request', 'Nobody has taken this shift yet.')
    }
    const { status_id } = whole(call.body, { status_id: oneOf(approved, declined) })
    // Only an approval moves shifts. It relies on assigned_user_id, which accept has set by the
    // time a request reaches customerReview.
    if (status_id === approved) exchange(db, request)
    Object.assign(request, { status_id, approver_user_id: caller.id })
  },

  'GET users/:id/shift-change-requests': (call) =>
    listRequests(call, ({ requester_user_id }) => requester_user_id === call.params.id),

  /** Those in which colleagues ask the user, and those that wait for the user's approval. */
  'GET users/:id/shift-change-requests/potential': (call) =>
    listRequests(
      call,
      ({ users, status_id, shift_manager_id }) =>
        users.some(({ adopter_user_id }) => adopter_user_id === call.params.id) ||
        (status_id === customerReview && call.manages(call.db.shiftManagers.get(shift_manager_id).department_id)),
    ),
})
