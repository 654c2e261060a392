// Where a tapped push message leads in the native client.
import { navigate } from '@/platform/navigation'
import * as events from '../constants/notificationEvents'
import { mayClose } from './filledIn'

/**
 * The four lists are joined once, when the module loads, so a tap needs one lookup. An event found
 * in several lists does no harm.
 */
const LISTED: readonly string[] = [
  ...events.getLeaveEvents,
  ...events.getLeaveSettingsEvents,
  ...events.getNormalBookingEvents,
  ...events.getGroupBookingEvents,
]

/** These only bring the app to the front. */
const WITHOUT_PAGE = [
  'sick-leave-Auto-approved-to-Customer',
  'sick-auto-reassign-notif-to-customer',
  'sick-manual-reassign-notif-to-customer',
  'sick-Leave-request-to-admin-or-supervisor',
  'sick-Talent-replacement-found-to-admin-or-supervisor',
  'Swap-approved-to-Customer',
  'Swap-rejected-to-customer',
  'Swap-auto-approve-to-customer',
]

/**
 * The types without a page return first, so `mayClose` isn't asked when nothing would open; a
 * refusal there ends the rest. A type that matches nothing opens the tab without parameters.
 */
export async function onOpenNotification(type = '') {
  if (WITHOUT_PAGE.includes(type)) return
  if (!(await mayClose('above tabs'))) return
  if (LISTED.includes(type)) return navigate('NotificationsTab', { tab: 'notifications' })
  if (type === 'sick-leave-approved-to-talent') return navigate('More', { screen: 'TalentLeaves', initial: false })
  navigate('NotificationsTab')
}
