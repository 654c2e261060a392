import { helpers } from '@/api'
import type { Booking } from '@/api/bookings'
import { latestOf } from '@/api/client/overLatest'
import { hasOffers } from '@/api/proposals'
import { isOnMarketplace } from '@/features/bookings'
import { t } from '@/i18n'

/** A supplier that ignores a booking takes back what its talents have offered: it is asked first, also where nobody knows. */
export async function mayIgnore(booking: Booking, departmentId: number | null) {
  // Offers of the first round still stand when somebody is asked to stand in for an ill talent.
  if (!isOnMarketplace(booking)) return true
  try {
    if ((await latestOf(hasOffers(booking.id, departmentId))) === false) return true
  } catch {
    // The session is over.
    return false
  }
  return helpers.confirmationModal({
    title: t('brv_label_ignore'),
    desc: t('brv_label_ignoring_withdraws_proposals'),
    confirm_button: { text: t('brv_label_ignore'), style: 'destructive' },
    decline_button: { text: t('brv_label_cancel'), style: 'cancel' },
    order: ['decline_button', 'confirm_button'],
  })
}
