// Requests to talents and suppliers: who is asked, and who still may answer.
import type { Database } from '../frame/database'
import { BOOKING, type Booking, type ExternalBatch, type InternalBatch } from '../records/bookings'
import { hasProposed, openDraft } from './drafts'

export const takesAnswers = ({ status_id }: Booking) =>
  status_id === BOOKING.pending || status_id === BOOKING.inprogress

const HIRING: number[] = [BOOKING.pending, BOOKING.inprogress, BOOKING.interviewing]

/** On the marketplace: its customer may still hire. */
export const isHiring = ({ accepts_proposals, status_id }: Booking) => accepts_proposals && HIRING.includes(status_id)

/** The deadline for proposals is over. */
export const isLate = ({ now }: Database, { proposal_deadline }: Booking) =>
  proposal_deadline !== null && now > proposal_deadline

/**
 * On the marketplace talents make proposals. Who stands in for somebody who is ill takes the shift as it is: the customer
 * has chosen already, and the deadline may be over. After it they also get what nobody was hired for.
 */
export function takesProposals(db: Database, booking: Booking) {
  const { id, accepts_proposals, timeslots } = booking
  const missed = db.sickLeaveHandlings.where(({ booking_id }) => booking_id === id).flatMap((each) => each.timeslot_ids)
  const open = timeslots.filter(({ talent_id }) => !talent_id)
  const left = open.filter((slot) => missed.includes(slot.id))
  return accepts_proposals && !(left.length && (left.length === open.length || isLate(db, booking)))
}

/** The talents whose request is open: sent, not declined, and the booking still waits. */
export const askedTalents = (booking: Booking): number[] =>
  takesAnswers(booking)
    ? booking.internal_batches
        .filter(({ sent_at }) => sent_at)
        .flatMap(({ entries }) => entries.filter(({ declined_at }) => !declined_at).map(({ talent_id }) => talent_id))
    : []

/** Who answers by a proposal isn't waited for once it is sent. */
export const hasOpenRequest = (db: Database, booking: Booking, talentId: number) =>
  askedTalents(booking).includes(talentId) && !(takesProposals(db, booking) && hasProposed(db, booking, talentId))

/** The same for supplier departments. */
export const askedSuppliers = (booking: Booking): number[] =>
  takesAnswers(booking)
    ? booking.external_batches
        .filter(({ sent_at, declined_at }) => sent_at && !declined_at)
        .map(({ department_id }) => department_id)
    : []

/** Where proposals are sought, a request is a draft to fill in; from a supplier it goes back through the supplier. */
export function reachMarket(db: Database, booking: Booking, talentIds: number[], departmentId: number) {
  if (!takesProposals(db, booking)) return
  const supplierId = db.departments.get(departmentId).is_supplier ? departmentId : null
  talentIds.forEach((id) => openDraft(db, booking, id, supplierId))
}

/** Sends the batches whose time has come. */
export function sendDueBatches(db: Database) {
  const { now } = db
  const isDue = (batch: InternalBatch | ExternalBatch) => !batch.sent_at && batch.will_send_at <= now
  for (const booking of db.bookings) {
    if (!takesAnswers(booking)) continue
    for (const batch of booking.external_batches) if (isDue(batch)) batch.sent_at = batch.will_send_at
    for (const batch of booking.internal_batches) {
      if (!isDue(batch)) continue
      batch.sent_at = batch.will_send_at
      const talentIds = batch.entries.map(({ talent_id }) => talent_id)
      reachMarket(db, booking, talentIds, batch.department_id)
    }
  }
}
