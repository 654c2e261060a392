// The pages to which lists and sheets of bookings lead on.
import type { Booking } from '@/api/bookings'
import { navigate } from '@/platform/navigation'

export const openForm = (actionType: 'edit' | 'duplicate', bookingId: number) =>
  navigate('BookingsForm', { actionType, bookingId, isEdit: actionType === 'edit' })

export const openMatchingResources = (bookingId: number) => navigate('BookingsMatchingTalents', { bookingId })

export const openProposals = (booking: Booking) =>
  navigate('ProposalsRoute', { screen: 'BookingProposals', params: { bookingID: booking.id, booking } })
