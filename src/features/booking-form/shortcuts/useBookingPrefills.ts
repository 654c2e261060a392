/*
 * Joins the bookable services with the saved prefills of the active tab and holds the edits made
 * to the chosen service's prefills. The tab decides which prefills are asked for, and their
 * service ids decide which services are marked for sorting. Edits stay in local state and take
 * precedence over what is saved; nothing is stored from here.
 */
import { useState } from 'react'
import type { Service } from '@/api/services'
import { MARKETPLACE, NORMAL } from '../BookingFormContext'
import * as choices from '../choices'
import { getChunkedServices } from '../services'
import { defaultPrefills, prefillsFrom, type ServicePrefills } from './rules'

/**
 * With three rows two are shown and `hasMore` is true; with two it is false, whether expanded or
 * not.
 */
const FEW_ROWS = 2

/** The services that can be booked, those with a shortcut for this kind of booking first; and what the chosen one has. */
export function useBookingPrefills() {
  const [service, setService] = useState<Service | null>(null)
  const [activeBookingTab, setActiveBookingTab] = useState(NORMAL)
  const [isExpanded, setIsExpanded] = useState(false)
  /** Null: as they are saved. */
  const [edited, setEdited] = useState<ServicePrefills | null>(null)
  const { useInternalPoolServicesList: services } = choices.useBookingServices({ enableInternalPoolServices: true })
  const { data } = choices.useBookingPrefills({ is_marketplace: activeBookingTab === MARKETPLACE ? 1 : 0 })

  // Without data this is an empty set, so no service is marked until the prefills arrive.
  const existingServicesPrefills = new Set(data?.list.map(({ service_id }) => service_id))
  const marked = services.data?.list.map((each) => ({
    ...each,
    hasPrefillSetting: existingServicesPrefills.has(each.id),
  }))
  const rows = getChunkedServices(marked, {}, 3, 'hasPrefillSetting', 'desc')
  const selectedServicePrefills =
    edited ?? prefillsFrom(data?.list.find(({ service_id }) => service_id === service?.id))

  return {
    states: { service, activeBookingTab, isExpanded, existingServicesPrefills, selectedServicePrefills },
    setters: {
      // Edits left from the previous service would hide the saved prefills of the next one.
      setService(next: Service) {
        setService(next)
        setEdited(null)
      },
      setActiveBookingTab,
      setIsExpanded,
      setSelectedBookingPrefills: setEdited,
    },
    events: {
      // The first edit starts from the prefills on show, later ones from `current`, so two updates
      // before a render both count.
      updateField: <Field extends keyof ServicePrefills>(field: Field, value: ServicePrefills[Field]) =>
        setEdited((current) => ({ ...(current ?? selectedServicePrefills), [field]: value })),
      resetForm: () => setEdited(defaultPrefills()),
    },
    memos: { rows: isExpanded ? rows : rows.slice(0, FEW_ROWS), hasMore: rows.length > FEW_ROWS },
    apis: { services },
  }
}
