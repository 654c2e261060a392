import type { GivenBooking } from '../rules'

/** Still to come. */
export const BookingFeedback = (_: { booking: GivenBooking }) => null
