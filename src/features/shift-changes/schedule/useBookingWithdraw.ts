import { helpers, mutations, useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { timesOf } from '../rules'

type Withdrawal = {
  id: number
  booking_id?: number
  talent_id?: number
  /** All that the talent has of the booking: they lose it together. */
  shifts: readonly Pick<Booking, 'start_date' | 'end_date'>[]
}

/** Takes a talent off a booking, once they have said yes. */
export function useBookingWithdraw() {
  const t = useT()
  const { getActiveUserID } = useUserSettingsContext()
  const withdraw = mutations.bookings.useWithdraw()
  const underway = helpers.useUnderway(withdraw, 'answered')

  async function withdrawBooking(withdrawal: Withdrawal, { user_id = getActiveUserID } = {}) {
    const { id, booking_id = id, talent_id: talent = user_id, shifts } = withdrawal
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_withdraw_booking'),
      desc: `${t('brv_booking_withdraw_confirmation')}\n\n${shifts.map(timesOf).join('\n')}`,
      confirm_button: { text: t('brv_label_withdraw'), style: 'destructive' },
      decline_button: { text: t('brv_label_keep_it'), style: 'cancel' },
    })
    if (!isSure || !talent) return
    const texts = { successTitle: 'brv_label_success', successMsg: 'brv_booking_withdraw_success' }
    await helpers.submit(withdraw, { booking_id, talent_id: talent }, texts)
  }

  return { withdrawBooking, isWithdrawing: (id: number) => underway.some(({ booking_id }) => booking_id === id) }
}
