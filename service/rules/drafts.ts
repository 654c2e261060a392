// Proposals begin as drafts, which are made when a marketplace booking reaches a talent; so are the chat rooms.
import type { Database } from '../frame/database'
import type { Booking, Proposal } from '../records/bookings'

/** The room of its customer, or of another who manages the booking, with a talent or a supplier; made once. */
export function openRoom(
  db: Database,
  booking: Booking,
  memberId: number,
  isSupplier: boolean,
  creatorId = booking.customer_id,
) {
  const ofOther = creatorId === booking.customer_id ? '' : `-${creatorId}`
  const room_id = `r${booking.id}-${memberId}${ofOther}`
  return (
    db.chatRooms.first((room) => room.room_id === room_id) ??
    db.chatRooms.add({
      room_id,
      model_type: 'bookings',
      model_id: booking.id,
      member_id: memberId,
      is_supplier: isSupplier,
      created_by_id: creatorId,
    })
  )
}

/**
 * The talent's draft for this booking, with its chat rooms; made once, and anew after their proposal was withdrawn.
 * `supplierId`: the department that forwarded.
 */
export function openDraft(
  db: Database,
  booking: Booking,
  talentId: number,
  supplierId: number | null = null,
  id?: number,
): Proposal {
  const known = db.proposals.first((each) => each.booking_id === booking.id && each.talent_id === talentId)
  if (known && !known.withdrawn_at) return known
  if (known) db.proposals.remove(known.id)
  openRoom(db, booking, talentId, false)
  if (supplierId) openRoom(db, booking, supplierId, true)
  return db.proposals.add({
    id,
    booking_id: booking.id,
    talent_id: talentId,
    department_id: supplierId,
    updated_at: db.now,
    budget: null,
    hire_budget: null,
    cover_letter: '',
    timeslot_ids: booking.timeslots.filter(({ talent_id }) => !talent_id).map((slot) => slot.id),
    screening_question_answers: [],
    ratings: [],
    is_draft: true,
    is_read: false,
    submitted_at: null,
    accepted_at: null,
    rejected_at: null,
    withdrawn_at: null,
    reject_reason_id: null,
    reject_reason_text: '',
  })
}

/** Has the talent sent a proposal? A draft is none yet. */
export const hasProposed = (db: Database, { id }: Booking, talentId: number) =>
  Boolean(db.proposals.first((each) => each.booking_id === id && each.talent_id === talentId && !each.is_draft))
