// What a department keeps for the booking form: its usual settings per service, and pools of its own.
import { endpoints } from '../frame/endpoints'
import { list, same } from '../frame/lists'
import { bookingPrefill, customResourcePool } from '../present/bookings'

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

  'GET departments/:id/custom-resource-pools': (call) => {
    const isHere = ({ department_id }: { department_id: number }) => department_id === call.params.id
    const pools = call.reads(call.params.id) ? call.db.customResourcePools.where(isHere) : []
    return list(call, 'custom_resource_pools', pools, {
      filters: same('service_id', 'is_marketplace'),
      present: (pool) => customResourcePool(call.db, pool),
    })
  },
})
