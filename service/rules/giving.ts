// Giving a booking to a talent: what stands in the way, and what happens.
import { refuse } from '../frame/answers'
import type { Database } from '../frame/database'
import { groupOf } from '../present/shifts'
import { BOOKING, type Booking, type Timeslot } from '../records/bookings'
import type { User } from '../records/people'
import { declineAsTalent } from './asking'
import { assignTalent, releaseSlots } from './assignments'
import { missedShifts, obstaclesDuring } from './availability'
import { homeOf } from './booking-access'
import { endChangeRequests } from './change-requests'
import { askedSuppliers, takesAnswers, takesProposals } from './requests'
import { scheduleOf } from './slots'

export const REASONS = {
  assigned: 'This booking is already assigned.',
  notAsked: 'There is no open request.',
  stranger: 'This person is not in the pool.',
  market: 'This booking takes proposals.',
}

/** Refuses a reply, with everything that speaks against it. */
export const refuseReply = (...reasons: string[]) => refuse('request', reasons.join(' '), { data: { reasons } })

const GONE: number[] = [BOOKING.cancelled, BOOKING.expired, BOOKING.rejected, BOOKING.withdrawn]

/**
 * What somebody else gets of a booking: what is open, or missed by who has it; else all. A supplier that has to replace
 * its own talent gets that talent's shifts.
 */
function wantedShifts(db: Database, booking: Booking, supplierId: number | null) {
  const missed = missedShifts(db, booking)
  const own = missed.filter((slot) => supplierId && slot.external_department_id === supplierId)
  if (own.length) return own
  if (takesAnswers(booking)) return booking.timeslots.filter(({ talent_id }) => !talent_id)
  return missed.length ? missed : booking.timeslots
}

/**
 * What is given away with the booking: all of its group that is open. A day that is only missed by who has it goes alone.
 * Refuses when the booking itself can't be given.
 */
export function openBookings(db: Database, booking: Booking): Booking[] {
  if (takesAnswers(booking)) return groupOf(db, booking).filter(takesAnswers)
  if (booking.status_id === BOOKING.assigned && missedShifts(db, booking).length) return [booking]
  throw refuseReply(GONE.includes(booking.status_id) ? REASONS.notAsked : REASONS.assigned)
}

/** Of these, what a supplier answers for: the booking at hand, others where it is asked, and what it has booked itself. */
export const answeredBy = (open: Booking[], booking: Booking, supplierId: number) =>
  open.filter((each) => each === booking || homeOf(each) === supplierId || askedSuppliers(each).includes(supplierId))

/** The shifts that somebody gets with this booking: those of its group, too. */
export function shiftsWith(db: Database, booking: Booking, supplierId: number | null) {
  const open = takesAnswers(booking) ? openBookings(db, booking) : [booking]
  const given = supplierId ? answeredBy(open, booking, supplierId) : open
  return given.flatMap((each) => wantedShifts(db, each, supplierId))
}

/** Tells of any talent why they are not free for all of these bookings; nothing = free. */
export function reasonsAgainst(db: Database, bookings: Booking[], supplierId: number | null = null) {
  const slots = bookings.flatMap((booking) => wantedShifts(db, booking, supplierId))
  const ids = bookings.map(({ id }) => id)
  const obstaclesOf = obstaclesDuring(db, slots, ids)
  return (talent: Pick<User, 'id' | 'name'>) => obstaclesOf(talent).map(({ text }) => text)
}

/** Nobody is sought for the shifts for which its customer has stopped hiring. A budget for all goes down with them. */
function leaveOutUnwanted(booking: Booking) {
  const { timeslots, booking_breaks, booked_minutes, budget_type, budget_from, budget_to } = booking
  const taken = timeslots.filter(({ talent_id }) => talent_id)
  if (taken.length === timeslots.length) return
  const left = scheduleOf(taken, booking_breaks)
  const share = budget_type === 'amount' ? left.booked_minutes / booked_minutes : 1
  const shareOf = (budget: number | null) => budget && Math.round(budget * share)
  Object.assign(booking, left, { budget_from: shareOf(budget_from), budget_to: shareOf(budget_to) })
}

/** Whoever has these shifts is off: they are asked no more, and what they wanted from colleagues ends. */
export function takeBack(db: Database, booking: Booking, slots: Timeslot[]) {
  const talentIds = [...new Set(slots.flatMap(({ talent_id }) => talent_id ?? []))]
  if (booking.status_id === BOOKING.assigned) leaveOutUnwanted(booking)
  releaseSlots(db, booking, slots)
  talentIds.forEach((id) => declineAsTalent(db, booking, id))
  endChangeRequests(db, booking, talentIds)
  booking.status_id = BOOKING.pending
}

/** Frees the shifts that somebody else gets. */
export function makeRoom(db: Database, booking: Booking, supplierId: number | null) {
  const slots = wantedShifts(db, booking, supplierId)
  if (!slots.some(({ talent_id }) => talent_id)) return slots
  takeBack(db, booking, slots)
  // A supplier that replaces its own talent looks on until it has somebody, though it wanted no more shifts.
  for (const batch of booking.external_batches) if (batch.department_id === supplierId) batch.declined_at = null
  // Those whom the customer hasn't hired aren't asked once more.
  if (booking.accepts_proposals && !takesProposals(db, booking)) {
    booking.internal_batches = []
    booking.external_batches = booking.external_batches.filter(({ department_id }) => department_id === supplierId)
  }
  return slots
}

/** Settles the bookings: the talent has them, all requests end. */
export function giveBookings(
  db: Database,
  bookings: Booking[],
  talentId: number,
  how: {
    byId: number
    supplierId: number | null
    /** The supplier that gives it, if one does. */
    giverId?: number | null
  },
) {
  for (const booking of bookings) {
    const { status_id } = booking
    const slots = makeRoom(db, booking, how.giverId ?? null)
    assignTalent(db, booking, talentId, { ...how, slots })
    const isFilled = booking.timeslots.every(({ talent_id }) => talent_id)
    booking.status_id = isFilled ? BOOKING.assigned : status_id
  }
}
