// Changes bookings in the cache by hand. Those who send changes don't need it: what became stale is read again.
import type { Booking } from './bookings'
import { generateQueries } from './client/factory'
import { queryClient } from './client/queryClient'
import { CONST_ITEM } from './constants/queryTypes'
import { invalidate, layOver } from './helpers/cache'

export const bookingQueries = generateQueries('bookings')

type WithId = Pick<Booking, 'id'>

/** What was read with `useFetchBookingItem({ id, extraKey: [id] })`. */
const itemOf = ({ id }: WithId) => ({ queryKey: [bookingQueries.serviceName, id, CONST_ITEM, [id]] })

export const useUpdateBookingItemCache = () => ({
  updateBookingItemCache: (booking: Booking) =>
    layOver<{ booking?: Booking }>(itemOf(booking).queryKey, (entry) => entry && { ...entry, booking }),
})

export const invalidateQuery = () => ({
  invalidate: (booking: WithId) => queryClient.invalidateQueries(itemOf(booking)),
})

/** The server alone knows in which lists a new booking stands, and where: they are read again. */
export const useUpdateMyBookingsCache = () => ({
  addItemToMyBookings: (_booking: Booking) => invalidate('my-bookings', 'active-bookings'),
})
