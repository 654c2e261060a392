import { useState } from 'react'
import { queries, useUserSettingsContext } from '@/api'
import type { Service } from '@/api/services'
import { MARKETPLACE, NORMAL } from '../BookingFormContext'
import { getChunkedServices } from '../services'

const FEW_ROWS = 2

/** The services that can be booked, those with a shortcut for this kind of booking first. */
export function useBookingPrefills() {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  const [service, setService] = useState<Service | null>(null)
  const [activeBookingTab, setActiveBookingTab] = useState(NORMAL)
  const [isExpanded, setIsExpanded] = useState(false)
  const services = queries.services.useFetchInternalPoolServicesList({ all: true })
  const is_marketplace = activeBookingTab === MARKETPLACE ? 1 : 0
  const prefills = queries.bookingPrefills.useFetchBookingPrefills({ filter: { department_id, is_marketplace } })

  const existingServicesPrefills = new Set(prefills.data?.list.map(({ service_id }) => service_id))
  const marked = services.data?.list.map((each) => ({
    ...each,
    hasPrefillSetting: existingServicesPrefills.has(each.id),
  }))
  const rows = getChunkedServices(marked, {}, 3, 'hasPrefillSetting', 'desc')

  return {
    states: { service, activeBookingTab, isExpanded },
    setters: { setService, setActiveBookingTab, setIsExpanded },
    memos: { rows: isExpanded ? rows : rows.slice(0, FEW_ROWS), hasMore: rows.length > FEW_ROWS },
    apis: { services },
  }
}
