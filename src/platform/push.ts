// Push messages through OneSignal.
import {
  LogLevel,
  OneSignal,
  type NotificationClickEvent,
  type NotificationWillDisplayEvent,
} from 'react-native-onesignal'
import { log } from './log'
import type { OpenedHandler, PushData } from './push.shared'

let opened: ((event: NotificationClickEvent) => void) | null = null
/** A build without an app id has no push service: nothing may be asked of it then. */
let started = false

export const push = {
  start(appId: string) {
    if (!appId) return
    started = true
    OneSignal.Debug.setLogLevel(LogLevel.Verbose)
    OneSignal.Debug.setAlertLevel(LogLevel.None)
    OneSignal.initialize(appId)
    // Who has refused isn't sent to the phone's settings.
    OneSignal.Notifications.requestPermission(false).then((answer) => log.info('Prompt response:', answer))
    OneSignal.Notifications.addEventListener('foregroundWillDisplay', (event: NotificationWillDisplayEvent) =>
      event.getNotification().display(),
    )
  },

  /** The app has one such handler: a new one replaces the one before. */
  onOpened(handler: OpenedHandler) {
    if (!started) return
    if (opened) OneSignal.Notifications.removeEventListener('click', opened)
    opened = ({ notification }) => handler((notification.additionalData ?? {}) as PushData)
    OneSignal.Notifications.addEventListener('click', opened)
  },

  register(userId: number, emails: string[]) {
    if (!started) return
    OneSignal.login(String(userId))
    OneSignal.User.addTag('email', emails.join(','))
    OneSignal.User.pushSubscription.optIn()
  },

  unregister() {
    if (!started) return
    OneSignal.User.removeTag('email')
    OneSignal.User.pushSubscription.optOut()
    // Nobody else shall read what the phone still lists.
    OneSignal.Notifications.clearAll()
  },
}
