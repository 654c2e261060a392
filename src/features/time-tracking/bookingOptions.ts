import { add, format, isBefore } from '@/api/helpers/time'
import type { CalendarEntry } from '@/features/bookings'
import type { t } from '@/i18n'

/** A shift to record time for, as the pickers list it. */
export type BookingOption = Pick<CalendarEntry, 'start_date' | 'end_date' | 'talent'> & {
  /** The shift's key: a booking may have several. */
  value: string
  booking_id: number
  label: string
  /** From when to when. */
  times: string
  serviceName: string
}

const MOMENT = 'MMM-DD-YYYY @ HH:mm'

/** A shift without a start can't be chosen. */
export const bookingOptions = (shifts: CalendarEntry[], translate: typeof t): BookingOption[] =>
  shifts
    .filter(({ start_date }) => start_date)
    .map(({ key, booking, start_date, end_date, talent }) => {
      const serviceName = booking.service ? translate(booking.service.name) : ''
      // The day stands there once, also of a night, or the field would have no room for the end.
      const end = format(end_date, isBefore(end_date, add(start_date, 1, 'days')) ? '@ HH:mm' : MOMENT)
      const times = `${format(start_date, MOMENT)} - ${end}`
      return {
        value: key,
        booking_id: booking.id,
        label: `${serviceName} - ${times}`,
        times,
        start_date,
        end_date,
        talent,
        serviceName,
      }
    })
