import type { ComponentProps } from 'react'
import { mutations } from '@/api'
import type { ScreenProps } from '@/app/routes'
import { LeavesReview } from '@/features/leaves'

type Reviewed = ComponentProps<typeof LeavesReview>['data'] & { id?: number }

/** What a notification is about, on a page of its own. */
export function NotificationPreview({ route }: ScreenProps<'NotificationPreview'>) {
  const { modalName, data } = route.params ?? {}
  const actioned = mutations.notifications.useMarkAsActioned()
  if (modalName !== 'leaves_review' || !data) return null
  const reviewed = data as Reviewed
  return <LeavesReview data={reviewed} notificationID={reviewed.id} markAsActioned={(id) => actioned.mutate(id)} />
}
