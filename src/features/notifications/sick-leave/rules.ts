import type { Booking } from '@/api/bookings'
import type { Notification } from '@/api/notifications'
import { calendarEntries } from '@/features/bookings'

/** The booking of a talent on sick leave is about to be sent to others. */
const AUTO = ['sick-auto-reassign-notification-to-customer', 'sick-auto-reassign-notification-to-supplier']
const TO_CUSTOMER = 'sick-manual-reassign-notification-to-customer'
const TO_SUPPLIER = 'sick-manual-reassign-notification-to-supplier'

export const isReassignment = ({ type }: Notification) => [...AUTO, TO_CUSTOMER, TO_SUPPLIER].includes(type)

export type Action = 'schedule' | 'edit' | 'assign'

/**
 * What can be done about it: decide on the planned sending, edit the booking, or give it to somebody. A supplier edits
 * only what they have booked themselves, or a middleman for them.
 */
export function actionOf({ type, data }: Notification, userId: number | undefined): Action {
  if (AUTO.includes(type)) return 'schedule'
  const isOwn = data?.created_by_id === userId || data?.is_created_by_middleman
  return type === TO_CUSTOMER || isOwn ? 'edit' : 'assign'
}

/** Each shift has somebody by now, and none the talent who is on sick leave. */
export function isReplaced(booking: Booking | undefined, { data }: Notification) {
  const sick = data?.talent_name
  if (!booking || !sick) return false
  return calendarEntries(booking).every(({ talent }) => talent && talent.name !== sick)
}
