import { mutations, useUserSettingsContext } from '@/api'
import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import { goBack } from '@/platform/navigation'
import { useChangeRequestActions } from '../useChangeRequestActions'
import { standingOf } from './rules'

type Options = {
  /** What led here: it is settled by an answer. */
  notification_id?: number
  /** After an answer to that notification the page closes. */
  leaves?: boolean
}

/** What a colleague answers to a request. */
export function useAnswering(request: BookingChangeRequest, { notification_id, leaves = false }: Options) {
  const { getActiveUserID = 0 } = useUserSettingsContext()
  const actions = useChangeRequestActions()
  const actioned = mutations.notifications.useMarkAsActioned()
  const handlers = {
    onSuccess: () => notification_id && actioned.mutate(notification_id),
    goOn: leaves && notification_id ? goBack : undefined,
  }
  const answer = { request_id: request.id, assigned_user_id: getActiveUserID, shown: request }
  return {
    ...standingOf(request, getActiveUserID),
    accept: () =>
      actions.acceptBookingChangeRequest({ ...answer, original_talent: request.requester_user?.name }, handlers),
    offer: (swappable_booking_id: number) =>
      actions.sendCounterSwapBookingRequest({ ...answer, swappable_booking_id }, handlers),
    reject: () => actions.declineBookingChangeRequest({ request_id: request.id }, handlers),
    isBusy: actions.isBusy(request.id),
  }
}

export type Answering = ReturnType<typeof useAnswering>
