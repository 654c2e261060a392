/*
 * Runs a preview of shifts: a chosen option either opens a sheet for the shift or cancels it on
 * the server. The sheet's current item is the only state kept here, and what is shown is worked
 * out from it on each render. When the preview stands for timeslots, an assigned shift gets a
 * toast instead of the sheet.
 */
import { helpers, mutations, useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { useSheet } from '@/ui'
import { isSameId } from '../../rules'
import { getStatusOfShifts, tellShift, type Shift } from './rules'
import type { SimpleBookingsPreviewProps } from './SimpleBookingsPreview'

export function useSimpleBookingsPreview(props: SimpleBookingsPreviewProps) {
  const { bookingInfo, isTimeSlot = false, showInfoOption = true, onCancelTimeslotSuccess } = props
  const t = useT()
  const { getActiveUserID } = useUserSettingsContext()
  const info = useSheet<Shift>()
  const cancelTimeslot = mutations.bookings.useCancelBookingTimeslot()
  const canCancel = isTimeSlot && isSameId(getActiveUserID, bookingInfo?.created_by_id)

  const showInfo = (shift: Shift) => {
    if (isTimeSlot && shift.is_assigned) {
      const { talent, supplier } = shift.filled_by ?? {}
      // With `||` an empty supplier name reads N/A too, which `??` would let through.
      const text1 = t('brv_label_this_timeslot_is_filled_by', { talent, supplier: supplier || 'N/A' })
      showToast({ type: 'tomatoToast', position: 'bottom', text1 })
      return
    }
    info.open(shift)
  }

  // Sends nothing unless both the booking and the shift have an id.
  const cancel = ({ id: timeslot_id }: Shift) =>
    bookingInfo?.id &&
    timeslot_id &&
    helpers.submit(
      cancelTimeslot,
      { booking_id: bookingInfo.id, timeslot_id, shown: bookingInfo },
      {
        onSuccess: onCancelTimeslotSuccess,
        successTitle: 'brv_label_booking_timeslot_cancelled',
        successMsg: 'brv_label_booking_timeslot_cancelled_msg',
      },
    )

  return {
    eventHandlers: {
      // The handler is picked first and then called with the shift, so whatever isn't 'cancel'
      // goes to `showInfo`.
      chooseOption: (option: 'info' | 'cancel', shift: Shift) => (option === 'cancel' ? cancel : showInfo)(shift),
    },
    memos: {
      shown:
        info.item && !isTimeSlot
          ? tellShift(info.item, bookingInfo)
          : { shift: info.item, status: getStatusOfShifts(bookingInfo) },
      options: [
        { id: 'info', title: t('brv_label_info'), attributes: { hidden: !showInfoOption } },
        { id: 'cancel', title: t('brv_label_cancel_timeslot'), attributes: { hidden: !canCancel } },
      ] as const,
    },
    refs: { info },
  }
}
