/*
 * Draws the icon of a bottom tab, picking between an outlined and a filled glyph by whether the
 * tab is selected.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps } from 'react'
import type { TabName } from './rules'

type Icon = ComponentProps<typeof Ionicons>['name']

/**
 * Keyed by TabName, so a new tab route fails to compile until it has its pair here.
 */
const ICONS: Record<TabName, [plain: Icon, selected: Icon]> = {
  Dashboard: ['home-outline', 'home'],
  'My Bookings': ['calendar-outline', 'calendar'],
  brv_label_time_tracker: ['timer-outline', 'timer'],
  'My Shifts': ['swap-horizontal-outline', 'swap-horizontal'],
  NotificationsTab: ['notifications-outline', 'notifications'],
  brv_label_scheduling: ['grid-outline', 'grid'],
  More: ['menu-outline', 'menu'],
}

type TabIconProps = { tab: TabName; focused: boolean; color: string; size: number }

/**
 * Hidden from screen readers, since the glyph only decorates the tab.
 */
export const TabIcon = ({ tab, focused, color, size }: TabIconProps) => (
  <Ionicons name={ICONS[tab][focused ? 1 : 0]} color={color} size={size} aria-hidden />
)
