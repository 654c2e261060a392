import {
  ADMIN,
  ADMIN_STRING,
  CUSTOMER,
  CUSTOMER_STRING,
  SUPPLIER,
  SUPPLIER_STRING,
  TALENT,
  TALENT_STRING,
} from '@/api/constants/users'

type Profile = {
  id: number
  email: string
  user_notification_emails?: { email: string; notification_type: string }[]
}

/** What the hosted page tells the app; every field may be missing. */
export type PageMessage = { type?: string; token?: string; activeRole?: number; role_id?: number; profile?: Profile }

const ROLE_NAMES: Record<number, string> = {
  [ADMIN]: ADMIN_STRING,
  [CUSTOMER]: CUSTOMER_STRING,
  [TALENT]: TALENT_STRING,
  [SUPPLIER]: SUPPLIER_STRING,
}

/** The role's name in the web application's addresses; other roles have none. */
export const getActiveRoleName = (role: number) => ROLE_NAMES[role] ?? ''

export function isJsonString(text: string): PageMessage | false {
  try {
    return JSON.parse(text) || false
  } catch {
    return false
  }
}

const SECTIONS: Record<string, string> = {
  'chat-message-sent': '/chat',
  'reply-to-whistle-blow': '/whistleblowing',
  'new-whistle-blow-report': '/whistleblowing',
  'potential-booking': '/requests',
  'booking-created-supplier': '/requests',
}

/** The page of the web application that a tapped push message is about. */
export const pageOfPush = (base: string, role: string, type = '') =>
  `${base}/${role}${SECTIONS[type] ?? '/notifications'}`

const originOf = (address: string) => {
  try {
    return new URL(address).origin
  } catch {
    return null
  }
}

/** Only the web application itself may tell the app who is signed in. */
export const isFrom = (base: string, address: string) => originOf(base) !== null && originOf(base) === originOf(address)
