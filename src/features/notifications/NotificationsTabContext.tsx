import { createContext, use, useState, type ReactNode } from 'react'
import { useNotificationsCounterWebSocket } from './useNotificationsCounterWebSocket'

/** All; those that need no action; those that do. */
export type ShownNotifications = null | 'default' | 'action_needed'

type Shown = { filter: ShownNotifications; filterNotifications: (filter: ShownNotifications) => void }

export const NotificationsTabContext = createContext<Shown>({ filter: null, filterNotifications() {} })

/** Keeps the connection for news, and the list's filter, for as long as the user is signed in. */
export function Provider({ children }: { children: ReactNode }) {
  const [filter, filterNotifications] = useState<ShownNotifications>(null)
  useNotificationsCounterWebSocket()
  return <NotificationsTabContext value={{ filter, filterNotifications }}>{children}</NotificationsTabContext>
}

export const useNotificationsTabContext = () => use(NotificationsTabContext)
