import { useState } from 'react'
import { mutations, queries } from '@/api'
import { ASSIGNED } from '@/api/constants/bookings'
import { useUnderway } from '@/api/client/useChange'
import { submit } from '@/api/helpers/response'
import { today } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import { bodyOf } from '../body'
import { useBookingFormContext } from '../BookingFormContext'
import { bookOnce, leadOn } from '../bookOnce'
import { deadlineProblem } from '../marketplace/rules'
import { shiftsProblem } from '../schedule/rules'
import { useShifts } from '../schedule/useShifts'
import { refusalText, toShownBooking } from './rules'

export function useBookingFormStep3() {
  const t = useT()
  const { bookingForm: form, changed, isMarketplace, bookingId } = useBookingFormContext()
  // Shifts can be cancelled here, too.
  const shifts = useShifts()
  const bookingForm = { ...form, bookings: shifts.shifts }
  const { data } = queries.services.useServiceInfo({ id: bookingForm.service_id })
  const create = mutations.bookings.useCreateBookingReq()
  const update = mutations.bookings.useUpdateBookingReq()
  const updateAssigned = mutations.bookings.useUpdateAssignedBookingReq()
  const isThis = (sent: { bookingId: number }) => sent.bookingId === bookingId
  const isSending = [
    // Whatever it books: who went back a step, or opened the form anew, would book the same twice.
    useUnderway(create).length > 0,
    useUnderway(update).some(isThis),
    useUnderway(updateAssigned).some(isThis),
  ].some(Boolean)
  /** Another one after each refusal, also where it says the same. */
  const [warning, setWarning] = useState<readonly string[]>()

  return {
    states: {
      bookingForm,
      isMarketplace,
      warning,
      booking: toShownBooking(bookingForm, isMarketplace, data?.service),
      isSending,
    },
    eventHandlers: {
      /** The form stays as it is: after a failure the next press sends the same. */
      async book() {
        const bookings = await shifts.ask()
        if (!bookings) return
        const completed = { ...form, bookings }
        // It may have been put together yesterday.
        const problem =
          shiftsProblem(completed, changed, today()) ?? (isMarketplace ? deadlineProblem(form, changed) : null)
        if (problem) return showToast({ type: 'error', text1: t(problem) })
        const payload = bodyOf(completed, { isMarketplace, bookingId })
        const isEdit = Boolean(bookingForm.isEdit && bookingId)
        const goOn = () => navigate('BookingFormSuccess', { isEdit })
        if (!isEdit || !bookingId) return bookOnce(create, payload, goOn)
        const leading = leadOn(goOn, 'brv_label_your_booking_now_updated')
        if (bookingForm.status_id !== ASSIGNED) return submit(update, { payload, bookingId }, leading)
        const onError = (failure: Parameters<typeof refusalText>[0]) =>
          setWarning([refusalText(failure, bookingForm, t)])
        return submit(updateAssigned, { payload, bookingId }, { ...leading, onError })
      },
    },
  }
}
