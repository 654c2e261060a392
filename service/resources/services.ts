// The professions that can be booked, and what is asked about them.
import { endpoints } from '../frame/endpoints'
import type { Call } from '../frame/call'
import { list, same, type ListOptions } from '../frame/lists'
import { question, service as present } from '../present/people'
import type { Service } from '../records/people'
import { poolOf } from '../rules/pool'
import { settingFilters } from '../rules/settings'

/**
 * Answers read-only requests about services and the questions asked about them. Lists of services
 * share one helper, so an entry in a list looks the same as a service read alone. The two pool
 * lists start from the same services; the setting one only adds filters.
 */
const listServices = (call: Call, services: Service[], filters?: ListOptions<Service>['filters']) =>
  list(call, 'services', services, { filters, present: (each) => present(call.db, each) })

/** What the talents of the department's pool do. */
function servicesOfPool(call: Call) {
  const { db, departmentId } = call
  // Whoever may not read the department gets an empty list, not a refusal.
  const pool = call.reads(departmentId) ? poolOf(db, departmentId) : []
  // A set, as talents share services: one offering 3 and 5 and another 5 and 8 give 3, 5 and 8.
  const ids = new Set(pool.flatMap(({ services }) => services.map(({ service_id }) => service_id)))
  return db.services.where(({ id }) => ids.has(id))
}

export const services = endpoints({
  'GET services': (call) => listServices(call, call.db.services.all()),

  'GET services/:id': ({ db, params }) => ({ service: present(db, db.services.get(params.id)) }),

  'GET internal-pool-services': (call) => listServices(call, servicesOfPool(call)),

  'GET internal-pool-services-setting': (call) =>
    listServices(call, servicesOfPool(call), settingFilters('services', call.departmentId)),

  'GET service-questions': (call) =>
    list(
      call,
      'service_questions',
      call.db.services.all().flatMap(({ questions }) => questions),
      { filters: same('service_id', 'is_booking_question'), present: question },
    ),
})
