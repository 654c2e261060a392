import { t } from '@/i18n'
import { updateUserSettings } from '../client/currentUser'
import { confirmationModal } from './response'

/** Asks whether to go on in another department, where what the user wants belongs. Answers whether it is the active one now. */
export async function switchDepartment(
  id: number,
  reason = t('brv_booking_notification_switch_department_description', { id }),
) {
  const isSure = await confirmationModal({
    title: t('brv_label_switch_department'),
    desc: reason,
    confirm_button: { text: t('brv_label_switch') },
    decline_button: { text: t('brv_label_no'), style: 'cancel' },
  })
  if (isSure) await updateUserSettings('department_id', id)
  return isSure
}
