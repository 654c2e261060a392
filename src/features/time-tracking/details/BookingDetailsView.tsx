import type { Booking } from '@/api/bookings'
import { BookingsListItemInfo } from '@/features/bookings'

/** A booking to read, without anything to do with it. */
export const BookingDetailsView = ({ booking }: { booking: Booking }) => (
  <BookingsListItemInfo renderSheet={false} booking={booking} />
)
