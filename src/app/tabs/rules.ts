import { SUPPLIER, TALENT } from '@/api/constants/users'
import type { TabRoutes } from '../routes'

export type TabName = keyof TabRoutes

const STANDARD: TabName[] = ['Dashboard', 'My Bookings', 'NotificationsTab', 'brv_label_scheduling', 'More']

const BY_ROLE: Record<number, TabName[]> = {
  [TALENT]: ['Dashboard', 'My Bookings', 'brv_label_time_tracker', 'My Shifts', 'NotificationsTab', 'More'],
  [SUPPLIER]: ['My Bookings', 'NotificationsTab', 'More'],
}

/** The tabs of the active role, from left to right. */
export const tabsFor = (role: number) => BY_ROLE[role] ?? STANDARD

/** These start afresh whenever the user comes back to them; the others stay as they were left. */
export const isRebuilt = (tab: TabName, role: number) =>
  (tab === 'My Bookings' && role !== SUPPLIER) || (tab === 'More' && role === TALENT)

/** Unread notifications and open requests together. A count that hasn't arrived yet is no number. */
export const badgeOf = (counter?: number, requestCount?: number) => (counter ?? 0) + (requestCount ?? 0)
