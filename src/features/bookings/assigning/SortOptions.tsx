/*
 * Wraps a control in a popup menu of sort keys and reports the chosen key to the caller, who holds
 * the selection.
 */
import type { ReactNode } from 'react'
import { useT } from '@/i18n'
import { PopupMenu } from '@/ui'

/**
 * The first of each pair is the key handed to `onPressView`, the second its translation key; the
 * menu gets them in this order.
 */
const KEYS = [
  ['bookings_count', 'brv_label_booking_count'],
  ['years_experience', 'brv_label_years_of_experience'],
  ['time_worked', 'brv_label_time_worked'],
  ['over_time_worked', 'brv_label_overtime_worked'],
  ['customer_feedback', 'brv_label_customer_feedback'],
  ['all_feedback', 'brv_label_all_feedback'],
] as const

type SortOptionsProps = {
  selected?: string
  onPressView: (key: string) => void
  /** The control from which it opens. */
  children: ReactNode
}

/** What to sort talents by. */
export function SortOptions({ selected, onPressView, children }: SortOptionsProps) {
  const t = useT()
  // If `selected` is missing or not among the keys, no option is on.
  const options = KEYS.map(([id, title]) => ({
    id,
    title: t(title),
    state: id === selected ? ('on' as const) : ('off' as const),
  }))
  return (
    <PopupMenu options={options} selectedEvent={selected} onPressView={onPressView}>
      {children}
    </PopupMenu>
  )
}
