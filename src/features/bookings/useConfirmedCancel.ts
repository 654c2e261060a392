import { mutations } from '@/api'
import { useT } from '@/i18n'
import { ask, showToast } from '@/platform/messages'

/** Keys of what the user reads before and after. */
type Texts = { title: string; question: string; done: string }

/** Cancels a booking once the user has said yes. A failure is told by the request itself. */
export function useConfirmedCancel({ title, question, done }: Texts, onCancelled?: () => void) {
  const t = useT()
  const { mutate } = mutations.bookings.useCancelBookingReq()

  const handleSuccess = () => {
    onCancelled?.()
    showToast({ type: 'tomatoToast', position: 'bottom', text1: t(done) })
  }

  return async (bookingId: number) => {
    const answer = await ask({
      title: t(title),
      message: t(question),
      buttons: [
        { text: t('brv_label_no'), value: 'no', style: 'cancel' },
        { text: t('brv_label_yes'), value: 'yes', style: 'destructive' },
      ],
    })
    if (answer === 'yes') mutate({ bookingId }, { onSuccess: handleSuccess })
  }
}
