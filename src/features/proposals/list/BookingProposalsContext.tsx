/*
 * Keeps one state per booking for the components below the Provider: the active tab, the filter
 * and the progress of stopping to hire. useBookingProposals builds it, and
 * useBookingProposalsContext hands it out. The booking isn't part of it; useProposedBooking takes
 * the id from the context and queries the booking by itself, together with the right to decide.
 */
import { createContext, use, useState, type ReactNode } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { READ_OFTEN } from '@/api/client/factory'
import { isBookingDepartmentAdmin } from '@/features/bookings'
import { useProposalsFilter } from './useProposalsFilter'

/**
 * Follows whatever useBookingProposals returns, so a field added there reaches the consumers
 * without a second declaration.
 */
type BookingProposals = ReturnType<typeof useBookingProposals>

const BookingProposalsContext = createContext<BookingProposals | null>(null)

type ProviderProps = { bookingID: number; children: ReactNode }

/** What all screens on the proposals for one booking share. */
export const Provider = ({ bookingID, children }: ProviderProps) => (
  <BookingProposalsContext value={useBookingProposals(bookingID)}>{children}</BookingProposalsContext>
)

export function useBookingProposalsContext() {
  const state = use(BookingProposalsContext)
  // The context starts as null, so a component outside the Provider stops here with a clear
  // message and not later at a missing field.
  if (!state) throw new Error('There are no proposals around this component.')
  return state
}

/** The booking, which colleagues change too: each screen on its proposals reads it when it comes into sight. */
export function useProposedBooking() {
  const { bookingID } = useBookingProposalsContext()
  const { isSupplier, getActiveUserDepartments = [] } = useUserSettingsContext()
  const query = queries.bookings.useFetchBookingItem({ id: bookingID }, READ_OFTEN)
  const booking = query.data?.booking
  // Compared with the booking for suppliers only; for other users canDecide is true before this
  // list is looked at.
  const departmentIds = getActiveUserDepartments.map(({ id }) => id)
  return {
    query,
    booking,
    /** Suppliers follow what becomes of their proposals, and decide where they book themselves. */
    canDecide: !isSupplier || isBookingDepartmentAdmin(booking, departmentIds),
  }
}

function useBookingProposals(bookingID: number) {
  const filter = useProposalsFilter()
  const [activeTab, setActiveTab] = useState(0)
  const stopHiring = mutations.proposals.useStopHiring()
  const isThis = ({ booking_id }: { booking_id: number }) => booking_id === bookingID
  // Narrowed to this booking's id, so stopping booking 12 doesn't show booking 13 as stopped.
  const isAsked = helpers.useUnderway(stopHiring).some(isThis)
  // Until then the server may refuse.
  const isAnswered = !helpers.useUnderway(stopHiring, 'answered').some(isThis)
  const markAsRead = mutations.proposals.useMarkProposalAsRead()

  const handleStopHiring = ({ department, service }: Partial<Booking> = {}) =>
    helpers.submit(
      stopHiring,
      { booking_id: bookingID },
      {
        successTitle: 'brv_label_hiring_stopped_note',
        successTitleParams: {
          customer_department_name: department?.name,
          service_name: service?.name,
          id: bookingID,
        },
      },
    )

  // stoppedHiring is true once this hook's own request has succeeded, or while a request for this
  // booking is underway and no longer among those listed under 'answered'. A request that was
  // merely sent isn't enough.
  return {
    bookingID,
    filter,
    states: { activeTab, stoppedHiring: stopHiring.isSuccess || (isAsked && isAnswered) },
    setters: { setActiveTab },
    events: {
      handleStopHiring,
      handleMarkProposalAsRead: (proposalID: number) => markAsRead.mutate({ bookingID, proposalID }),
    },
  }
}
