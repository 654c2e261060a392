// Giving a booking to a talent: what stands in the way, and what happens.
import { refuse } from '../frame/answers'
import type { Database } from '../frame/database'
import { groupOf } from '../present/shifts'
import { BOOKING, type Booking } from '../records/bookings'
import type { User } from '../records/people'
import { declineAsTalent } from './asking'
import { assignTalent, releaseTalent } from './assignments'
import { conflictsDuring, obstaclesDuring } from './availability'
import { endChangeRequests } from './change-requests'
import { takesAnswers } from './requests'

export const REASONS = {
  assigned: 'This booking is already assigned.',
  notAsked: 'There is no open request.',
  stranger: 'This person is not in the pool.',
  market: 'This booking takes proposals.',
}

/** Refuses a reply, with everything that speaks against it. */
export const refuseReply = (...reasons: string[]) => refuse('request', reasons.join(' '), { data: { reasons } })

const GONE: number[] = [BOOKING.cancelled, BOOKING.expired, BOOKING.rejected, BOOKING.withdrawn]

/** Who has an assigned booking, but approved leave on the days of their shifts: these wait for somebody else. */
function absentTalents(db: Database, { id, status_id, timeslots, assignments }: Booking) {
  if (status_id !== BOOKING.assigned) return []
  return [...new Set(assignments.map(({ talent_id }) => talent_id))].filter((talentId) => {
    const shifts = timeslots.filter(({ talent_id }) => talent_id === talentId)
    return conflictsDuring(db, shifts, [id])(talentId).holidayRequests.length > 0
  })
}

/** What of the booking's group can still be given away; refuses when the booking itself can't. */
export function openBookings(db: Database, booking: Booking): Booking[] {
  const open = groupOf(db, booking).filter((each) => takesAnswers(each) || absentTalents(db, each).length)
  if (!open.includes(booking)) throw refuseReply(GONE.includes(booking.status_id) ? REASONS.notAsked : REASONS.assigned)
  return open
}

/** Tells of any talent why they are not free for all of these bookings; nothing = free. */
export function reasonsAgainst(db: Database, bookings: Booking[]) {
  const slots = bookings.flatMap(({ timeslots }) => timeslots)
  const ids = bookings.map(({ id }) => id)
  const obstaclesOf = obstaclesDuring(db, slots, ids)
  return (talent: Pick<User, 'id' | 'name'>) => obstaclesOf(talent).map(({ text }) => text)
}

/** The talent is off, or everybody: they are asked no more, and what they wanted from colleagues ends. */
export function takeBack(db: Database, booking: Booking, talentId?: number) {
  const gone = booking.assignments.filter(({ talent_id }) => talentId === undefined || talent_id === talentId)
  releaseTalent(db, booking, talentId)
  gone.forEach(({ talent_id }) => declineAsTalent(db, booking, talent_id))
  endChangeRequests(db, booking)
  booking.status_id = BOOKING.pending
}

/** Frees an assigned booking for somebody else: whoever is on leave is off, and where nobody is, everybody. */
export function makeRoom(db: Database, booking: Booking) {
  if (booking.status_id !== BOOKING.assigned) return
  const absent = absentTalents(db, booking)
  if (!absent.length) return takeBack(db, booking)
  absent.forEach((talentId) => takeBack(db, booking, talentId))
}

/** Settles the bookings: the talent has them, all requests end. */
export function giveBookings(
  db: Database,
  bookings: Booking[],
  talentId: number,
  how: { byId: number; supplierId: number | null },
) {
  for (const booking of bookings) {
    makeRoom(db, booking)
    assignTalent(db, booking, talentId, how)
    booking.status_id = BOOKING.assigned
  }
}
