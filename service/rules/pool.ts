// The talents of a department's pool, and the orders in which they are offered for a booking.
import type { Database } from '../frame/database'
import { ROLES, type User } from '../records/people'

export const isInPool = ({ roles, talent_department_ids }: User, departmentId: number) =>
  roles.includes(ROLES.talent) && talent_department_ids.includes(departmentId)

export const poolOf = (db: Database, departmentId: number) => db.users.where((user) => isInPool(user, departmentId))

export const offersService = ({ services }: User, serviceId: number) =>
  services.some(({ service_id }) => service_id === serviceId)

/** The sum per talent, reckoned when it is first asked for. */
function sums(entries: () => Iterable<{ talent_id: number; amount: number }>) {
  let known: Map<number, number> | undefined
  return ({ id }: User) => {
    if (!known) {
      known = new Map()
      for (const { talent_id, amount } of entries()) known.set(talent_id, (known.get(talent_id) ?? 0) + amount)
    }
    return known.get(id) ?? 0
  }
}

/** The most first, though the names of these orders carry no "-". */
export function talentOrders(db: Database) {
  const mostFirst = (valueOf: (talent: User) => number) => (talent: User) => -valueOf(talent)
  const worked = (field: 'logged_minutes' | 'over_time') =>
    sums(() => db.timeSheets.all().map((sheet) => ({ talent_id: sheet.talent_id, amount: sheet[field] })))
  const booked = sums(() =>
    db.bookings.all().flatMap(({ assignments }) => assignments.map(({ talent_id }) => ({ talent_id, amount: 1 }))),
  )
  const rating = ({ rating }: User) => rating
  return {
    bookings_count: mostFirst(booked),
    years_experience: (talent: User) => talent.created_at,
    time_worked: mostFirst(worked('logged_minutes')),
    over_time_worked: mostFirst(worked('over_time')),
    customer_feedback: mostFirst(rating),
    all_feedback: mostFirst(rating),
  }
}
