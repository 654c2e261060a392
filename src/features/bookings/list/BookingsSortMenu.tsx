import type { ReactNode } from 'react'
import { useT } from '@/i18n'
import { PopupMenu } from '@/ui'
import { isSortedBy } from './rules'

const KEYS = [
  ['id', 'brv_label_booking_id'],
  ['created_by_id', 'brv_label_creation_date'],
  ['status_id', 'Status'],
  ['service_id', 'Profession/Service'],
  ['start_date', 'brv_label_start_date'],
  ['end_date', 'brv_label_end_date'],
  ['dateRange', 'brv_label_select_date_range'],
] as const

type BookingsSortMenuProps = {
  /** "start_date", or "-start_date" for the latest first. */
  order?: string
  hasStatus?: boolean
  onPressView?: (key: (typeof KEYS)[number][0]) => void
  /** The control from which it opens. */
  children: ReactNode
}

/** What to sort bookings by; or from when to when they are to be. */
export function BookingsSortMenu({ order = '', hasStatus = false, onPressView, children }: BookingsSortMenuProps) {
  const t = useT()
  const options = KEYS.filter(([id]) => hasStatus || id !== 'status_id').map(([id, title]) => ({
    id,
    title: t(title),
    state: isSortedBy(order, id) ? ('on' as const) : ('off' as const),
  }))
  return (
    <PopupMenu
      options={options}
      selectedEvent={options.find(({ state }) => state === 'on')?.id}
      onPressView={onPressView}
    >
      {children}
    </PopupMenu>
  )
}
