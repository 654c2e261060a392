// The browser gets no push messages while developing. This keeps what the app registers where it can be looked at, and
// takes messages from the console: `brovantaPush.open({ type: 'chat-message-sent' })`.
import type { OpenedHandler, PushData } from './push.shared'

type Registration = { userId?: string; emails?: string; enabled: boolean }

let opened: OpenedHandler = () => {}
const registration: Registration = { enabled: false }

Object.assign(globalThis, { brovantaPush: { registration, open: (data: PushData) => opened(data) } })

export const push = {
  start(_appId: string) {},

  onOpened(handler: OpenedHandler) {
    opened = handler
  },

  register(userId: number, emails: string[]) {
    Object.assign(registration, { userId: String(userId), emails: emails.join(','), enabled: true })
  },

  unregister() {
    Object.assign(registration, { emails: undefined, enabled: false })
  },
}
