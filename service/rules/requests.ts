// Requests to talents and suppliers: who is asked, and who still may answer.
import type { Database } from '../frame/database'
import { BOOKING, type Booking } from '../records/bookings'
import { openDraft } from './drafts'

const takesAnswers = ({ status_id }: Booking) => status_id === BOOKING.pending || status_id === BOOKING.inprogress

/** The talents whose request is open: sent, not declined, and the booking still waits. */
export const askedTalents = (booking: Booking): number[] =>
  takesAnswers(booking)
    ? booking.internal_batches
        .filter(({ sent_at }) => sent_at)
        .flatMap(({ entries }) => entries.filter(({ declined_at }) => !declined_at).map(({ talent_id }) => talent_id))
    : []

/** The same for supplier departments. */
export const askedSuppliers = (booking: Booking): number[] =>
  takesAnswers(booking)
    ? booking.external_batches
        .filter(({ sent_at, declined_at }) => sent_at && !declined_at)
        .map(({ department_id }) => department_id)
    : []

/** Sends the batches whose time has come. A marketplace booking reaches its talents as a draft to fill in. */
export function sendDueBatches(db: Database) {
  const { now } = db
  for (const booking of db.bookings.all()) {
    if (!takesAnswers(booking)) continue
    const isDue = (batch: { sent_at: string | null; will_send_at: string }) =>
      !batch.sent_at && batch.will_send_at <= now
    booking.external_batches.filter(isDue).forEach((batch) => (batch.sent_at = batch.will_send_at))
    for (const batch of booking.internal_batches.filter(isDue)) {
      batch.sent_at = batch.will_send_at
      if (booking.accepts_proposals) batch.entries.forEach(({ talent_id }) => openDraft(db, booking, talent_id))
    }
  }
}
