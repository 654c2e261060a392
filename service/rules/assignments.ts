// Puts talents on bookings and takes them off. Who may do so, and who is told, is up to the endpoints.
import type { Database } from '../frame/database'
import type { Booking, Timeslot } from '../records/bookings'

type How = {
  byId: number
  /** The supplier that sends the talent. */
  supplierId?: number | null
  /** Else every open slot. */
  slots?: Timeslot[]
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
  if (supplierId && !booking.accepts_proposals) booking.external_department_id = supplierId
  booking.updated_at = db.now
}

/** Takes whoever has these slots off them. */
export function releaseSlots(db: Database, booking: Booking, slots: Timeslot[]) {
  slots.forEach((slot) => Object.assign(slot, { talent_id: null, external_department_id: null, assigned_at: null }))
  booking.assignments = booking.assignments.filter(({ timeslot_id }) => !slots.some(({ id }) => id === timeslot_id))
  if (!booking.assignments.length) booking.external_department_id = null
  booking.updated_at = db.now
}

/** Somebody else takes over the talent's slots, sent by the same supplier. */
export function replaceTalent(db: Database, booking: Booking, talentId: number, newcomerId: number, byId: number) {
  const slots = booking.timeslots.filter(({ talent_id }) => talent_id === talentId)
  const supplierId = slots[0]?.external_department_id
  releaseSlots(db, booking, slots)
  assignTalent(db, booking, newcomerId, { byId, supplierId, slots })
}
