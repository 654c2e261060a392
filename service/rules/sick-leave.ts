// Bookings that a talent on sick leave can't work: somebody else is needed for each.
import type { Database } from '../frame/database'
import { usersOf } from '../frame/rights'
import { overlaps, type Span } from '../frame/time'
import type { SickLeaveHandling } from '../records/bookings'
import { ROLES } from '../records/people'
import type { HolidayRequest } from '../records/time'
import { AHEAD } from './booking-access'
import { absencesOf } from './leave'
import { aboutReplacing, notify } from './notify'

const SICK = 402

/** Makes a case of each booking ahead of which the approved leave meets shifts of theirs; of each shift once. */
export function seekReplacements(db: Database, request: HolidayRequest) {
  if (request.holiday_type_id !== SICK) return
  const talent_id = request.requester_id
  const absences = absencesOf(request)
  const isMet = (shift: Span) => shift.end_date > db.now && absences.some((span) => overlaps(span, shift))
  const known = db.sickLeaveHandlings
    .where(({ holiday_request_id }) => holiday_request_id === request.id)
    .flatMap(({ timeslot_ids }) => timeslot_ids)
  for (const { id: booking_id, status_id, timeslots } of db.bookings) {
    if (!AHEAD.includes(status_id)) continue
    const missed = timeslots.filter((each) => each.talent_id === talent_id && isMet(each) && !known.includes(each.id))
    const [shift] = missed
    if (!shift) continue
    const timeslot_ids = missed.map(({ id }) => id)
    const found = { booking_id, talent_id, holiday_request_id: request.id, timeslot_ids, settled_at: null }
    tellOfCase(db, db.sickLeaveHandlings.add(found), shift.external_department_id)
  }
}

/** The customer can have the booking sent to others at once. A supplier finds somebody for its talent itself. */
function tellOfCase(db: Database, handling: SickLeaveHandling, supplierId: number | null) {
  const departmentId = supplierId ?? db.bookings.get(handling.booking_id).department_id
  const role = supplierId ? ROLES.supplier : ROLES.customer
  notify(db, {
    type: supplierId ? 'sick-manual-reassign-notification-to-supplier' : 'sick-auto-reassign-notification-to-customer',
    by: db.users.get(handling.talent_id),
    byDepartmentId: departmentId,
    to: usersOf(db, departmentId, role),
    role,
    departmentId,
    isActionable: true,
    data: aboutReplacing(db, handling),
  })
}
