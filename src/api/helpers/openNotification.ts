// Where a tapped push message leads in the native client.
import type { RouteName } from '@/app/routes'
import { t } from '@/i18n'
import { isInFront, navigate } from '@/platform/navigation'
import * as events from '../constants/notificationEvents'
import { confirmationModal } from './response'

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

/** A tab closes all pages above it, and with these what was filled in. */
const FORMS: RouteName[] = [
  'BookingFormStep0',
  'BookingFormStep1',
  'BookingFormStep2',
  'BookingFormStep3',
  'BookingFormTalentPool',
  'EditProfileScreen',
]

const mayClose = () =>
  confirmationModal({
    title: t('Leave this form?'),
    desc: t('What you have filled in will be lost.'),
    confirm_button: { text: t('brv_label_yes'), style: 'destructive' },
    decline_button: { text: t('brv_label_no'), style: 'cancel' },
  })

export async function onOpenNotification(type = '') {
  if (WITHOUT_PAGE.includes(type)) return
  if (isInFront(FORMS) && !(await mayClose())) return
  if (LISTED.includes(type)) return navigate('NotificationsTab', { tab: 'notifications' })
  if (type === 'sick-leave-approved-to-talent') return navigate('More', { screen: 'TalentLeaves', initial: false })
  navigate('NotificationsTab')
}
