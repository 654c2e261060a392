import { helpers, mutations, useUserSettingsContext } from '@/api'
import { getCurrentUser } from '@/api/client/currentUser'
import { canEnter, departmentOf } from '@/api/helpers/departmentChoices'
import type { Notification } from '@/api/notifications'
import { renewUser } from '@/api/session'
import { useT } from '@/i18n'
import { rememberPage } from '@/platform/navigation'
import { useNotificationPreview } from '../routing'
import { isReassignment } from '../sick-leave/rules'

export type NotificationItemProps = {
  item: Notification
  /** Opens those about bookings of talents on sick leave, which have no page. */
  onOpenLeaveSettingsReviewSheet?: (notification: Notification) => void
}

export function useNotificationItem({ item, onOpenLeaveSettingsReviewSheet }: NotificationItemProps) {
  const t = useT()
  const { getActiveDeptID } = useUserSettingsContext()
  const markAsRead = mutations.notifications.useMarkAsRead()
  const { parseNotification } = useNotificationPreview(item)

  /** Goes on in the department to which the news belong. False if the user would rather stay, or has left. */
  async function enter(id: number) {
    const isStillInFront = rememberPage()
    // The user may have been taken into it just now.
    if (!canEnter(getCurrentUser(), id)) await renewUser()
    if (!isStillInFront()) return false
    const user = getCurrentUser()
    // It was taken from them: what they may still see of it, the server tells.
    if (!canEnter(user, id)) return true
    const department = departmentOf(user, id)?.name
    return helpers.switchDepartment(id, department && t('This belongs to {department}. Switch to it?', { department }))
  }

  return {
    eventHandlers: {
      async handleItemPress() {
        if (!item.read_at) markAsRead.mutate(item.id)
        const { department_id } = item
        if (department_id && department_id !== getActiveDeptID && !(await enter(department_id))) return
        if (isReassignment(item)) onOpenLeaveSettingsReviewSheet?.(item)
        else parseNotification()
      },
    },
  }
}
