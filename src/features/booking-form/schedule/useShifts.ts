import { queries } from '@/api'
import { messageOf } from '@/api/client/failures'
import { showToast } from '@/platform/messages'
import { useBookingFormContext } from '../BookingFormContext'
import { scheduleOf, shiftsFrom } from './rules'

/** The shifts of the form. The server reckons them anew for each change of the schedule, and only then. */
export function useShifts() {
  const { bookingForm } = useBookingFormContext()
  const { bookings } = bookingForm
  const schedule = scheduleOf(bookingForm)
  const { data, isFetching, error, refetch } = queries.timeslots.useGenerateTimeslotQuery(schedule, {
    enabled: !bookings,
  })
  const reckoned = data && shiftsFrom(data.data?.booking_timeslots)
  return {
    shifts: bookings ?? reckoned ?? [],
    isFetching: !bookings && isFetching,
    error: bookings ? null : error,
    /** Waits for them, and asks again after a failure. Where that fails too, it says so and answers null. */
    async ask() {
      if (bookings ?? reckoned) return bookings ?? reckoned
      const answer = await refetch({ cancelRefetch: false })
      if (answer.isSuccess) return shiftsFrom(answer.data.data?.booking_timeslots)
      showToast({ type: 'error', text1: messageOf(answer.error) })
      return null
    },
  }
}
