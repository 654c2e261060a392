import type { Database } from '../frame/database'
import type { Booking } from '../records/bookings'

/**
 * No interview lies ahead of this applicant any more; without one, of any. An invitation that nobody has answered goes with its
 * applicant alone: with a cancelled booking it can't be accepted anyway.
 */
export function callOffInterviews(db: Database, { id }: Pick<Booking, 'id'>, talentId?: number) {
  const isTheirs = (record: { booking_id: number; talent_id: number }) =>
    record.booking_id === id && (talentId === undefined || record.talent_id === talentId)
  const isAhead = ({ start_date }: { start_date: string }) => start_date > db.now
  db.interviews.where((each) => isTheirs(each) && isAhead(each)).forEach((each) => db.interviews.remove(each.id))
  db.interviewRequests
    .where((each) => isTheirs(each) && each.schedules.some(isAhead))
    .filter(({ accepted_by_talent_at }) => talentId !== undefined || accepted_by_talent_at)
    .forEach((each) => db.interviewRequests.remove(each.id))
}
