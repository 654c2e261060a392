/*
 * Works out whether a notification about sick leave still needs somebody to act, what they can do,
 * and why not if nothing is left. It reads the booking afresh, takes the notification as settled
 * if the booking is out of reach or the talent replaced, and sends the user's decision. Marking
 * the notification as actioned follows the decision, so a failed one leaves it open.
 */
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { isOutOfReach, isUnprocessable } from '@/api/client/failures'
import type { Notification } from '@/api/notifications'
import { isBookingOpen, openForm } from '@/features/bookings'
import { isActionNeeded } from '../message'
import { actionOf, asOfNow, isReplaced } from './rules'

/** What can be done about the notification. It is settled once the server has agreed. */
export function useLeaveSettingReview(data: Notification, close: () => void) {
  const { getActiveUserID } = useUserSettingsContext()
  const cancel = mutations.holidays.useCancelSickLeaveBookingHandlingRequests()
  const execute = mutations.holidays.useExecuteSickLeaveBookingHandlingRequests()
  const actioned = mutations.notifications.useMarkAsActioned()
  // The state of the booking decides on settling and on the action, hence the frequent reading.
  const query = queries.bookings.useFetchBookingItem({ id: data.data?.booking_id }, READ_OFTEN)
  const booking = query.data?.booking
  const isGone = isOutOfReach(query.error)
  const isSettled = isGone || isReplaced(booking, data)
  mutations.notifications.useSettledNotification(data.id, isSettled)
  // A successful marking counts at once, without waiting for the notification to be passed in
  // anew.
  const isNeeded = isActionNeeded(data) && !actioned.isSuccess && !isSettled

  const id = data.data?.sick_leave_booking_handling_id
  /** Also from this sheet as it was opened before. */
  const isCancelling = helpers.useUnderway(cancel, 'answered').some((decision) => decision.id === id)
  // Compared by id, since a decision about another notification may be under way as well.
  const isSending = helpers.useUnderway(execute, 'answered').some((decision) => decision.id === id)

  // Sends the decision, then marks the notification if it succeeded or if the server found it
  // unprocessable. After any other failure, such as a lost connection, the notification stays open
  // and the user can try again.
  const decide = async (decision: typeof cancel, successMsg: string) => {
    if (!id) return
    // Set from within `onError`, which has to run before `submit` resolves for the check below to
    // see it.
    let isOver = false
    const isDone = await helpers.submit(
      decision,
      { id },
      {
        successMsg,
        showApiError: true,
        // Somebody else has decided: nothing is left to do.
        onError: (failure) => void (isOver = isUnprocessable(failure)),
      },
    )
    if (isDone || isOver) await helpers.submit(actioned, data.id)
  }

  return {
    states: {
      /** Why nothing is left to do. */
      reason: isGone
        ? 'brv_label_you_are_no_longer_asked'
        : isSettled && !isBookingOpen(booking) && 'brv_label_nobody_is_sought',
      action: isNeeded ? actionOf(data, booking, getActiveUserID) : null,
      /** Who has the booking decides on the way to give it to somebody. */
      isReading: query.isLoading,
      isCancelling,
      isSending,
      isBusy: actioned.isPending || isCancelling || isSending,
    },
    memos: { booking, shown: isNeeded ? asOfNow(data, booking) : data },
    eventHandlers: {
      onCancelSchedulingBtnPress: () => decide(cancel, 'brv_label_auto_sending_booking_request_cancelled'),
      onSendNowBtnPress: () => decide(execute, 'brv_label_auto_sending_booking_request_executed_manually'),
      // The marking isn't awaited: the sheet closes and the form opens whether or not it succeeds.
      handleReassignBookingBtnPress() {
        actioned.mutate(data.id)
        close()
        openForm('edit', data.data?.booking_id)
      },
    },
  }
}
