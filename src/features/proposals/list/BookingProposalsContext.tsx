import { createContext, use, useState, type ReactNode } from 'react'
import { helpers, mutations, queries } from '@/api'
import { useProposalsFilter } from './useProposalsFilter'

type BookingProposals = ReturnType<typeof useBookingProposals>

const BookingProposalsContext = createContext<BookingProposals | null>(null)

type ProviderProps = { bookingID: number; children: ReactNode }

/** What all screens on the proposals for one booking share. */
export const Provider = ({ bookingID, children }: ProviderProps) => (
  <BookingProposalsContext value={useBookingProposals(bookingID)}>{children}</BookingProposalsContext>
)

export function useBookingProposalsContext() {
  const state = use(BookingProposalsContext)
  if (!state) throw new Error('There are no proposals around this component.')
  return state
}

function useBookingProposals(bookingID: number) {
  const filter = useProposalsFilter(bookingID)
  const [activeTab, setActiveTab] = useState(0)
  const booking = queries.bookings.useFetchBookingItem({ id: bookingID })
  const stopHiring = mutations.proposals.useStopHiring()
  const markAsRead = mutations.proposals.useMarkProposalAsRead()

  const handleStopHiring = () => {
    const { department, service } = booking.data?.booking ?? {}
    return helpers.submit(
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
  }

  return {
    bookingID,
    filter,
    states: { activeTab, stoppedHiring: stopHiring.isSuccess },
    setters: { setActiveTab },
    events: {
      handleStopHiring,
      handleMarkProposalAsRead: (proposalID: number) => markAsRead.mutate({ bookingID, proposalID }),
    },
    apis: { booking },
  }
}
