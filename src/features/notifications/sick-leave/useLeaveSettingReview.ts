import { helpers, mutations, useUserSettingsContext } from '@/api'
import type { Notification } from '@/api/notifications'
import { openForm } from '@/features/bookings'
import { isActionNeeded } from '../message'
import { actionOf } from './rules'

/** What can be done about the notification. It is settled once the server has agreed. */
export function useLeaveSettingReview(data: Notification, close: () => void) {
  const { getActiveUserID } = useUserSettingsContext()
  const cancel = mutations.holidays.useCancelSickLeaveBookingHandlingRequests()
  const execute = mutations.holidays.useExecuteSickLeaveBookingHandlingRequests()
  const actioned = mutations.notifications.useMarkAsActioned()
  const isNeeded = isActionNeeded(data) && !actioned.isSuccess

  const decide = async (decision: typeof cancel, successMsg: string) => {
    const id = data.data?.sick_leave_booking_handling_id
    if (id && (await helpers.submit(decision, { id }, { successMsg }))) await helpers.submit(actioned, data.id)
  }

  return {
    states: {
      action: isNeeded ? actionOf(data, getActiveUserID) : null,
      isBusy: [cancel, execute, actioned].some(({ isPending }) => isPending),
    },
    eventHandlers: {
      onCancelSchedulingBtnPress: () => decide(cancel, 'brv_label_auto_sending_booking_request_cancelled'),
      onSendNowBtnPress: () => decide(execute, 'brv_label_auto_sending_booking_request_executed_manually'),
      handleReassignBookingBtnPress() {
        actioned.mutate(data.id)
        close()
        openForm('edit', data.data?.booking_id)
      },
    },
  }
}
