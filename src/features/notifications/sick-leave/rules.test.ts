/*
 * Checks when a sick talent counts as replaced and which action a supplier is offered. The
 * bookings and notifications are cast from the few fields the rules read, so a rule that reads
 * another field needs it added here.
 */
import type { Booking } from '@/api/bookings'
import { ASSIGNED, CANCELLED, PENDING } from '@/api/constants/bookings'
import type { Notification } from '@/api/notifications'
import { actionOf, isReplaced } from './rules'

const MANUAL = 'sick-manual-reassign-notification-to-customer'
const AUTO = 'sick-auto-reassign-notification-to-customer'
/**
 * Puts a zero before the day, so it takes a single digit. Each shift lasts from 08:00 to 16:00.
 */
const timesOn = (day: number) => ({ start_date: `2027-05-0${day} 08:00:00`, end_date: `2027-05-0${day} 16:00:00` })
/**
 * Without a name nobody has the shift; both the talent and their id are null.
 */
const shift = (name?: string, day = 3) => ({
  ...timesOn(day),
  talent_id: name ? 1 : null,
  talent: name ? { name } : null,
})

// The notification is about day 3. With Ben on day 3 and Anna on day 4, Anna's shift lies outside
// that time and is ignored, so she counts as replaced. With both on day 3 she doesn't.
test.each([
  ['the sick talent still has it', [shift('Anna')], MANUAL, false],
  ['nobody has it', [shift()], MANUAL, false],
  ['it was sent to others', [shift()], AUTO, true],
  ['a colleague has it', [shift('Ben')], MANUAL, true],
  ['a colleague has it, the talent another day', [shift('Ben'), shift('Anna', 4)], MANUAL, true],
  ['a colleague has the other shift alone', [shift('Ben'), shift()], MANUAL, false],
  ['a colleague works beside the sick talent', [shift('Ben'), shift('Anna')], MANUAL, false],
  ['it was cancelled', [shift('Anna')], MANUAL, true, CANCELLED],
])('whether a sick talent is replaced: %s', (_, timeslots, type, expected, status_id = ASSIGNED) => {
  const { start_date, end_date: booking_end_date } = timesOn(3)
  const news = { type, data: { talent_name: 'Anna', start_date, booking_end_date } } as Notification
  expect(isReplaced({ timeslots, status_id } as unknown as Booking, news)).toBe(expected)
})

// The user is 7. A booking created by 8 isn't their own, so they assign even where 7 would edit.
test.each([
  ['the sick talent still has', ASSIGNED, 7, 'assign'],
  ['nobody has', PENDING, 7, 'edit'],
  ['nobody has, and others have made', PENDING, 8, 'assign'],
])('a supplier finds somebody for a booking that %s', (_, status_id, created_by_id, expected) => {
  const news = { type: 'sick-manual-reassign-notification-to-supplier', data: { created_by_id } } as Notification
  expect(actionOf(news, { status_id } as Booking, 7)).toBe(expected)
})
