// When talents can't work, apart from leave.
import { refuse } from '../frame/answers'
import { need, number, optional, stamp, text } from '../frame/body'
import type { Database } from '../frame/database'
import { isTrue, same, type FilterRule } from '../frame/lists'
import { resource } from '../frame/resource'
import { unavailableTime } from '../present/time'
import type { UnavailableTime } from '../records/time'

/**
 * Offers the times at which talents are unavailable for listing, creating, changing and deleting.
 * One description handed to `resource` holds the body's fields and the rules. Reading depends on
 * the talent and the talent's departments, writing on managing that talent.
 */
const departmentsOf = (db: Database, { talent_id }: Pick<UnavailableTime, 'talent_id'>) =>
  db.users.get(talent_id).talent_department_ids

/**
 * `<` binds tighter than `===`: a true value keeps times that ended before now, a false one those
 * still running or ahead. An end exactly at now counts as not yet over.
 */
const isOver: FilterRule<UnavailableTime> = ({ unavailable_to_date }, values, { now }) =>
  unavailable_to_date < now === isTrue(values)

export const unavailableTimes = resource({
  path: 'unavailable-times',
  name: 'unavailable_time',
  only: ['list', 'create', 'update', 'delete'],
  table: (db) => db.unavailableTimes,
  present: unavailableTime,
  fields: {
    talent_id: number,
    department_id: optional(number),
    description: text,
    unavailable_for: text,
    unavailable_from_date: stamp,
    unavailable_to_date: stamp,
  },
  rest: () => ({}),
  reads: (call, time) => call.lists(time.talent_id, ...departmentsOf(call.db, time)),
  writes: (call, { talent_id }) => call.requireManagerOf(call.db.users.get(talent_id)),
  check: (time) => {
    need(time, 'unavailable_from_date', 'unavailable_to_date')
    // An end equal to the start is refused too, so a time of no length can't pass.
    if (time.unavailable_to_date <= time.unavailable_from_date) {
      throw refuse('unavailable_to_date', 'The end must lie after the start.')
    }
  },
  filters: { ...same('talent_id'), historic: isOver },
  sort: '-created_at',
})
