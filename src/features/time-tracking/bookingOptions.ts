import type { Booking } from '@/api/bookings'
import { format, isSame } from '@/api/helpers/time'
import type { t } from '@/i18n'

/** A booking to record time for, as the pickers list it. */
export type BookingOption = Pick<Booking, 'start_date' | 'end_date' | 'assigned_booking_talent'> & {
  value: number
  label: string
  serviceName: string
}

const MOMENT = 'MMM-DD-YYYY @ HH:mm'

/** A booking without a start can't be chosen. */
export const bookingOptions = (bookings: Booking[], translate: typeof t): BookingOption[] =>
  bookings
    .filter(({ start_date }) => start_date)
    .map(({ id, service, start_date, end_date, assigned_booking_talent }) => {
      const serviceName = service ? translate(service.name) : ''
      // The day stands there once, or the field would have no room for the end.
      const end = format(end_date, isSame(start_date, end_date, 'day') ? '@ HH:mm' : MOMENT)
      return {
        value: id,
        label: `${serviceName} - ${format(start_date, MOMENT)} - ${end}`,
        start_date,
        end_date,
        assigned_booking_talent,
        serviceName,
      }
    })
