import { helpers, mutations } from '@/api'
import type { Booking } from '@/api/bookings'
import { spanOf } from '@/api/helpers/time'
import { useT } from '@/i18n'
import type { Toast } from '@/platform/messages'
import { calendarEntries } from './calendarEntries'
import { getBookingEndDate, getBookingStartDate, isBookingCompleted } from './rules'

type Place = 'sheet' | 'menu' | 'contract'

/** What the user reads before and after, by its keys. */
type Texts = Record<'title' | 'question' | 'confirm' | 'decline' | 'done', string> & {
  order?: ('confirm_button' | 'decline_button')[]
  toastProps?: Partial<Toast>
}

const CANCEL = { title: 'brv_label_cancel_booking', question: 'brv_booking_cancellation_confirmation' }

const NO_OR_YES: Pick<Texts, 'confirm' | 'decline' | 'order' | 'toastProps'> = {
  confirm: 'brv_label_yes',
  decline: 'brv_label_no',
  order: ['decline_button', 'confirm_button'],
  toastProps: { type: 'tomatoToast', position: 'bottom' },
}

const TEXTS: Record<Place, Texts> = {
  sheet: {
    ...CANCEL,
    confirm: 'brv_label_cancel',
    decline: 'brv_label_keep_it',
    done: 'brv_label_booking_cancelled_msg',
  },
  menu: { ...CANCEL, ...NO_OR_YES, done: 'brv_alert_give_rating_to_talent' },
  contract: {
    ...NO_OR_YES,
    title: 'brv_label_end_contract',
    question: 'brv_alert_end_contract_dialog',
    done: 'brv_alert_end_contract_success_dialog',
  },
}

/** Who loses which day, where several talents share the booking. */
function lossesOf(booking: Booking) {
  const taken = calendarEntries(booking).filter(({ talent }) => talent)
  const isShared = new Set(taken.map(({ talent_id }) => talent_id)).size > 1
  return isShared ? taken.map((shift) => `${getBookingStartDate(shift)}: ${shift.talent?.name}`) : []
}

/** Cancels a booking or its whole group, once the user has said yes. `onSuccess` is told which. */
export function useCancelling(place: Place, onSuccess?: (id: number) => void) {
  const t = useT()
  const single = mutations.bookings.useCancelBookingReq()
  const group = mutations.bookings.useCancelGroupBookingReq()
  const { title, question, confirm, decline, done, order, toastProps } = TEXTS[place]

  const askAbout = (bookings: readonly Booking[]) =>
    t('brv_booking_group_cancellation_confirmation', {
      count: bookings.length,
      start: getBookingStartDate(spanOf(bookings)),
      end: getBookingEndDate(spanOf(bookings)),
      completed: bookings.filter(isBookingCompleted).length,
    })

  const cancel = async (request: typeof single, bookingId: number, desc = t(question)) => {
    const isSure = await helpers.confirmationModal({
      title: t(title),
      desc,
      confirm_button: { text: t(confirm), style: 'destructive' },
      decline_button: { text: t(decline), style: 'cancel' },
      order,
    })
    if (!isSure) return
    const options = { successTitle: done, toastProps, onSuccess: () => onSuccess?.(bookingId) }
    await helpers.submit(request, { bookingId }, options)
  }

  return {
    isCancelling: single.isPending || group.isPending,
    cancelBooking: (id: number, booking?: Booking) => {
      const losses = booking ? lossesOf(booking) : []
      return cancel(single, id, losses.length ? `${t(question)}\n\n${losses.join('\n')}` : undefined)
    },
    /** `bookings`: those of the group that go. */
    cancelGroup: (groupId: number, bookings: readonly Booking[]) =>
      cancel(group, groupId, bookings.length ? askAbout(bookings) : undefined),
  }
}
