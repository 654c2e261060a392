import { useState } from 'react'
import type { Service } from '@/api/services'
import { useT } from '@/i18n'
import { log } from '@/platform/log'
import { ServiceStrip } from '../ServiceStrip'

const ENTRIES = ['All', 'Service 1', 'Service 2', 'Service 3'].map((title) => ({ id: title, title }))

/** Which services are chosen. The board shows the bookings of all. */
export function useBoardHooks() {
  const [selectedService, setSelectedService] = useState<readonly (number | string)[]>([])
  const toggleService = (id: number | string) =>
    setSelectedService((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]))
  return { selectedService, toggleService }
}

/** The services of the pool, to choose from. Its menu has fixed content. */
export function ServiceButtons({ services }: { services: readonly Service[] }) {
  const t = useT()
  const { selectedService, toggleService } = useBoardHooks()
  return (
    <ServiceStrip
      services={services.map(({ id, name }) => ({ id, title: t(name) }))}
      selected={selectedService}
      onToggle={toggleService}
      menu={{ options: ENTRIES, onPressView: (entry) => log.debug('Service', entry) }}
    />
  )
}
