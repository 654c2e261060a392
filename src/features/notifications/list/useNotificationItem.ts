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
  const { getActiveDeptID, getActiveUser } = useUserSettingsContext()
  const markAsRead = mutations.notifications.useMarkAsRead()
  const { parseNotification } = useNotificationPreview(item)

  const questionAbout = (departmentId: number) => {
    const { departments = [], talent_departments = [] } = getActiveUser ?? {}
    const department = [...departments, ...talent_departments].find(({ id }) => id === departmentId)?.name
    return department && t('This belongs to {department}. Switch to it?', { department })
  }

  return {
    eventHandlers: {
      async handleItemPress() {
        if (!item.read_at) markAsRead.mutate(item.id)
        // What it leads to belongs to its department.
        const { department_id } = item
        const isElsewhere = department_id && department_id !== getActiveDeptID
        if (isElsewhere && !(await helpers.switchDepartment(department_id, questionAbout(department_id)))) return
        if (isReassignment(item)) onOpenLeaveSettingsReviewSheet?.(item)
        else parseNotification()
      },
    },
  }
}
