/*
 * Joins what a colleague may answer with the actions that carry the answer out. The hook spreads
 * the result of standingOf into its return value, so a screen reads the permissions and calls
 * accept, offer or reject on one object. The three share one set of handlers, which settles the
 * notification after a success and can close the page.
 */
import { mutations, useUserSettingsContext } from '@/api'
import { changeOfHands, type BookingChangeRequest } from '@/api/swapsAndTransfers'
import { goBack } from '@/platform/navigation'
import type { LoadedChangeRequest } from '../useChangeRequest'
import { useChangeRequestActions } from '../useChangeRequestActions'
import { standingOf } from './rules'

type Options = {
  /** What the page shows of the shift. */
  loaded: LoadedChangeRequest
  /** What led here: it is settled by an answer. */
  notification_id?: number
  /** After an answer to that notification the page closes. */
  leaves?: boolean
}

/** What a colleague answers to a request. */
export function useAnswering(request: BookingChangeRequest, { loaded, notification_id, leaves = false }: Options) {
  // Despite its name this is the id itself, not a function; 0 takes its place while there is none.
  const { getActiveUserID = 0 } = useUserSettingsContext()
  const actions = useChangeRequestActions()
  const actioned = mutations.notifications.useMarkAsActioned()
  const handlers = {
    onSuccess: () => notification_id && actioned.mutate(notification_id),
    goOn: leaves && notification_id ? goBack : undefined,
  }
  // Falsy until the booking has loaded; accept and offer pass it on as it is.
  const shown = loaded.booking && changeOfHands(request, [loaded.booking])
  const answer = { request_id: request.id, assigned_user_id: getActiveUserID, shown }
  return {
    ...standingOf(request, getActiveUserID, loaded.hasBegun),
    hasTaken: request.assigned_user_id === getActiveUserID,
    isReading: loaded.query.isFetching,
    accept: () =>
      actions.acceptBookingChangeRequest({ ...answer, original_talent: request.requester_user?.name }, handlers),
    offer: (swappable_booking_id: number) =>
      actions.sendCounterSwapBookingRequest({ ...answer, swappable_booking_id }, handlers),
    // Sends the request's id alone: neither the answering user nor what was shown goes along.
    reject: () => actions.declineBookingChangeRequest({ request_id: request.id }, handlers),
    isBusy: actions.isBusy(request.id),
  }
}

export type Answering = ReturnType<typeof useAnswering>
