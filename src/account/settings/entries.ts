/*
 * Decides which settings a role gets to see and what opening each of them does. The lists build on
 * one another, from the language for everybody to the longer ones for admins, and their ids look
 * up text and route in ENTRIES.
 */
import { CUSTOMER, SUPPLIER } from '@/api/constants/users'
import type { Configuration, RouteName } from '@/app/routes'
import { navigate } from '@/platform/navigation'

export type EntryId = 'shifts' | 'tracker' | 'rules' | 'notifications' | 'booking' | 'confirmation' | 'language'

const FOR_ALL: EntryId[] = ['language']
const FOR_BOOKERS: EntryId[] = ['confirmation', ...FOR_ALL]
const FOR_ADMINS: Record<number, EntryId[]> = {
  [CUSTOMER]: ['shifts', 'tracker', 'rules', ...FOR_BOOKERS],
  [SUPPLIER]: ['shifts', 'notifications', 'booking', ...FOR_BOOKERS],
}

/** What the active role may set; an admin of any level may set more. */
export function entriesFor(role: number, isAdmin: boolean): EntryId[] {
  // Being an admin changes nothing for other roles: role 3 gets only the language either way.
  if (role !== CUSTOMER && role !== SUPPLIER) return FOR_ALL
  return isAdmin ? (FOR_ADMINS[role] ?? FOR_BOOKERS) : FOR_BOOKERS
}

/** Admins choose whose settings they edit. */
export const choosesLevel = (role: number, isAdmin: boolean) => isAdmin && (role === CUSTOMER || role === SUPPLIER)

type Entry = { text: string; open: (configuration: Configuration) => void }
type Configured = Extract<RouteName, 'Shifts' | 'TimeTracker' | 'WorkingRules' | 'BookingConfirmation'>

/**
 * Passes on whose settings are edited; the entries written out below ignore the configuration they
 * are given. Configured limits this to the routes that are opened with one.
 */
const configured = (text: string, route: Configured): Entry => ({
  text,
  open: (configuration) => navigate(route, { configuration }),
})

export const ENTRIES: Record<EntryId, Entry> = {
  shifts: configured('brv_label_shifts', 'Shifts'),
  tracker: configured('brv_label_time_tracker', 'TimeTracker'),
  rules: configured('brv_label_working_rules_settings', 'WorkingRules'),
  confirmation: configured('brv_label_booking_confirmation', 'BookingConfirmation'),
  notifications: { text: 'brv_label_notifications', open: () => navigate('Notifications') },
  booking: { text: 'brv_label_bookings', open: () => navigate('Booking') },
  language: { text: 'brv_label_language_and_region', open: () => navigate('LanguageAndRegion') },
}
