// Who is free for a shift, and what stands in the way.
import type { Database } from '../frame/database'
import { dayOf, overlaps, type Span, type Stamp } from '../frame/time'
import { BOOKING, type Booking, type Timeslot } from '../records/bookings'
import type { User } from '../records/people'
import type { HolidayRequest, UnavailableTime } from '../records/time'
import { absencesOf, approvedDays } from './leave'

export type Conflicts = {
  timeslots: Timeslot[]
  unavailableTimes: UnavailableTime[]
  holidayRequests: HolidayRequest[]
}

export type Obstacle = {
  key: 'already_hired_for_this_timeslot' | 'talent_marked_as_unavailable' | 'talent_is_on_approved_leave'
  data: { holiday_request_approved_to_date?: Stamp }
  /** For the reasons of a refusal. */
  text: string
}

/** Bookings that take nobody's time, though somebody may still be named on them. */
const OVER: number[] = [BOOKING.cancelled, BOOKING.expired, BOOKING.rejected, BOOKING.withdrawn]

const none = (): Conflicts => ({ timeslots: [], unavailableTimes: [], holidayRequests: [] })

const lastDay = (request: HolidayRequest) => approvedDays(request).at(-1)?.start_date ?? request.request_to_date

function findConflicts(db: Database, spans: Span[], except: number[]) {
  const byTalent = new Map<number, Conflicts>()
  const of = (talentId: number) => {
    const known = byTalent.get(talentId) ?? none()
    byTalent.set(talentId, known)
    return known
  }
  // Nearly everything lies outside of the whole stretch of time: that is quickly seen.
  const first = spans.reduce((start, span) => (span.start_date < start ? span.start_date : start), '9999')
  const last = spans.reduce((end, span) => (span.end_date > end ? span.end_date : end), '')
  const touches = (span: Span) =>
    span.start_date < last && first < span.end_date && spans.some((each) => overlaps(each, span))

  for (const booking of db.bookings) {
    if (!touches(booking) || OVER.includes(booking.status_id) || except.includes(booking.id)) continue
    for (const slot of booking.timeslots) if (slot.talent_id && touches(slot)) of(slot.talent_id).timeslots.push(slot)
  }
  for (const time of db.unavailableTimes) {
    const span = { start_date: time.unavailable_from_date, end_date: time.unavailable_to_date }
    if (touches(span)) of(time.talent_id).unavailableTimes.push(time)
  }
  for (const request of db.holidayRequests) {
    if (absencesOf(request).some(touches)) of(request.requester_id).holidayRequests.push(request)
  }
  return byTalent
}

/**
 * Looks through everything that touches the spans, once, when the first talent is asked for; tells of any talent what
 * is in the way. `except` names bookings that don't count, such as the one that is being changed.
 */
export function conflictsDuring(db: Database, spans: Span[], except: number[] = []) {
  let found: Map<number, Conflicts> | undefined
  return (talentId: number): Conflicts => {
    found ??= findConflicts(db, spans, except)
    return found.get(talentId) ?? none()
  }
}

/** Shifts ahead on which whoever has them is on leave: these wait for somebody else. */
export const missedShifts = (db: Database, { id, timeslots }: Pick<Booking, 'id' | 'timeslots'>) =>
  timeslots.filter(
    (slot) =>
      slot.talent_id &&
      slot.end_date > db.now &&
      conflictsDuring(db, [slot], [id])(slot.talent_id).holidayRequests.length > 0,
  )

const short = (stamp: Stamp) => stamp.slice(0, 16)

function obstaclesFrom({ timeslots, unavailableTimes, holidayRequests }: Conflicts, name: string): Obstacle[] {
  const obstacles: Obstacle[] = []
  const [slot] = timeslots
  if (slot) {
    const text = `${name} is already booked ${short(slot.start_date)} - ${short(slot.end_date)}.`
    obstacles.push({ key: 'already_hired_for_this_timeslot', data: {}, text })
  }
  if (unavailableTimes.length) {
    obstacles.push({ key: 'talent_marked_as_unavailable', data: {}, text: `${name} is marked as unavailable.` })
  }
  const [leave] = holidayRequests
  if (leave) {
    const until = lastDay(leave)
    obstacles.push({
      key: 'talent_is_on_approved_leave',
      data: { holiday_request_approved_to_date: until },
      text: `${name} is on approved leave until ${dayOf(until)}.`,
    })
  }
  return obstacles
}

/** As `conflictsDuring`, in the words of the refusals; empty = free. */
export function obstaclesDuring(db: Database, spans: Span[], except: number[] = []) {
  const conflictsOf = conflictsDuring(db, spans, except)
  return (talent: Pick<User, 'id' | 'name'>) => obstaclesFrom(conflictsOf(talent.id), talent.name)
}

/** The two members that tell in lists of talents whether each may be asked for this booking. */
export function sendableFor(db: Database, booking: { id: number; timeslots: Span[] }) {
  const obstaclesOf = obstaclesDuring(db, booking.timeslots, [booking.id])
  return (talent: Pick<User, 'id' | 'name'>) => {
    const reasons = obstaclesOf(talent).map(({ key, data }) => ({ key, data }))
    return { sendable: reasons.length === 0, non_sendable_reasons: reasons }
  }
}
