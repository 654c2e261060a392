import { RefreshControl, ScrollView } from 'react-native'
import { globalStyles, usePull } from '@/ui'
import { BookingProposalDetails } from '../BookingProposalDetails'
import { ProposalDecisionBar } from '../hiring/ProposalDecisionBar'
import { useBookingProposalDetailContext } from './BookingProposalDetailContext'
import { ProposalInterview } from './ProposalInterview'

/** What the applicant offers, for the customer to decide on. */
export function ProposalTab() {
  const { booking, memos, events } = useBookingProposalDetailContext()
  const pull = usePull(events.refresh)
  return (
    <>
      <ScrollView style={globalStyles.flex1} refreshControl={<RefreshControl {...pull} />}>
        <BookingProposalDetails
          proposal={{ memos, events }}
          interview={memos.isPendingProposal && !events.isProposalDirect(booking) ? <ProposalInterview /> : null}
          onPressShowAllProposalsByThisSupplier={events.handleShowAllProposalsByThisSupplier}
        />
      </ScrollView>
      <ProposalDecisionBar />
    </>
  )
}
