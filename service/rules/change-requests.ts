// Requests to exchange or hand over a shift.
import type { Database } from '../frame/database'
import type { Booking } from '../records/bookings'
import { CHANGE, type BookingChangeRequest } from '../records/time'

const LIVE: number[] = [CHANGE.pending, CHANGE.customerReview]

/** Does it still wait for a colleague or a manager? */
export const isLive = ({ status_id }: BookingChangeRequest) => LIVE.includes(status_id)

/** Ends what is under way for a booking that its talent no longer has. */
export function endChangeRequests(db: Database, { id }: Booking) {
  for (const request of db.bookingChangeRequests) {
    if (request.booking_id === id && isLive(request)) request.status_id = CHANGE.cancelled
  }
}
