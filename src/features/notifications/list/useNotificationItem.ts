import { helpers, mutations, useUserSettingsContext } from '@/api'
import type { Notification } from '@/api/notifications'
import { useT } from '@/i18n'
import { useNotificationPreview } from '../routing'
import { isReassignment } from '../sick-leave/rules'

export type NotificationItemProps = {
  item: Notification
  /** Opens those about bookings of talents on sick leave, which have no page. */
  onOpenLeaveSettingsReviewSheet?: (notification: Notification) => void
}

export function useNotificationItem({ item, onOpenLeaveSettingsReviewSheet }: NotificationItemProps) {
  const t = useT()
  const { getActiveDeptID, updateUserSettings } = useUserSettingsContext()
  const markAsRead = mutations.notifications.useMarkAsRead()
  const { parseNotification } = useNotificationPreview(item)

  /** What it leads to belongs to its department. Answers false when the user would rather stay. */
  async function switchDepartment() {
    const id = item.department_id || getActiveDeptID
    if (id === getActiveDeptID) return true
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_switch_department'),
      desc: t('brv_booking_notification_switch_department_description', { id }),
      confirm_button: { text: t('brv_label_switch') },
      decline_button: { text: t('brv_label_no'), style: 'cancel' },
    })
    if (isSure) await updateUserSettings('department_id', id)
    return isSure
  }

  return {
    eventHandlers: {
      async handleItemPress() {
        if (!item.read_at) markAsRead.mutate(item.id)
        if (!(await switchDepartment())) return
        if (isReassignment(item)) onOpenLeaveSettingsReviewSheet?.(item)
        else parseNotification()
      },
    },
  }
}
