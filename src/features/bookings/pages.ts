// The pages to which lists and sheets of bookings lead on.
import type { Booking } from '@/api/bookings'
import { navigate, push } from '@/platform/navigation'

/** A form of its own: one that is open already is about another booking. */
export const openForm = (actionType: 'edit' | 'duplicate', bookingId: number | undefined) =>
  push('BookingsForm', { actionType, bookingId, isEdit: actionType === 'edit' })

export const openMatchingResources = (bookingId: number) => navigate('BookingsMatchingTalents', { bookingId })

export const openProposals = (booking: Booking) =>
  navigate('ProposalsRoute', { screen: 'BookingProposals', params: { bookingID: booking.id, booking } })
