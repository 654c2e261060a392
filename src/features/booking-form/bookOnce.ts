import type { mutations } from '@/api'
import type { BookingPayload } from '@/api/bookings'
import { confirmationModal, submit } from '@/api/helpers/response'
import { t } from '@/i18n'
import { showToast } from '@/platform/messages'
import { rememberSteps } from '@/platform/navigation'

/** For `submit`: leads on from whichever step of the form the user is on by then. Who has left the form reads a text. */
export function leadOn(goOn: () => void, text: string) {
  const isStillHere = rememberSteps()
  return { onSuccess: () => (isStillHere() ? goOn() : showToast({ type: 'success', text1: t(text) })) }
}

/** Books. Where the same booking may be made already, since no answer came to it, the user decides. */
export async function bookOnce(
  create: ReturnType<typeof mutations.bookings.useCreateBookingReq>,
  payload: BookingPayload,
  goOn: () => void,
) {
  const isWanted =
    !create.isLost(payload) ||
    (await confirmationModal({
      title: t('Book once more?'),
      desc: t(
        'No answer came when this was booked. It may be booked all the same: please look at your bookings first.',
      ),
      confirm_button: { text: t('Book once more') },
      decline_button: { text: t('brv_label_cancel'), style: 'cancel' },
      order: ['decline_button', 'confirm_button'],
    }))
  return isWanted && submit(create, payload, leadOn(goOn, 'brv_label_your_booking_now_made'))
}
