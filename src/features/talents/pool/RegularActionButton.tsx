/*
 * Offers the sort orders in a popup menu behind an icon; the parent holds the choice and gets the
 * new key through onSort.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useT } from '@/i18n'
import { PopupMenu, theme, Touchable } from '@/ui'

/**
 * The literal keys make up SortKey, so a new row here widens the type as well. The minus sign asks
 * for descending order.
 */
const ORDERS = [
  ['-talent_id', 'brv_label_talent_id'],
  ['-created_at', 'brv_label_creation_date'],
  ['-all_feedback', 'brv_label_rating'],
] as const

export type SortKey = (typeof ORDERS)[number][0]

/** Chooses what the pool is sorted by, the highest first. */
export function RegularActionButton({ sortBy, onSort }: { sortBy: SortKey; onSort: (order: SortKey) => void }) {
  const t = useT()
  // Exactly the row whose id equals sortBy is marked 'on'.
  const options = ORDERS.map(([id, title]) => ({
    id,
    title: t(title),
    state: id === sortBy ? ('on' as const) : ('off' as const),
  }))
  return (
    <PopupMenu options={options} selectedEvent={sortBy} onPressView={onSort}>
      <Touchable accessibilityLabel={t('brv_label_sort')}>
        <MaterialIcons name="sort" size={26} color={theme.colors.palettes.blue5} />
      </Touchable>
    </PopupMenu>
  )
}
