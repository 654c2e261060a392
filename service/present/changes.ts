// Requests to exchange or hand over a shift.
import type { Database } from '../frame/database'
import { partsOf, related } from '../frame/relations'
import type { User } from '../records/people'
import { CHANGE, type BookingChangeRequest } from '../records/time'
import { person, personOf, servicesOf, talentServices } from './people'
import { shiftOf, status } from './shifts'

/** What talents may know of each other. */
export const colleague = (db: Database, user: User) => ({
  ...person(user),
  ...related({ services: () => servicesOf(db, user) }),
  ...talentServices(db, user),
})

/**
 * The user is looked up once, outside the relations, so an adopter id that finds nobody is
 * answered as null. The row's own fields come first, so the request id passed in wins over a field
 * of the same name in the row.
 */
function askedColleague(db: Database, requestId: number, row: BookingChangeRequest['users'][number]) {
  const user = db.users.find(row.adopter_user_id)
  return {
    ...row,
    request_id: requestId,
    ...related({
      adopter_user: () => (user ? colleague(db, user) : null),
      swappable_booking: () => shiftOf(db, row.swappable_booking_id),
    }),
  }
}

/** As it stands inside of its booking. */
export function changeRequestInside(db: Database, { users, ...record }: BookingChangeRequest) {
  // An id that CHANGE does not know yields an empty key, which passes through unchanged. The key
  // awaitingShift becomes "pending to receive swappable shift", while a key without an entry in
  // STATUS_KEYS keeps its own word.
  const { key } = status(CHANGE, record.status_id)
  return {
    ...record,
    ...partsOf({ status: () => ({ id: record.status_id, key: STATUS_KEYS[key] ?? key }) }),
    is_potential_booking_change_request: false,
    ...related({
      requester_user: () => personOf(db, record.requester_user_id),
      assigned_user: () => personOf(db, record.assigned_user_id),
      approver_user: () => personOf(db, record.approver_user_id),
      // The stored rows were taken out of the record above, so they are answered only under this
      // name and with their relations.
      booking_change_request_users: () => users.map((row) => askedColleague(db, record.id, row)),
    }),
  }
}

/**
 * The booking is added only here. The inner form leaves it out, so that a booking which lists its
 * requests does not hold itself again.
 */
export const changeRequest = (db: Database, record: BookingChangeRequest) => ({
  ...changeRequestInside(db, record),
  ...related({ booking: () => shiftOf(db, record.booking_id) }),
})

/** Where the key differs from our own word. */
const STATUS_KEYS: { [word: string]: string } = {
  customerReview: 'customer_review',
  awaitingShift: 'pending to receive swappable shift',
  cancelled: 'cancel',
}
