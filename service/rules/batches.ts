// When a booking reaches the pools to which it goes.
import type { Database } from '../frame/database'
import { addMinutes, type Stamp } from '../frame/time'
import { POOL_TYPES, type Booking, type PoolSettings } from '../records/bookings'
import { askedTalent, sendingBy, type Sender } from './asking'
import { homeOf } from './booking-access'
import { AT_ONCE } from './new-booking'
import { offersService, poolOf } from './pool'

/**
 * Plans to whom a booking's requests go and when, without sending them. `planBatches` goes through
 * the configured pool names in order; `poolNamed` turns each into talents or suppliers with the
 * pool's settings, `chosen` narrows these down, and `inTurns` cuts them into timed groups. Talents
 * land in the booking's internal batches, suppliers in its external ones. A running start time
 * links the pools, so their order decides who is asked first.
 */
type Pool = {
  settings?: PoolSettings
  /** Everybody in it who offers the service. */
  talents?: number[]
  suppliers?: number[]
  /** Whose talents they are. */
  departmentId?: number
  isOfOthers?: boolean
  isFromMarketplace?: boolean
}

function poolNamed(db: Database, booking: Booking, name: string | number): Pool {
  const { service_id, department_id, batches_settings: settings } = booking
  const home = homeOf(booking)
  const talentsOf = (departmentId: number): Pool => ({
    departmentId,
    talents: poolOf(db, departmentId).flatMap((talent) => (offersService(talent, service_id) ? talent.id : [])),
  })
  // Suppliers that don't offer the booking's service drop out here, as talents do above.
  const suppliersOf = (ids: number[]): Pool => ({
    suppliers: db.departments.pick(ids).flatMap(({ id, service_ids }) => (service_ids.includes(service_id) ? id : [])),
  })
  // This and `market` are functions so that suppliers are looked up just for a pool that needs
  // them.
  const serving = () => suppliersOf(db.departments.get(department_id).supplier_ids)
  const market = () => ({
    ...suppliersOf(db.departments.where(({ in_marketplace }) => in_marketplace).map(({ id }) => id)),
    isFromMarketplace: true,
  })

  if (name === 'internal_pool') return { ...talentsOf(home), settings: settings.internal_pool }
  if (name === 'external_pool') return { ...serving(), settings: settings.external_pool }
  if (name === 'marketplace_pool') return { ...market(), settings: settings.marketplace_pool }
  // Compared strictly: an id that is a number isn't found by the same digits as text.
  const ofOthers = settings.recipient_pools?.find(({ id }) => id === name)
  if (ofOthers) return { ...talentsOf(ofOthers.department_id), settings: ofOthers, isOfOthers: true }

  // `custom_pool_12` becomes 12; a plain number passes through unchanged.
  const custom = db.customResourcePools.find(Number(String(name).replace('custom_pool_', '')))
  // An unknown pool, or one of a department that has no part in the booking, counts as empty: no
  // batches and no delay for the next pool.
  if (!custom || ![home, department_id].includes(custom.department_id)) return {}
  const { talents, suppliers = [] } = custom.pool_data
  // A list of talents, even an empty one, makes this a pool of talents. What the custom pool names
  // is then only a filter: whoever is no longer among the current members is left out.
  const all = talents ? talentsOf(home) : custom.pool_type_id === POOL_TYPES.marketplace ? market() : serving()
  return {
    ...all,
    talents: all.talents?.filter((id) => talents?.includes(id)),
    suppliers: all.suppliers?.filter((id) => suppliers.includes(id)),
    settings: settings.custom_pools?.find(({ key }) => key === name),
  }
}

/** Those chosen for this booking, in the order chosen; else everybody. */
const chosen = (members: number[] = [], wanted?: number[]) => wanted?.filter((id) => members.includes(id)) ?? members

/** So many at a time, each time a while after the last; without an interval all at once. */
function inTurns(ids: number[], start: Stamp, settings: PoolSettings) {
  const { count_per_group: count, sending_interval_minutes: interval } = settings
  // Five ids with a count of 2 and an interval of 30 make groups of 2, 2 and 1, at 0, 30 and 60
  // minutes after the start. The minimum of 1 keeps an empty list from dividing by zero; it yields
  // no groups.
  const size = interval && count ? count : Math.max(1, ids.length)
  return Array.from({ length: Math.ceil(ids.length / size) }, (_, turn) => ({
    ids: ids.slice(turn * size, (turn + 1) * size),
    when: { will_send_at: addMinutes(start, turn * interval), sent_at: null },
  }))
}

/** Makes the batches of a booking anew, one pool after the other; they are sent when their time has come. */
export function planBatches(db: Database, booking: Booking, sender: Sender) {
  const { order = [], sending_interval_minutes = 0 } = booking.batches_settings.pools_config ?? {}
  // Replaces both lists, so batches already there, with their sending history and refusals, are
  // gone afterwards. Without a configured order they stay empty.
  Object.assign(booking, { internal_batches: [], external_batches: [] })
  let start = db.now
  for (const name of order) {
    const {
      settings = AT_ONCE,
      departmentId,
      isOfOthers,
      isFromMarketplace = false,
      ...members
    } = poolNamed(db, booking, name)
    // A missing choice means all members, an empty list nobody.
    const talents = chosen(members.talents, settings.talents)
    const suppliers = chosen(members.suppliers, settings.suppliers)
    for (const { ids, when } of inTurns(talents, start, settings)) {
      booking.internal_batches.push(
        db.part({
          ...when,
          recipient_pool_type: isOfOthers ? String(name) : null,
          department_id: departmentId ?? booking.department_id,
          entries: ids.map((talent_id) => askedTalent(db, talent_id, sender)),
        }),
      )
    }
    // Each supplier gets a batch of its own, as `declined_at` and the history are kept per batch
    // here; talents share a batch and have these per entry.
    for (const { ids, when } of inTurns(suppliers, start, settings)) {
      const rest = { is_from_marketplace: isFromMarketplace, declined_at: null }
      ids.forEach((department_id) =>
        booking.external_batches.push(
          db.part({ ...when, ...rest, department_id, sending_history: [sendingBy(db, sender)] }),
        ),
      )
    }
    // A pool without recipients costs no time. The interval counts from this pool's start, not
    // from its last group: with groups at 0, 30 and 60 minutes and an interval of 45, the next
    // pool starts at 45.
    if (talents.length || suppliers.length) start = addMinutes(start, sending_interval_minutes)
  }
}
