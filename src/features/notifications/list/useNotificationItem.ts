import { helpers, mutations, useUserSettingsContext } from '@/api'
import { renewed, type User } from '@/api/client/currentUser'
import { tellFailure } from '@/api/client/failures'
import { latestOf } from '@/api/client/overLatest'
import { findOwnDepartment } from '@/api/helpers/ownDepartment'
import type { Notification } from '@/api/notifications'
import { getUserProfile, renewUser } from '@/api/session'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { rememberPage } from '@/platform/navigation'
import { useNotificationPreview } from '../routing'
import { isReassignment } from '../sick-leave/rules'

export type NotificationItemProps = {
  item: Notification
  /** Opens those about bookings of talents on sick leave, which have no page. */
  onOpenLeaveSettingsReviewSheet?: (notification: Notification) => void
}

/** Where the department may have been taken from the user since the app last asked. */
async function findLatest(user: User, id: number) {
  const profile = await latestOf(getUserProfile().then((answer) => answer?.data?.user))
  return findOwnDepartment(profile ? renewed(user, profile) : user, id)
}

export function useNotificationItem({ item, onOpenLeaveSettingsReviewSheet }: NotificationItemProps) {
  const t = useT()
  const { getActiveDeptID, getActiveUser, isTalent } = useUserSettingsContext()
  const markAsRead = mutations.notifications.useMarkAsRead()
  const { parseNotification } = useNotificationPreview(item)

  /** Goes on in the department to which the news belong. False if the user would rather stay, has left, or has lost it. */
  async function enter(id: number) {
    if (!getActiveUser) return false
    const isStillInFront = rememberPage()
    const found = await findLatest(getActiveUser, id).catch(tellFailure)
    if (found === undefined || !isStillInFront()) return false
    if (!found) {
      showToast({ type: 'error', text1: t('This belongs to a department that is no longer yours.') })
      return false
    }
    const { name: department } = found
    const question = department && t('This belongs to {department}. Switch to it?', { department })
    const isThere = await helpers.switchDepartment(id, question)
    // It may have been given to them, or taken, since the app last asked.
    if (isThere && !isTalent) void renewUser()
    return isThere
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
