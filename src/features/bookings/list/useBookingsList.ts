import { queries } from '@/api'

/** The current or the past bookings of the active department, page by page. */
export const useBookingsList = queries.bookings.useFetchBookingsList
