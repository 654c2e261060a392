// Puts talents on bookings and takes them off. Who may do so, and who is told, is up to the endpoints.
import type { Database } from '../frame/database'
import type { Booking, Timeslot } from '../records/bookings'
import { openDraft } from './drafts'

type How = {
  byId: number
  /** The supplier that sends the talent. */
  supplierId?: number | null
  /** Else every open slot. */
  slots?: Timeslot[]
}

/** On the marketplace whoever has a shift is hired, also who took it over from a colleague: for the same price. */
function hire(db: Database, booking: Booking, talentId: number, { supplierId, slots }: Required<Omit<How, 'byId'>>) {
  const proposal = openDraft(db, booking, talentId, supplierId)
  const offered = proposal.is_draft ? [] : proposal.timeslot_ids
  proposal.hire_budget ??= slots.find(({ hire_budget }) => hire_budget !== null)?.hire_budget ?? proposal.budget
  proposal.budget = proposal.hire_budget
  for (const slot of slots) slot.hire_budget = proposal.hire_budget
  proposal.submitted_at ??= db.now
  proposal.accepted_at ??= db.now
  Object.assign(proposal, {
    is_draft: false,
    is_read: true,
    rejected_at: null,
    withdrawn_at: null,
    timeslot_ids: [...new Set([...offered, ...slots.map(({ id }) => id)])],
  })
}

export function assignTalent(
  db: Database,
  booking: Booking,
  talentId: number,
  { byId, supplierId = null, slots }: How,
) {
  const taken = slots ?? booking.timeslots.filter(({ talent_id }) => !talent_id)
  for (const slot of taken) {
    Object.assign(slot, { talent_id: talentId, external_department_id: supplierId, assigned_at: db.now })
    booking.assignments.push(
      db.part({ talent_id: talentId, timeslot_id: slot.id, external_department_id: supplierId, created_by_id: byId }),
    )
  }
  // In the marketplace each slot has a supplier of its own.
  if (booking.accepts_proposals) hire(db, booking, talentId, { supplierId, slots: taken })
  else if (supplierId) booking.external_department_id = supplierId
  booking.updated_at = db.now
}

/** Takes whoever has these slots off them. Who has none left isn't hired any more. */
export function releaseSlots(db: Database, booking: Booking, slots: Timeslot[]) {
  slots.forEach((slot) => Object.assign(slot, { talent_id: null, external_department_id: null, assigned_at: null }))
  booking.assignments = booking.assignments.filter(({ timeslot_id }) => !slots.some(({ id }) => id === timeslot_id))
  if (!booking.assignments.length) booking.external_department_id = null
  db.proposals
    .where(({ booking_id, accepted_at }) => booking_id === booking.id && accepted_at !== null)
    .filter((proposal) => !booking.assignments.some(({ talent_id }) => talent_id === proposal.talent_id))
    .forEach((proposal) => Object.assign(proposal, { accepted_at: null, withdrawn_at: db.now }))
  booking.updated_at = db.now
}

/** Somebody else takes over the talent's slots, sent by the same supplier. */
export function replaceTalent(db: Database, booking: Booking, talentId: number, newcomerId: number, byId: number) {
  const slots = booking.timeslots.filter(({ talent_id }) => talent_id === talentId)
  const supplierId = slots[0]?.external_department_id
  releaseSlots(db, booking, slots)
  assignTalent(db, booking, newcomerId, { byId, supplierId, slots })
}
