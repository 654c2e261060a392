/*
 * Asks for confirmation, listing the shifts that would be lost, and then submits the withdrawal of
 * a talent from a booking. The returned isWithdrawing looks a booking up by id among the
 * submissions still under way, so a caller can tell which one is being given up.
 */
import { helpers, mutations, useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { entriesOfTalent } from '@/features/bookings'
import { useT } from '@/i18n'
import { timesText } from '../rules'

/** Takes a talent off a booking, once they have said yes. */
export function useBookingWithdraw() {
  const t = useT()
  const { getActiveUserID } = useUserSettingsContext()
  const withdraw = mutations.bookings.useWithdraw()
  const underway = helpers.useUnderway(withdraw, 'answered')

  /** They lose all that they have of it together. */
  async function withdrawBooking(booking: Booking, { user_id = getActiveUserID } = {}) {
    const shifts = entriesOfTalent(booking, user_id)
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_withdraw_booking'),
      desc: `${t('brv_booking_withdraw_confirmation')}\n\n${shifts.map(timesText).join('\n')}`,
      confirm_button: { text: t('brv_label_withdraw'), style: 'destructive' },
      decline_button: { text: t('brv_label_keep_it'), style: 'cancel' },
    })
    // A declined dialog ends here, and so does a missing user id: the default fills in only for
    // undefined, and the active user's id may itself be absent.
    if (!isSure || !user_id) return
    const texts = { successTitle: 'brv_label_success', successMsg: 'brv_booking_withdraw_success' }
    await helpers.submit(withdraw, { booking_id: booking.id, talent_id: user_id, shown: booking }, texts)
  }

  return { withdrawBooking, isWithdrawing: (id: number) => underway.some(({ booking_id }) => booking_id === id) }
}
