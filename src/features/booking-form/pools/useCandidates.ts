import { useState } from 'react'
import { queries, useUserSettingsContext } from '@/api'
import { add, now } from '@/api/helpers/time'
import { useBookingFormContext } from '../BookingFormContext'
import { toStamp } from '../form'

type Options = { enabled?: boolean; sort?: string; departmentId?: number | null }

/** The talents with the service and the answers that are asked for. Whether they are free counts for nothing here. */
export function useCandidateTalents({ enabled = true, sort = '-created_at', departmentId }: Options = {}) {
  const { service_id, questions } = useBookingFormContext().bookingForm
  const { getActiveDeptID, getActiveUserID: customer_id } = useUserSettingsContext()
  const [period] = useState(() => ({ start_date: toStamp(now()), end_date: toStamp(add(now(), 1, 'days')) }))
  const department_id = departmentId ?? getActiveDeptID
  return queries.bookings.useGetPossibleMatchingTalentsQuery(
    { payload: { service_id, customer_id, department_id, questions, is_avatars: true, ...period }, sort },
    // Without a service there is nobody to look for.
    { enabled: enabled && Boolean(service_id) },
  )
}

/** The suppliers with the service: those of the department, or those of the marketplace. */
export function useCandidateSuppliers({ enabled = true, isMarket = false }: { enabled?: boolean; isMarket?: boolean }) {
  const { service_id } = useBookingFormContext().bookingForm
  const agencies = queries.departments.useFetchSupplierAgencies(
    { service_id, showAll: true },
    { enabled: enabled && !isMarket },
  )
  const market = queries.departments.useFetchMarketplaceSuppliers({ service_id }, { enabled: enabled && isMarket })
  return isMarket ? market : agencies
}
