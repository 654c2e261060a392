// Puts what the server tells by itself into the cache.
import { queryClient } from './client/queryClient'
import { CONST_LIST, INFINITE_LIST_ADD_ITEM } from './constants/queryTypes'
import { invalidate, updateCache } from './helpers/cache'
import type { Notification } from './notifications'

/** Under which notifications and their counts are cached. */
export const NOTIFICATIONS = 'notifications'
export const COUNTER = 'counter'
/** Requests for bookings, which bring no notification of their own. */
export const REQUESTS_COUNTER = 'count-potential-bookings'

export type NotificationsFilter = { actionable: boolean }

/** As `useInfinite` makes it for `useFetchNotifications`. */
type ListKey = [
  [path: string, type: string, [user: number, department: number, filter?: NotificationsFilter]],
  null,
  number,
]

export const needsAction = ({ is_actionable, data }: Notification) => is_actionable || Boolean(data?.is_actionable)

/** What shows swaps and transfers of shifts: a page about one, and the schedules in which they lie. */
const CHANGES = ['booking-change-requests/details', 'bookings/record', 'my-bookings']

/** One that has just arrived stands first in the role's lists that it fits, and what it tells of is read again. */
export function addNotification(notification: Notification, role: number) {
  for (const [key] of queryClient.getQueriesData({ queryKey: [[NOTIFICATIONS, CONST_LIST]] })) {
    const [[, , [, , filter]], , listRole] = key as ListKey
    const fits = !filter || filter.actionable === needsAction(notification)
    if (fits && listRole === role) updateCache({ key, type: INFINITE_LIST_ADD_ITEM, data: notification })
  }
  void invalidate(COUNTER, REQUESTS_COUNTER)
  if (notification.data?.booking_change_request_id) void invalidate(...CHANGES)
}
