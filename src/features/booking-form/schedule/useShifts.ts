import { queries } from '@/api'
import { messageOf } from '@/api/client/failures'
import type { Schedule } from '@/api/timeslots'
import { showToast } from '@/platform/messages'
import { useBookingFormContext } from '../BookingFormContext'
import { shiftsOf, slotsIn } from '../shifts'
import { scheduleOf } from './rules'

const kindOf = (schedule: unknown) => JSON.stringify({ ...(schedule as Schedule), start_date: '', end_date: '' })

/** Has the server reckon the shifts of the form where it must: for each change of the schedule, and only then. */
export function useShifts() {
  const { bookingForm, changed } = useBookingFormContext()
  const { bookings } = bookingForm
  const schedule = scheduleOf(bookingForm)
  const { data, isFetching, error, refetch } = queries.timeslots.useGenerateTimeslotQuery(schedule, {
    enabled: !bookings,
    // While only days or times change, what is known of the shifts stays in sight.
    placeholderData: (known, query) => (kindOf(query?.queryKey[1]) === kindOf(schedule) ? known : undefined),
  })
  return {
    shifts: bookings ?? (data && shiftsOf(bookingForm, changed, slotsIn(data))) ?? [],
    isFetching: !bookings && isFetching,
    error: bookings ? null : error,
    /** Waits for them, and asks again after a failure. Where that fails too, it says so and answers null. */
    async ask() {
      if (bookings) return bookings
      const answer = await refetch({ cancelRefetch: false })
      if (answer.isSuccess) return shiftsOf(bookingForm, changed, slotsIn(answer.data))
      showToast({ type: 'error', text1: messageOf(answer.error) })
      return null
    },
  }
}
