import { helpers, mutations, useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'

type Shift = { id: number; booking_id?: number; talent_id?: number }

/** Takes a talent off a shift, once they have said yes. */
export function useBookingWithdraw() {
  const t = useT()
  const { getActiveUserID } = useUserSettingsContext()
  const withdraw = mutations.bookings.useWithdraw()

  async function withdrawBooking({ id, booking_id = id, talent_id }: Shift, { user_id = getActiveUserID } = {}) {
    const talent = talent_id ?? user_id
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_withdraw_booking'),
      desc: t('brv_booking_withdraw_confirmation'),
      confirm_button: { text: t('brv_label_withdraw'), style: 'destructive' },
      decline_button: { text: t('brv_label_keep_it'), style: 'cancel' },
    })
    if (!isSure || !talent) return
    const texts = { successTitle: 'brv_label_success', successMsg: 'brv_booking_withdraw_success' }
    await helpers.submit(withdraw, { booking_id, talent_id: talent }, texts)
  }

  return { withdrawBooking, isWithdrawing: withdraw.isPending }
}
