import { useEffect } from 'react'
import { addNotification } from '@/api/arrivals'
import { getAppMode } from '@/api/client/currentUser'
import { useUserSettingsContext } from '@/api/client/userSettings'
import { MODE_TYPES } from '@/api/constants/modes'
import { invalidate } from '@/api/helpers/cache'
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
        if (isBehind) void invalidate(NEWS)
        isBehind = false
      },
      onClose: () => (isBehind = true),
      onFrame({ data }) {
        if (!data?.notification) return
        // Both servers tell their news here: those of the live one don't belong into the sandbox's lists.
        if (getAppMode() === MODE_TYPES.SANDBOX) void invalidate(NEWS)
        else addNotification(data.notification, role)
      },
    })
    return socket.close
  }, [user_id, token, role])
}
