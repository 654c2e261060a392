/*
 * Supplies the filtered notifications, for the tab's busy state as well as for the list itself. No
 * filter sends none, while 'default' asks for `actionable: false`.
 */
import { queries } from '@/api'
import type { Notification } from '@/api/notifications'
import { useSheet } from '@/ui'
import { useNotificationsTabContext } from '../NotificationsTabContext'

/** The list in the filter that the user has chosen. */
export function useNotificationsList() {
  const { filter } = useNotificationsTabContext()
  return queries.notifications.useFetchNotifications({
    filter: filter ? { actionable: filter === 'action_needed' } : undefined,
  })
}

export function useNotifications() {
  const query = useNotificationsList()
  const count = queries.notifications.useFetchNotificationsCount()
  const review = useSheet<Notification>()

  return {
    states: { notifications: query.data?.list },
    apis: {
      query: {
        ...query,
        // Refreshes the unread count along with the list. It isn't awaited, so the caller waits
        // for the list alone.
        refetch: (options?: { cancelRefetch?: boolean }) => {
          void count.refetch()
          return query.refetch(options)
        },
      },
    },
    refs: { review },
  }
}
