/*
 * Wraps a trigger element in a popup menu of fixed sort orders and hands on the key of the one
 * pressed. Titles are translated at render, while the keys pass through untouched.
 */
import type { ReactNode } from 'react'
import { useT } from '@/i18n'
import { PopupMenu } from '../../overlay/PopupMenu'

/** Keys as the server sorts by them; "-" turns the order round. */
const SORTS = [
  { id: '-talent_id', title: 'brv_label_talent_id' },
  { id: '-department_id', title: 'brv_label_department_id' },
  { id: '-created_at', title: 'brv_label_creation_date' },
  { id: '-all_feedback', title: 'brv_label_rating' },
] as const

/**
 * Derived from the table, so a row added there widens the type by itself.
 */
export type SortKey = (typeof SORTS)[number]['id']

export const SORT_BY = 'Sort by'

type SortOptionsProps = { onPressView?: (key: SortKey) => void; children: ReactNode }

export function SortOptions({ onPressView, children }: SortOptionsProps) {
  const t = useT()
  return (
    <PopupMenu
      title={SORT_BY}
      options={SORTS.map(({ id, title }) => ({ id, title: t(title) }))}
      onPressView={onPressView}
    >
      {children}
    </PopupMenu>
  )
}
