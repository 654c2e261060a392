import type { BookingAddress } from '@/api/bookings'

/** Still to come. */
export const AddressDetails = (_: { address?: BookingAddress }) => null
