import type { ProposalsRoutes, RootRoutes } from '../routes'

/** The booking whose proposals are opened: named by its id, or by a record. */
export function getProposedBookingID({ params }: RootRoutes['ProposalsRoute']) {
  const { bookingID, booking } = (params ?? {}) as Partial<ProposalsRoutes['BookingProposals']>
  return bookingID ?? booking?.id ?? 0
}
