// Who learns of requests to exchange or hand over a shift.
import type { Database } from '../frame/database'
import { usersOf } from '../frame/rights'
import { ROLES, type User } from '../records/people'
import { CHANGE, type BookingChangeRequest } from '../records/time'
import { kindOf, senderOf } from './change-requests'
import { aboutChange, notify, type News } from './notify'

/**
 * `isActionable` travels on to `notify`, while `colleagueId` is split off in `send` and handed to
 * `aboutChange`.
 */
type Options = Pick<News, 'isActionable'> & {
  /** The other party, where it is not settled yet who that will be. */
  colleagueId?: number
}

/** One sender for each side. Types are named without their kind: "created-to-colleagues". */
function sendersFor(db: Database, request: BookingChangeRequest, by: User) {
  const { requester_user_id, assigned_user_id, users } = request
  const booking = db.bookings.get(request.booking_id)
  const kind = kindOf(request)
  // Once it is approved the colleague has the shift.
  const holder = booking.assignments.find(({ talent_id }) => [requester_user_id, assigned_user_id].includes(talent_id))
  // With supplier 40 sending the holder this is 40; without an external department, `senderOf`
  // falls back to the middleman's department, then the customer's. Both talents' news is filed
  // under it.
  const talentsDepartment = senderOf(booking, holder?.talent_id ?? requester_user_id)
  // The rows aren't filtered by status, so a colleague who declined still counts as a party.
  // Anybody else acts for the customer's department.
  const isParty = [requester_user_id, ...users.map(({ adopter_user_id }) => adopter_user_id)].includes(by.id)
  const byDepartmentId = isParty ? talentsDepartment : booking.department_id

  const send = (type: string, to: User[], role: number, departmentId: number, { colleagueId, ...options }: Options) =>
    notify(db, {
      ...options,
      by,
      byDepartmentId,
      type: `${kind}-${type}`,
      to,
      role,
      departmentId,
      data: aboutChange(db, request, colleagueId),
    })
  return {
    isSwap: kind === 'swap',
    // `assigned_user_id` may be null while nobody has taken the shift; it is then looked up as 0.
    tellTalent: (type: string, talentId: number | null, options: Options = {}) =>
      send(type, db.users.pick([talentId ?? 0]), ROLES.talent, talentsDepartment, options),
    tellCustomers: (type: string, options: Options = {}) =>
      send(type, usersOf(db, booking.department_id, ROLES.customer), ROLES.customer, booking.department_id, options),
  }
}

/** These colleagues are asked. */
export function tellColleagues(db: Database, request: BookingChangeRequest, by: User, colleagueIds: number[]) {
  const { tellTalent } = sendersFor(db, request, by)
  // One message each instead of one for all, because the data is built around the colleague who
  // receives it.
  colleagueIds.forEach((id) => tellTalent('created-to-colleagues', id, { colleagueId: id, isActionable: true }))
}

export const tellRequester = (db: Database, request: BookingChangeRequest, by: User) =>
  sendersFor(db, request, by).tellTalent('created-to-original-talent', request.requester_user_id)

/** The colleague offers a shift in return. */
export function tellOffered(db: Database, request: BookingChangeRequest, by: User) {
  const { tellTalent } = sendersFor(db, request, by)
  const colleague = { colleagueId: by.id }
  // `by` has to be the colleague who offers, as their id stands for the other party in both
  // messages. Only the requester has something to answer.
  tellTalent('counter-offer-to-original-talent', request.requester_user_id, { ...colleague, isActionable: true })
  tellTalent('counter-offer-to-counter-talent', by.id, colleague)
}

/** A colleague takes the shift, once a manager agrees. */
export function tellTaken(db: Database, request: BookingChangeRequest, by: User) {
  // `assigned_user_id` must be set before this call: it addresses the taker and keeps them out of
  // the messages to the others.
  const { isSwap, tellTalent, tellCustomers } = sendersFor(db, request, by)
  tellCustomers('request', { isActionable: true })
  tellTalent('accepted-to-counter-talent', request.assigned_user_id)
  // In a swap the requester gets no message from here.
  if (!isSwap) tellTalent('accepted-to-original-talent', request.requester_user_id)
  // With rows for 5, 6 and 7, where 5 takes the shift and 6 has declined, only 7 is told:
  // "transfer-accepted-to-other-colleagues", or "swap-accepted-to-colleagues".
  request.users
    .filter((row) => row.adopter_user_id !== request.assigned_user_id && row.status_id !== CHANGE.declined)
    .forEach((row) => tellTalent(`accepted-to-${isSwap ? '' : 'other-'}colleagues`, row.adopter_user_id))
}

function tellBoth(db: Database, request: BookingChangeRequest, by: User, outcome: string) {
  const { tellTalent } = sendersFor(db, request, by)
  tellTalent(`${outcome}-to-original-talent`, request.requester_user_id)
  tellTalent(`${outcome}-to-counter-talent`, request.assigned_user_id)
}

/**
 * Reads the outcome from the request, so its status has to be settled first; whatever isn't
 * approved is told as rejected.
 */
export const tellDecided = (db: Database, request: BookingChangeRequest, by: User) =>
  tellBoth(db, request, by, request.status_id === CHANGE.approved ? 'approved' : 'rejected')

/** The policy agreed in place of a manager. */
export function tellApprovedByPolicy(db: Database, request: BookingChangeRequest, by: User, tellsCustomers: boolean) {
  // The spelling differs by recipient: talents in a swap get "swap-auto-approve-to-…", customers
  // "swap-auto-approved". A transfer tells its talents plain "approved", as if a manager had
  // decided.
  tellBoth(db, request, by, kindOf(request) === 'swap' ? 'auto-approve' : 'approved')
  if (tellsCustomers) sendersFor(db, request, by).tellCustomers('auto-approved')
}

export function tellTakenBack(db: Database, request: BookingChangeRequest, by: User) {
  const { tellTalent } = sendersFor(db, request, by)
  // Every colleague with a row hears of it, even one who declined; the requester doesn't.
  request.users.forEach(({ adopter_user_id: id }) => tellTalent('cancelled-to-colleagues', id, { colleagueId: id }))
}
