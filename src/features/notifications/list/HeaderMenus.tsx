/*
 * Puts two menus into the header: one sets the filter, the other marks all notifications as read.
 * The filter lives in the notifications context, not here, so the list query reads the same value
 * and follows a choice made in this menu. Marking all sits in a menu with a single entry, so it
 * takes a second press before the request is sent.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View } from 'react-native'
import { helpers, mutations } from '@/api'
import { useT } from '@/i18n'
import { FilterButton, globalStyles, PopupMenu, theme, Touchable } from '@/ui'
import { useNotificationsTabContext, type ShownNotifications } from '../NotificationsTabContext'

const { blue5 } = theme.colors.palettes

/**
 * A menu entry needs a string id, but the filter for all is null, so 'showAll' stands in for it.
 * The press handler looks the id up here to get the filter back.
 */
const FILTERS = [
  { id: 'showAll', title: 'brv_label_show_all', filter: null },
  { id: 'default', title: 'brv_label_default', filter: 'default' },
  { id: 'action_needed', title: 'brv_label_action_needed', filter: 'action_needed' },
] satisfies { id: string; title: string; filter: ShownNotifications }[]

/** In the header: which notifications are listed, and marking them all. */
export function HeaderMenus() {
  const t = useT()
  const { filter, filterNotifications } = useNotificationsTabContext()
  const markAllAsRead = mutations.notifications.useMarkAllAsRead()
  // `filter` stays inside `option` because the name already belongs to the current filter, with
  // which each entry is compared.
  const options = FILTERS.map(({ id, title, ...option }) => ({
    id,
    title: t(title),
    state: option.filter === filter ? ('on' as const) : undefined,
  }))
  return (
    <View style={[globalStyles.rowAlignCenter, globalStyles.gap16]}>
      <PopupMenu
        options={options}
        selectedEvent={filter ?? 'showAll'}
        onPressView={(chosen) => filterNotifications(FILTERS.find(({ id }) => id === chosen)?.filter ?? null)}
      >
        <FilterButton isOn={filter !== null} />
      </PopupMenu>
      <PopupMenu
        options={[{ id: 'mark', title: t('brv_label_mark_all_read') }]}
        onPressView={() => helpers.submit(markAllAsRead, undefined)}
      >
        <Touchable accessibilityLabel={t('brv_label_mark_all_read')}>
          <Ionicons name="checkmark-done" size={28} color={blue5} />
        </Touchable>
      </PopupMenu>
    </View>
  )
}
