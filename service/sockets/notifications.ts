// Sends each new notification to its user, in the role to which it belongs.
import { withAddress } from '../frame/answers'
import type { Shared } from '../frame/shared'
import { presentNotification } from '../present/people'
import type { Connection, SocketHandler } from '.'

/**
 * User 102 in role 1 hears `users.102.roles.1`. Joining and pushing both build the name here,
 * since they meet only if the strings are equal.
 */
const channelOf = (userId: number, role: number) => `users.${userId}.roles.${role}`

export function notificationSocket(shared: Shared): SocketHandler {
  const joined = new Map<Connection, Set<string>>()

  shared.push = (notification) => {
    // Made into text once for all, then given each connection's own origin, as clients may reach
    // the service under different addresses. It is parsed again because `send` turns frames into
    // text itself.
    const frame = JSON.stringify({ data: { notification: presentNotification(notification) } })
    for (const [connection, channels] of joined) {
      if (!channels.has(channelOf(notification.user_id, notification.role))) continue
      connection.send(JSON.parse(withAddress(frame, connection.origin)))
    }
  }

  /** The channels that the token's own user may hear. */
  function allowed(token: unknown) {
    const user = shared.userOf(shared.tokens, token)
    return user ? user.roles.map((role) => channelOf(user.id, role)) : []
  }

  return (connection) => {
    const channels = new Set<string>()
    joined.set(connection, channels)
    return {
      receive({ action, channels: wanted, token }) {
        if (action !== 'join' || !Array.isArray(wanted)) return
        // Channels not allowed are passed over without an answer, and an unknown token joins none.
        // Earlier joins stay.
        allowed(token)
          .filter((channel) => wanted.includes(channel))
          .forEach((channel) => channels.add(channel))
      },
      closed: () => joined.delete(connection),
    }
  }
}
