import { useState } from 'react'
import { useUserSettingsContext } from '@/api'
import type { QueryParams } from '@/api/client/params'
import type { RouteParams } from '@/app/routes'
import { useT } from '@/i18n'
import { useSheet } from '@/ui'
import { toFilters } from './rules'

type Params = RouteParams['My Bookings']
type Tab = 'upcoming' | 'historic'

/** Tabs as those who open the screen name them. */
const TABS: Partial<Record<string, Tab>> = { active: 'upcoming', historic: 'historic' }

export function useBookingsScreen(params: Params) {
  const t = useT()
  const { getActiveDeptID } = useUserSettingsContext()
  const filter = useSheet()
  const [view, setView] = useState({ params: {} as Params, tab: 'upcoming' as Tab, filters: {}, turn: 0, opening: 0 })

  /** Whatever changes, the list starts anew: its search, order and dates belong to what was shown before. */
  const show = (changes: { params?: Params; tab?: Tab; filters?: QueryParams; opening?: number }) =>
    setView({ ...view, ...changes, turn: view.turn + 1 })

  // A notification may ask for a tab while the screen is open. Filters could hide the booking that it is about.
  if (view.params !== params) {
    show({ params, tab: TABS[params?.tab ?? ''] ?? view.tab, filters: {}, opening: view.opening + 1 })
  }

  return {
    states: { tab: view.tab, filters: view.filters, isNarrowed: Object.keys(view.filters).length > 0 },
    memos: {
      tabs: [
        { key: 'upcoming' as const, title: t('brv_label_active_bookings') },
        { key: 'historic' as const, title: t('brv_label_historic_bookings') },
      ],
      listKey: `${getActiveDeptID} ${view.turn}`,
      filterKey: view.opening,
    },
    eventHandlers: {
      selectTab: (tab: Tab) => tab !== view.tab && show({ tab }),
      applyFilter: (...choice: Parameters<typeof toFilters>) => show({ filters: toFilters(...choice) }),
    },
    refs: { filter },
  }
}
