/*
 * Shows a notification about a booking whose talent is on sick leave, with the buttons for what
 * can still be done, and a second sheet to give the booking to somebody else. The two sheets take
 * turns: reassigning closes the review and opens the other with the notification, and if the
 * booking turns out to have changed, the review is opened again. What may be done comes from
 * `useLeaveSettingReview`, and the sending from `useReassigning`.
 */
import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { timesOf } from '@/api/bookingRequests'
import type { Notification } from '@/api/notifications'
import { AssignTalentSheet } from '@/features/bookings'
import { useT } from '@/i18n'
import { Avatar, BarButton, Footer, globalStyles, SheetContent, SheetModal, Text, useSheet } from '@/ui'
import { getNotificationMsg } from '../message'
import { useLeaveSettingReview } from './useLeaveSettingReview'
import { useReassigning, type Reassigned } from './useReassigning'

type LeaveSettingReviewProps = {
  /** About a booking whose talent is on sick leave. */
  data?: Notification
  /**
   * Belongs to the caller, who opens the review through it; the same reference serves to bring the
   * review back.
   */
  sheetReference: ComponentProps<typeof SheetModal>['reference']
}

/**
 * `useReassigning` lives here and not in `Review`, so it keeps running after the review has
 * closed. The review is keyed by the notification's id, which gives each notification fresh state.
 */
export function LeaveSettingReview({ data, sheetReference }: LeaveSettingReviewProps) {
  const t = useT()
  const assigning = useSheet<Reassigned>()
  // Opens the review again when a refused reply reveals a changed booking. Without a mounted sheet
  // it does nothing.
  const { states, eventHandlers } = useReassigning(assigning, () => sheetReference?.current?.open())
  return (
    <>
      <SheetModal
        reference={sheetReference}
        headerTitle={t('brv_label_leave_request')}
        headerRightIcon={<></>}
        sheetHeight={250}
        scrollable
        render={(close) => data && <Review key={data.id} data={data} close={close} onReassign={assigning.open} />}
      />
      <AssignTalentSheet reference={assigning.reference} {...states} {...eventHandlers} />
    </>
  )
}

type ReviewProps = { data: Notification; close: () => void; onReassign: (data: Reassigned) => void }

/**
 * Draws at most one set of buttons, chosen by `action`; when that is null nothing is left to do
 * and the footer is hidden. While one decision on the schedule is under way both of its buttons
 * are disabled, but just the one pressed shows that it is loading.
 */
function Review({ data, close, onReassign }: ReviewProps) {
  const t = useT()
  const { states, memos, eventHandlers } = useLeaveSettingReview(data, close)
  const { action, reason, isReading, isCancelling, isSending, isBusy } = states
  // The times of the booking as it is shown now travel with the notification, so that a later
  // change can be noticed. They are undefined if the booking hasn't been read.
  const reassign = () => {
    close()
    onReassign({ ...data, times: memos.booking && timesOf(memos.booking) })
  }
  return (
    <SheetContent
      showBottomButton={Boolean(action)}
      renderBottomButton={
        <Footer>
          {action === 'schedule' ? (
            <>
              <BarButton
                title={t('brv_label_cancel_scheduling')}
                loading={isCancelling}
                disabled={isBusy}
                onPress={eventHandlers.onCancelSchedulingBtnPress}
              />
              <BarButton
                isFilled
                title={t('brv_label_send_now')}
                loading={isSending}
                disabled={isBusy}
                onPress={eventHandlers.onSendNowBtnPress}
              />
            </>
          ) : null}
          {action === 'edit' ? (
            <BarButton
              isFilled
              title={t('brv_label_open_booking_page_reassign_talent')}
              onPress={eventHandlers.handleReassignBookingBtnPress}
            />
          ) : null}
          {action === 'assign' ? (
            <BarButton
              isFilled
              title={t('brv_label_reassign_talent_to_this_booking')}
              loading={isReading}
              onPress={reassign}
            />
          ) : null}
        </Footer>
      }
    >
      <View style={[globalStyles.row, globalStyles.gap12]}>
        <Avatar shape="square" size={40} avatarUrl={data.data?.avatar_url} />
        <View style={[globalStyles.flex1, globalStyles.gap12]}>
          <Text size="size6" color="default" text={getNotificationMsg(memos.shown, t)} />
          {reason ? <Text size="size6" weight="bold" color="default" text={t(reason)} /> : null}
        </View>
      </View>
    </SheetContent>
  )
}
