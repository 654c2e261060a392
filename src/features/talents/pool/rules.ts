import type { Booking } from '@/api/bookings'
import { isAfter, now } from '@/api/helpers/time'
import { entriesOfTalent, isBookingActive } from '@/features/bookings'

/** How many shifts a talent has that are still to begin. */
export const shiftsAhead = (bookings: Booking[], talentId: number) =>
  bookings
    .filter(isBookingActive)
    .flatMap((booking) => entriesOfTalent(booking, talentId))
    .filter(({ start_date }) => isAfter(start_date, now())).length
