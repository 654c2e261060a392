import { mutations } from '@/api'
import type { BookingPayload } from '@/api/bookings'
import { useUnanswered } from '@/api/client/useChange'
import { confirmationModal, submit } from '@/api/helpers/response'
import { t } from '@/i18n'
import { showToast } from '@/platform/messages'
import { rememberSteps } from '@/platform/navigation'
import { useBookingFormContext } from './BookingFormContext'

/** For `submit`: leads on from whichever step of the form the user is on by then. Who has left the form reads a text. */
export function leadOn(goOn: () => void, text: string) {
  const isStillHere = rememberSteps()
  return { onSuccess: () => (isStillHere() ? goOn() : showToast({ type: 'success', text1: t(text) })) }
}

const askWhetherToRepeat = () =>
  confirmationModal({
    title: t('Book once more?'),
    desc: t('No answer came when this was booked. It may be booked all the same: please look at your bookings first.'),
    confirm_button: { text: t('Book once more') },
    decline_button: { text: t('brv_label_cancel'), style: 'cancel' },
    order: ['decline_button', 'confirm_button'],
  })

/** Books. Where that may be done already, since no answer came to it, the user decides, also once they have corrected it. */
export function useBookOnce() {
  const create = mutations.bookings.useCreateBookingReq()
  const { mayBeBooked, setMayBeBooked } = useBookingFormContext()
  return {
    /** Whatever it books: who went back a step, or opened the form anew, would book the same twice. */
    isBooking: useUnanswered(create).length > 0,
    async book(payload: BookingPayload, goOn: () => void) {
      if ((mayBeBooked || create.isLost(payload)) && !(await askWhetherToRepeat())) return
      const isMade = await submit(create, payload, leadOn(goOn, 'brv_label_your_booking_now_made'))
      if (!isMade && create.isLost(payload)) setMayBeBooked(true)
    },
  }
}
