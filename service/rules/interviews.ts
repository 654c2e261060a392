import type { Database } from '../frame/database'
import type { Booking } from '../records/bookings'

/** No interview lies ahead of applicants who aren't considered any more; without a talent, of all of them. */
export function callOffInterviews(db: Database, { id }: Pick<Booking, 'id'>, talentId?: number) {
  const isTheirs = (record: { booking_id: number; talent_id: number }) =>
    record.booking_id === id && (talentId === undefined || record.talent_id === talentId)
  const isAhead = ({ start_date }: { start_date: string }) => start_date > db.now
  db.interviews.where((each) => isTheirs(each) && isAhead(each)).forEach((each) => db.interviews.remove(each.id))
  db.interviewRequests
    .where((each) => isTheirs(each) && each.schedules.some(isAhead))
    .forEach((each) => db.interviewRequests.remove(each.id))
}
