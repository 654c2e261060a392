// Requests to exchange or hand over a shift.
import { refuse } from '../frame/answers'
import type { Database } from '../frame/database'
import { addMinutes } from '../frame/time'
import type { Booking } from '../records/bookings'
import { CHANGE, CHANGE_TYPES, type BookingChangeRequest, type ShiftSetting } from '../records/time'
import { replaceTalent } from './assignments'
import { obstaclesDuring } from './availability'
import { AHEAD, homeOf, isAssignedTo } from './booking-access'
import { shiftPolicyFor } from './settings'
import { spanOfTalent } from './slots'

const LIVE: number[] = [CHANGE.pending, CHANGE.customerReview]

/** Does it still wait for a colleague or a manager? */
export const isLive = ({ status_id }: BookingChangeRequest) => LIVE.includes(status_id)

/** Ends what these talents have under way for shifts of a booking that they no longer have; else what everybody has. */
export function endChangeRequests(db: Database, { id }: Booking, talentIds?: number[]) {
  for (const request of db.bookingChangeRequests) {
    const isTheirs = talentIds?.includes(request.requester_user_id) ?? true
    if (request.booking_id === id && isTheirs && isLive(request)) request.status_id = CHANGE.cancelled
  }
}

export const kindOf = ({ request_type }: Pick<BookingChangeRequest, 'request_type'>) =>
  request_type === CHANGE_TYPES.swap ? 'swap' : 'transfer'

/** The policy that holds for the talent's shift. */
export const policyOf = (db: Database, { department_id }: Booking, talentId: number) =>
  shiftPolicyFor(db, talentId, department_id)

/** Is there still as much time before the talent's shift as the policy wants? */
export const isInTime = (
  db: Database,
  booking: Booking,
  talentId: number,
  value: number,
  unit: ShiftSetting['cancel_shift_unit'],
) => addMinutes(db.now, value * (unit === 'hours' ? 60 : 1)) <= spanOfTalent(booking, talentId).start_date

/** The department that sends the talent to this booking: their colleagues are those of its pool. */
export const senderOf = (booking: Booking, talentId: number) =>
  booking.assignments.find(({ talent_id }) => talent_id === talentId)?.external_department_id ?? homeOf(booking)

/** Does the talent have this shift ahead of them? */
export const isAhead = (db: Database, booking: Booking, talentId: number) =>
  AHEAD.includes(booking.status_id) &&
  isAssignedTo(booking, talentId) &&
  spanOfTalent(booking, talentId).start_date > db.now

export function requireAhead(db: Database, booking: Booking, talentId: number) {
  if (!isAhead(db, booking, talentId)) throw refuse('request', 'This shift can no longer be exchanged.')
}

/** The colleague who takes the shift, and how far it is: the same for the request and for their row in it. */
export function settle(request: BookingChangeRequest, colleagueId: number, status_id: number) {
  Object.assign(request, { assigned_user_id: colleagueId, status_id })
  request.users.filter((row) => row.adopter_user_id === colleagueId).forEach((row) => (row.status_id = status_id))
}

/** The assigned talents change. Refused when one of them is not free, the exchanged shifts left out. */
export function exchange(db: Database, request: BookingChangeRequest, colleagueId: number, byId: number) {
  const requesterId = request.requester_user_id
  const row = request.users.find(({ adopter_user_id }) => adopter_user_id === colleagueId)
  const returned = db.bookings.find(row?.swappable_booking_id)
  const moves = [
    { booking: db.bookings.get(request.booking_id), from: requesterId, to: colleagueId },
    ...(returned ? [{ booking: returned, from: colleagueId, to: requesterId }] : []),
  ]
  const exchanged = moves.map(({ booking }) => booking.id)
  for (const { booking, from, to } of moves) {
    requireAhead(db, booking, from)
    const slots = booking.timeslots.filter(({ talent_id }) => talent_id === from)
    const [obstacle] = obstaclesDuring(db, slots, exchanged)(db.users.get(to))
    if (obstacle) throw refuse('request', obstacle.text)
  }
  settle(request, colleagueId, CHANGE.approved)
  for (const { booking, from, to } of moves) {
    replaceTalent(db, booking, from, to, byId)
    endChangeRequests(db, booking, [from, to])
  }
}
