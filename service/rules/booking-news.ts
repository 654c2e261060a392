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
  const send = (type: string, to: User[], role: number, departmentId: number, talentId?: number) => {
    const about = aboutBooking(db, booking, talentId)
    notify(db, {
      ...actor,
      type,
      to,
      role,
      departmentId,
      data: { ...about, talent_name: talentName ?? about.talent_name },
    })
  }
  return {
    tellCustomers: (type: string) =>
      send(type, usersOf(db, booking.department_id, ROLES.customer), ROLES.customer, booking.department_id),
    tellSupplier: (type: string, supplierId: number) =>
      send(type, usersOf(db, supplierId, ROLES.supplier), ROLES.supplier, supplierId),
    tellTalent: (type: string, talent: User, supplierId: number | null) =>
      send(type, [talent], ROLES.talent, supplierId ?? booking.department_id, talent.id),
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

type Assigned = {
  giver: Giver
  talent: User
  /** Who sends them. */
  supplierId: number | null
  /** How many bookings of the group they have got with this one. */
  count?: number
}

export function tellAssigned(
  db: Database,
  booking: Booking,
  actor: Actor,
  { giver, talent, supplierId, count = 1 }: Assigned,
) {
  const { tellCustomers, tellSupplier, tellTalent } = sendersFor(db, booking, actor, talent.name)
  const form = count > 1 ? 1 : 0
  const types = ASSIGNED[giver]
  if (types.customers) tellCustomers(types.customers[form])
  tellTalent(types.talent[form], talent, supplierId)
  if (supplierId) tellSupplier(TO_SUPPLIER[form], supplierId)
}

/** `name`: of the talent or the supplier; `count`: how many bookings of the group they don't want. */
export const tellDeclined = (db: Database, booking: Booking, actor: Actor, name: string, count: number) =>
  sendersFor(db, booking, actor, name).tellCustomers(count > 1 ? 'group-booking-rejected' : 'booking-rejected')

/** A talent takes back their yes: somebody else is needed, of the supplier that sent them, too. */
export function tellWithdrawn(db: Database, booking: Booking, by: User, supplierId: number | null) {
  const actor = { by, byDepartmentId: supplierId ?? booking.department_id }
  const { tellCustomers, tellSupplier } = sendersFor(db, booking, actor, by.name)
  tellCustomers('booking-rejected')
  if (supplierId) tellSupplier('booking-rejected', supplierId)
}

/** The supplier in the role of a middleman. */
export const tellBookedOnBehalf = (db: Database, booking: Booking, actor: Actor) =>
  sendersFor(db, booking, actor).tellCustomers(
    booking.booking_group_id ? 'supplier-created-group-booking' : 'supplier-created-booking',
  )

/** Everybody who was to come, and all departments concerned but the one that cancelled. */
export function tellCancelled(db: Database, booking: Booking, actor: Actor) {
  const type = 'booking-cancelled-by-customer'
  const { tellCustomers, tellSupplier, tellTalent } = sendersFor(db, booking, actor)
  const bySupplier = new Map(booking.assignments.map((each) => [each.talent_id, each.external_department_id]))
  bySupplier.forEach((supplierId, talentId) => tellTalent(type, db.users.get(talentId), supplierId))
  const suppliers = new Set([booking.middleman_department_id, ...bySupplier.values()])
  suppliers.delete(actor.byDepartmentId)
  suppliers.forEach((supplierId) => supplierId && tellSupplier(type, supplierId))
  if (actor.byDepartmentId !== booking.department_id) tellCustomers(type)
}
