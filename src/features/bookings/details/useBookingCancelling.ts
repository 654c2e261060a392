/*
 * Asks for confirmation, then cancels a booking or a group through one of two mutations. Both take
 * the same way through `askAndCancel` and differ only in the request and the id, and either one
 * pending counts as cancelling. On success the caller's `onCancelled` runs before the toast is
 * shown.
 */
import { helpers, mutations } from '@/api'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import type { GivenBooking } from '../rules'

/** Cancels a booking or its whole group, once the user has said yes. A failure is told by the request itself. */
export function useBookingCancelling(booking: GivenBooking, onCancelled: () => void) {
  const t = useT()
  const single = mutations.bookings.useCancelBookingReq()
  const group = mutations.bookings.useCancelGroupBookingReq()

  const handleSuccess = () => {
    onCancelled()
    showToast({ type: 'success', text1: t('brv_label_booking_cancelled_msg') })
  }

  const askAndCancel = async (request: typeof single, bookingId: number | null | undefined) => {
    const isConfirmed = await helpers.confirmationModal({
      title: t('brv_label_cancel_booking'),
      desc: t('brv_booking_cancellation_confirmation'),
      confirm_button: { text: t('brv_label_cancel'), style: 'destructive' },
      decline_button: { text: t('brv_label_keep_it'), style: 'cancel' },
    })
    // The id may be missing, as the booking can be null or undefined; nothing is sent then.
    if (isConfirmed && bookingId) request.mutate({ bookingId }, { onSuccess: handleSuccess })
  }

  return {
    isCancelling: single.isPending || group.isPending,
    cancelBooking: () => askAndCancel(single, booking?.id),
    // For a group, the field `bookingId` of the request carries the group's id.
    cancelGroup: () => askAndCancel(group, booking?.booking_group_id),
  }
}
