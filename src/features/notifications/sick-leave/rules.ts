import type { Booking } from '@/api/bookings'
import { byStart, isAfter, isBefore } from '@/api/helpers/time'
import type { Notification } from '@/api/notifications'
import { calendarEntries, isBookingEditable, isBookingOff } from '@/features/bookings'

/** The booking of a talent on sick leave is about to be sent to others. */
const AUTO = ['sick-auto-reassign-notification-to-customer', 'sick-auto-reassign-notification-to-supplier']
const TO_CUSTOMER = 'sick-manual-reassign-notification-to-customer'
const TO_SUPPLIER = 'sick-manual-reassign-notification-to-supplier'

export const isReassignment = ({ type }: Notification) => [...AUTO, TO_CUSTOMER, TO_SUPPLIER].includes(type)

export type Action = 'schedule' | 'edit' | 'assign'

/**
 * What can be done about it: decide on the planned sending, edit the booking, or give it to somebody. A supplier edits
 * only what they have booked themselves, or a middleman for them. The form asks for no talent while the sick one has it.
 */
export function actionOf(
  { type, data }: Notification,
  booking: Booking | undefined,
  userId: number | undefined,
): Action {
  if (AUTO.includes(type)) return 'schedule'
  const isOwn = type === TO_CUSTOMER || data?.created_by_id === userId || data?.is_created_by_middleman
  return isOwn && isBookingEditable(booking) ? 'edit' : 'assign'
}

/**
 * What the talent on sick leave misses has somebody else by now, or is off. Where it is sent to others by itself, it is
 * enough that the talent is off.
 */
export function isReplaced(booking: Booking | undefined, { type, data }: Notification) {
  const sick = data?.talent_name
  if (isBookingOff(booking)) return true
  if (!booking || !sick) return false
  const shifts = calendarEntries(booking)
  const missed = shifts.filter(
    ({ start_date, end_date }) => isBefore(start_date, data.booking_end_date) && isAfter(end_date, data.start_date),
  )
  return (missed.length ? missed : shifts).every(({ talent }) => (talent ? talent.name !== sick : AUTO.includes(type)))
}

/** The notification with the time at which its booking needs somebody by now: it may have been moved. */
export function asOfNow(notification: Notification, booking: Booking | undefined): Notification {
  const { data } = notification
  const open = booking
    ? calendarEntries(booking).filter(({ talent }) => !talent || talent.name === data?.talent_name)
    : []
  const [first] = open.sort(byStart)
  if (!data || !first || open.some(({ start_date }) => start_date === data.start_date)) return notification
  return { ...notification, data: { ...data, start_date: first.start_date } }
}
