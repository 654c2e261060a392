import { queries } from '@/api'
import { useUnderway } from '@/api/client/sent'
import { submit } from '@/api/helpers/response'
import { today } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import { bodyOf } from '../body'
import { useBookingFormContext } from '../BookingFormContext'
import { leadOn } from '../leadOn'
import { deadlineProblem } from '../marketplace/rules'
import { shiftsProblem } from '../schedule/rules'
import { useShifts } from '../schedule/useShifts'
import { toShownBooking } from './rules'
import { useBookingUpdate } from './useBookingUpdate'

export function useBookingFormStep3() {
  const t = useT()
  const { bookingForm: filled, changed, isMarketplace, bookingId, create } = useBookingFormContext()
  // Shifts can be cancelled here, too, and others may have chosen new days.
  const shifts = useShifts()
  const bookingForm = { ...filled, bookings: shifts.shifts }
  const { data } = queries.services.useServiceInfo({ id: bookingForm.service_id })
  const update = useBookingUpdate()
  // Whatever it books: who went back a step, or opened the form anew, would book the same twice.
  const isBooking = useUnderway(create, 'answered').length > 0

  return {
    states: {
      bookingForm,
      isMarketplace,
      warning: update.warning,
      end: update.end,
      booking: toShownBooking(bookingForm, isMarketplace, data?.service),
      isSending: isBooking || update.isSending,
    },
    eventHandlers: {
      /** The form stays as it is: after a failure the next press sends the same. */
      async book() {
        const bookings = await shifts.ask()
        if (!bookings) return
        const form = { ...bookingForm, bookings }
        // It may have been put together yesterday.
        const problem = shiftsProblem(form, changed, today()) ?? (isMarketplace ? deadlineProblem(form, changed) : null)
        if (problem) return showToast({ type: 'error', text1: t(problem) })
        if (form.isEdit) return update.save(form)
        const goOn = () => navigate('BookingFormSuccess', { isEdit: false })
        return submit(
          create,
          bodyOf(form, { isMarketplace, bookingId }),
          leadOn(goOn, 'brv_label_your_booking_now_made'),
        )
      },
    },
  }
}
