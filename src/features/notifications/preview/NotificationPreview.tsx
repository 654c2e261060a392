import { useEffect, useEffectEvent, type ComponentProps } from 'react'
import { mutations } from '@/api'
import type { Notification } from '@/api/notifications'
import type { ScreenProps } from '@/app/routes'
import { LeavesReview } from '@/features/leaves'
import { SwapTransferRequest } from '@/features/shift-changes'
import { useSheet } from '@/ui'
import { LeaveSettingReview } from '../sick-leave/LeaveSettingReview'

type Reviewed = ComponentProps<typeof LeavesReview>['data'] & { id?: number }

/** What a notification is about, on a page of its own. */
export function NotificationPreview({ route }: ScreenProps<'NotificationPreview'>) {
  const { modalName, data } = route.params ?? {}
  const actioned = mutations.notifications.useMarkAsActioned()
  if (modalName === 'swap_transfer_request') return <SwapTransferRequest />
  if (!data) return null
  if (modalName === 'leave_setting_review') return <SickLeave data={data as Notification} />
  if (modalName !== 'leaves_review') return null
  const reviewed = data as Reviewed
  return <LeavesReview data={reviewed} notificationID={reviewed.id} markAsActioned={(id) => actioned.mutate(id)} />
}

/** The sheet is all that the page has, so it opens by itself. */
function SickLeave({ data }: { data: Notification }) {
  const review = useSheet<Notification>()
  const open = useEffectEvent(review.open)
  useEffect(() => open(data), [data])
  return <LeaveSettingReview data={review.item} sheetReference={review.reference} />
}
