// Who learns what happens to a booking.
import type { Database } from '../frame/database'
import { usersOf } from '../frame/rights'
import type { Booking } from '../records/bookings'
import { ROLES, type User } from '../records/people'
import { aboutBooking, notify, type News } from './notify'

/** Who acted, and for which department. */
export type Actor = Pick<News, 'by' | 'byDepartmentId'>

/** One sender for each side of a booking. News of a supplier's people belong to the supplier's department. */
function sendersFor(db: Database, booking: Booking, actor: Actor, talentName?: string) {
  const about = aboutBooking(db, booking)
  const data = { ...about, talent_name: talentName ?? about.talent_name }
  const send = (type: string, to: User[], role: number, departmentId: number) =>
    notify(db, { ...actor, type, to, role, departmentId, data })
  return {
    tellCustomers: (type: string) =>
      send(type, usersOf(db, booking.department_id, ROLES.customer), ROLES.customer, booking.department_id),
    tellSupplier: (type: string, supplierId: number) =>
      send(type, usersOf(db, supplierId, ROLES.supplier), ROLES.supplier, supplierId),
    tellTalent: (type: string, talent: User, supplierId: number | null) =>
      send(type, [talent], ROLES.talent, supplierId ?? booking.department_id),
  }
}

/** By who gave the booking to the talent; each type for a single booking and for a group. */
const ASSIGNED = {
  talent: {
    customers: ['booking-assigned', 'group-booking-assigned'],
    talent: ['booking-accepted-to-talent', 'group-booking-accepted-to-talent'],
  },
  customer: {
    customers: null,
    talent: ['booking-force-assigned-to-talent', 'group-booking-force-assigned-to-talent'],
  },
  supplier: {
    customers: ['supplier-assigned-talent-to-customer', 'supplier-assigned-group-booking'],
    talent: ['supplier-assigned-booking-to-talent', 'supplier-assigned-group-booking-to-talent'],
  },
} as const
const TO_SUPPLIER = ['supplier-assigned-booking-to-supplier', 'supplier-assigned-group-booking-to-supplier'] as const

export type Giver = keyof typeof ASSIGNED

/** The talent has the booking, or with it the whole group; `supplierId`: who sends them. */
export function tellAssigned(
  db: Database,
  booking: Booking,
  actor: Actor,
  { giver, talent, supplierId }: { giver: Giver; talent: User; supplierId: number | null },
) {
  const { tellCustomers, tellSupplier, tellTalent } = sendersFor(db, booking, actor, talent.name)
  const form = booking.booking_group_id ? 1 : 0
  const types = ASSIGNED[giver]
  if (types.customers) tellCustomers(types.customers[form])
  tellTalent(types.talent[form], talent, supplierId)
  if (supplierId) tellSupplier(TO_SUPPLIER[form], supplierId)
}

/** `name`: of the talent or the supplier. */
export const tellDeclined = (db: Database, booking: Booking, actor: Actor, name: string) =>
  sendersFor(db, booking, actor, name).tellCustomers(
    booking.booking_group_id ? 'group-booking-rejected' : 'booking-rejected',
  )

/** The supplier in the role of a middleman. */
export const tellBookedOnBehalf = (db: Database, booking: Booking, actor: Actor) =>
  sendersFor(db, booking, actor).tellCustomers(
    booking.booking_group_id ? 'supplier-created-group-booking' : 'supplier-created-booking',
  )

/** Everybody who was to come, and their suppliers. */
export function tellCancelled(db: Database, booking: Booking, actor: Actor) {
  const type = 'booking-cancelled-by-customer'
  const { tellSupplier, tellTalent } = sendersFor(db, booking, actor)
  const bySupplier = new Map(booking.assignments.map((each) => [each.talent_id, each.external_department_id]))
  bySupplier.forEach((supplierId, talentId) => tellTalent(type, db.users.get(talentId), supplierId))
  new Set(bySupplier.values()).forEach((supplierId) => supplierId && tellSupplier(type, supplierId))
}
