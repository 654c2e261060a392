/*
 * Asks the user to confirm and then sends the cancellation of one booking or of a group.
 * `cancelBooking` and `cancelGroup` both end in `cancel` and differ in the request, the bookings
 * shown and the question. `place` picks the wording. The bookings shown travel with the request,
 * and `isCancelling` reads them back from the requests underway.
 */
import { helpers, mutations } from '@/api'
import type { Booking } from '@/api/bookings'
import { byStart, format, isBefore, now, spanOf } from '@/api/helpers/time'
import { useT } from '@/i18n'
import type { Toast } from '@/platform/messages'
import { calendarEntries } from './calendarEntries'
import { asRowMoment } from './moment'
import { getBookingEndDate, getBookingStartDate } from './rules'

/**
 * `cancel` takes the group request under this type too, so the two mutations have to stay
 * compatible.
 */
type Cancellation = ReturnType<typeof mutations.bookings.useCancelBookingReq>

type Place = 'sheet' | 'menu' | 'contract'

/** What the user reads before and after, by its keys. */
type Texts = Record<'title' | 'question' | 'confirm' | 'decline' | 'done', string> & {
  order?: ('confirm_button' | 'decline_button')[]
  toastProps?: Partial<Toast>
}

const CANCEL = { title: 'brv_label_cancel_booking', question: 'brv_booking_cancellation_confirmation' }

/**
 * Shared by `menu` and `contract`. The sheet names its own buttons and leaves order and toast
 * props undefined.
 */
const NO_OR_YES: Pick<Texts, 'confirm' | 'decline' | 'order' | 'toastProps'> = {
  confirm: 'brv_label_yes',
  decline: 'brv_label_no',
  order: ['decline_button', 'confirm_button'],
  toastProps: { type: 'tomatoToast', position: 'bottom' },
}

const TEXTS: Record<Place, Texts> = {
  sheet: {
    ...CANCEL,
    confirm: 'brv_label_cancel_it',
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

/** Who loses which days, unless one talent has them all: "Anna Berg: 03 Mar, 05 Mar". */
function lossesOf(bookings: readonly Booking[]) {
  // `flatMap` makes a new array, so sorting in place leaves the caller's bookings alone. The order
  // set here carries over to the holders and to their days.
  const shifts = bookings.flatMap(calendarEntries).sort(byStart)
  const holders = new Map(shifts.map(({ talent_id, talent }) => [talent_id, talent?.name]))
  // A shift without a talent counts as a holder too: Anna with two shifts beside one open shift
  // makes two holders, so her line is shown.
  if (holders.size < 2) return []
  return [...holders].flatMap(([id, name]) => {
    const days = shifts.flatMap((shift) => (shift.talent_id === id ? format(shift.start_date, 'DD MMM') : []))
    // The open shifts get no line of their own. The set folds shifts on one day: 03 Mar, 03 Mar
    // and 05 Mar become "03 Mar, 05 Mar". A talent 12 without a name reads "Talent # 12".
    return id ? `${name ?? `Talent # ${id}`}: ${[...new Set(days)].join(', ')}` : []
  })
}

/** Cancels a booking or its whole group, once the user has said yes. `onSuccess` is told which. */
export function useCancelling(place: Place, onSuccess?: (id: number) => void) {
  const t = useT()
  const single = mutations.bookings.useCancelBookingReq()
  const group = mutations.bookings.useCancelGroupBookingReq()
  // A group request counts by the bookings in its `shown`, so each of their rows is found, not
  // just the id it was sent under.
  const underway = [
    ...helpers.useUnderway(single, 'answered').map(({ bookingId }) => bookingId),
    ...helpers.useUnderway(group, 'answered').flatMap(({ shown }) => shown.map(({ id }) => id)),
  ]
  const { title, question, confirm, decline, done, order, toastProps } = TEXTS[place]

  const questionAboutGroup = (bookings: readonly Booking[]) => {
    const question = t('brv_booking_group_cancellation_confirmation', {
      count: bookings.length,
      start: getBookingStartDate(spanOf(bookings)),
      end: getBookingEndDate(spanOf(bookings)),
    })
    // Of three bookings with one already started, `begun` is 1 and a second paragraph says so. At
    // 0 the question stands alone.
    const begun = bookings.filter(({ start_date }) => isBefore(start_date, now())).length
    return begun ? `${question}\n\n${t('brv_booking_group_cancellation_of_begun', { begun })}` : question
  }

  /** As its row names it, with its beginning. */
  const nameOf = (id: number, booking?: Booking) =>
    [
      booking?.service && t(booking.service.name),
      `${t('brv_label_id')}: ${id}`,
      booking && asRowMoment(booking.start_date),
    ]
      .filter(Boolean)
      .join(', ')

  // The default for `ask` also steps in when `cancelGroup` passes undefined for an empty list,
  // which keeps `spanOf` from being called without bookings. `shown[0]` is then undefined and
  // `nameOf` gives the id alone.
  const cancel = async (request: Cancellation, bookingId: number, shown: readonly Booking[], ask = t(question)) => {
    const isSure = await helpers.confirmationModal({
      title: t(title),
      about: nameOf(bookingId, shown[0]),
      desc: [ask, lossesOf(shown).join('\n')].filter(Boolean).join('\n\n'),
      confirm_button: { text: t(confirm), style: 'destructive' },
      decline_button: { text: t(decline), style: 'cancel' },
      order,
    })
    if (!isSure) return
    // `done` goes in as a key, unlike the dialog's texts, which are translated before they are
    // handed over.
    const options = { successTitle: done, toastProps, onSuccess: () => onSuccess?.(bookingId) }
    await helpers.submit(request, { bookingId, shown }, options)
  }

  return {
    /** Also from a sheet that was closed. */
    isCancelling: (bookingId: number) => underway.includes(bookingId),
    cancelBooking: (booking: Booking) => cancel(single, booking.id, [booking]),
    /** `bookings`: those of the group that go. */
    cancelGroup: (bookingId: number, bookings: readonly Booking[]) =>
      cancel(group, bookingId, bookings, bookings.length ? questionAboutGroup(bookings) : undefined),
  }
}
