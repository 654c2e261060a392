// What a department keeps for the booking form: its usual settings per service, and pools of its own.
import { refusals } from '../frame/answers'
import { anyRecord, changes, listOf, need, number, oneOf, record, text, whole } from '../frame/body'
import type { Call } from '../frame/call'
import { endpoints } from '../frame/endpoints'
import { list, same } from '../frame/lists'
import { bookingPrefill, customResourcePool } from '../present/bookings'
import { POOL_TYPES, type BookingPrefill } from '../records/bookings'
import { FORM, RENAMED } from './booking-body'
import { attachFiles, FILES } from './files'

/**
 * Keeps two kinds of records for departments, prefills and custom resource pools, behind the same
 * pattern: `call.reads` opens them for reading and `requireManager` for writing. A new record is
 * read from the body with `whole` and an update with `changes`, both against the same shape,
 * `PREFILL` or `POOL`. `saved` finishes both ways of writing a prefill, and `poolOf` fetches the
 * pool for the routes that name a single one.
 */
const { talents, suppliers, recipients, marketplace } = POOL_TYPES

/**
 * The address, confirmation and notification fields reuse the booking form's readers, so a change
 * to those in `booking-body` reaches prefills too.
 */
const PREFILL = {
  service_id: number,
  department_id: number,
  is_marketplace: oneOf(0, 1),
  pools_config: anyRecord,
  answers: listOf(record({ service_question_id: number, service_question_answer_id: number })),
  confirmation_fill: RENAMED.confirmation_fills,
  address: RENAMED.address,
  notification_types: FORM.notification_types,
}

const POOL = {
  name: text,
  service_id: number,
  is_marketplace: oneOf(0, 1),
  pool_type_id: oneOf(talents, suppliers, recipients, marketplace),
  pool_data: record({ talents: listOf(number), suppliers: listOf(number) }),
}

function saved({ db, body }: Call, prefill: BookingPrefill) {
  const { files } = changes(body, { files: FILES })
  // Files are stored apart from the prefill's own fields. If the body leaves them out, those
  // already attached stay as they are, while an empty list is still passed on.
  if (files) attachFiles(db, 'booking_prefills', prefill.id, files)
  return { booking_prefill: bookingPrefill(db, prefill) }
}

function poolOf({ db, params }: Call<'departments/:id/custom-resource-pools/:pool'>) {
  const pool = db.customResourcePools.get(params.pool)
  // The routes check the caller's rights only for the department in the path. Without this line, a
  // manager of department 3 could reach a pool of department 5 by putting its id behind their own.
  if (pool.department_id !== params.id) throw refusals.notFound()
  return pool
}

export const bookingShortcuts = endpoints({
  'GET booking-prefills': (call) =>
    list(
      call,
      'booking_prefills',
      call.db.bookingPrefills.where(({ department_id }) => call.reads(department_id)),
      {
        filters: same('department_id', 'is_marketplace', 'service_id'),
        present: (prefill) => bookingPrefill(call.db, prefill),
      },
    ),

  'GET booking-prefills/:id': (call) => {
    const prefill = call.db.bookingPrefills.get(call.params.id)
    call.require(call.reads(prefill.department_id))
    // A single prefill is still answered as a list of one.
    return { booking_prefills: [bookingPrefill(call.db, prefill)] }
  },

  'POST booking-prefills': (call) => {
    const prefill = whole(call.body, PREFILL)
    need(prefill, 'service_id', 'department_id')
    call.requireManager(prefill.department_id)
    return saved(call, call.db.bookingPrefills.add(prefill))
  },

  'PUT booking-prefills/:id': (call) => {
    const prefill = call.db.bookingPrefills.get(call.params.id)
    const sent = changes(call.body, PREFILL)
    call.requireManager(prefill.department_id)
    // Moving a prefill takes rights in both departments: the line above covers the present one,
    // this the one it goes to.
    if (sent.department_id) call.requireManager(sent.department_id)
    // The fields are written onto the record that `get` returned, and fields the body leaves out
    // keep their values.
    return saved(call, Object.assign(prefill, sent))
  },

  'GET departments/:id/custom-resource-pools': (call) => {
    const isHere = ({ department_id }: { department_id: number }) => department_id === call.params.id
    // Someone who may not read the department gets an empty list here, whereas the route for a
    // single pool refuses them.
    const pools = call.reads(call.params.id) ? call.db.customResourcePools.where(isHere) : []
    return list(call, 'custom_resource_pools', pools, {
      filters: same('service_id', 'is_marketplace'),
      present: (pool) => customResourcePool(call.db, pool),
    })
  },

  'GET departments/:id/custom-resource-pools/:pool': (call) => {
    call.require(call.reads(call.params.id))
    // Unlike a single prefill, the pool stands under its plural key as a bare object, not in a
    // list.
    return { custom_resource_pools: customResourcePool(call.db, poolOf(call)) }
  },

  'POST departments/:id/custom-resource-pools': (call) => {
    call.requireManager(call.params.id)
    const pool = whole(call.body, POOL)
    need(pool, 'name', 'service_id')
    // The department comes from the path, the one just checked, and stands last so that it wins
    // over the body.
    const added = call.db.customResourcePools.add({ ...pool, department_id: call.params.id })
    return { custom_resource_pools: customResourcePool(call.db, added) }
  },

  'PUT departments/:id/custom-resource-pools/:pool': (call) => {
    call.requireManager(call.params.id)
    // `poolOf` runs before anything is merged, so a pool of another department is turned away
    // unchanged.
    const pool = Object.assign(poolOf(call), changes(call.body, POOL))
    return { custom_resource_pools: customResourcePool(call.db, pool) }
  },

  'DELETE departments/:id/custom-resource-pools/:pool': (call) => {
    call.requireManager(call.params.id)
    // The id is taken from the checked pool and not straight from the path, which holds removal to
    // this department too.
    call.db.customResourcePools.remove(poolOf(call).id)
  },
})
