import { queries } from '@/api'
import { useBookingFormContext } from '../BookingFormContext'
import { scheduleOf, shiftsFrom } from './rules'

/** The shifts of the form. The server reckons them anew for each change of the schedule, and only then. */
export function useShifts() {
  const { bookings } = useBookingFormContext().bookingForm
  const schedule = scheduleOf(useBookingFormContext().bookingForm)
  const { data, isFetching, error, refetch } = queries.timeslots.useGenerateTimeslotQuery(schedule, {
    enabled: !bookings,
  })
  const reckoned = data && shiftsFrom(data.data?.booking_timeslots)
  return {
    shifts: bookings ?? reckoned ?? [],
    isFetching: !bookings && isFetching,
    error: bookings ? null : error,
    refetch,
    /** Waits for them, and asks again after a failure; then null is the answer. */
    async ask() {
      if (bookings ?? reckoned) return bookings ?? reckoned
      const answer = await refetch({ cancelRefetch: false })
      return answer.isSuccess ? shiftsFrom(answer.data.data?.booking_timeslots) : null
    },
  }
}
