import { helpers } from '@/api'
import { t } from '@/i18n'

/** Asks whoever is about to record time as few people want it. */
export const isMeant = (title: string, desc: string) =>
  helpers.confirmationModal({
    title: t(title),
    desc: t(desc),
    confirm_button: { text: t('brv_label_yes') },
    decline_button: { text: t('brv_label_no'), style: 'cancel' },
  })

/** For who had several bookings to choose from, and chose none. */
export const isNoBookingMeant = () =>
  isMeant('brv_label_please_select_booking', 'Do you want to go on without a booking?')
