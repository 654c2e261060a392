import { useEffect } from 'react'
import { addNotification } from '@/api/arrivals'
import { useUserSettingsContext } from '@/api/client/userSettings'
import { invalidateMatching } from '@/api/helpers/cache'
import type { Notification } from '@/api/notifications'
import { settings } from '@/platform/settings'
import { openSocket } from '@/platform/sockets'

/** Lists and counts of notifications, and the requests that some of them tell of. */
const NEWS = /^(notifications|counter|.*potential-.*bookings|booking-change-requests\/details)$/

type Frame = { data?: { notification?: Notification } }

/** Brings what happens into the cache while the app is open, for the user's active role. */
export function useNotificationsCounterWebSocket() {
  const { getActiveUserID: user_id, getActiveUserToken: token, getActiveRole: role } = useUserSettingsContext()

  useEffect(() => {
    if (!user_id || !token || !role) return
    // Something may also have come between the first reading and the first joining.
    let isBehind = true
    // Another role opens another connection: there is no frame to leave a channel with.
    const socket = openSocket<Frame>(settings.WEB_SOCKET_ENDPOINT, {
      retries: 50,
      ping: { msg: 'ping' },
      onOpen() {
        socket.send({ action: 'join', channels: [`users.${user_id}.roles.${role}`], data: { user_id }, token })
        if (isBehind) void invalidateMatching(NEWS)
        isBehind = false
      },
      onClose: () => (isBehind = true),
      onFrame({ data }) {
        if (data?.notification) addNotification(data.notification, role)
      },
    })
    return socket.close
  }, [user_id, token, role])
}
