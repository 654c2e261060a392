import { RefreshControl, ScrollView } from 'react-native'
import { globalStyles } from '@/ui'
import { BookingProposalDetails } from '../BookingProposalDetails'
import { ProposalDecisionBar } from '../hiring/ProposalDecisionBar'
import { useBookingProposalDetailContext } from './BookingProposalDetailContext'
import { ProposalInterview } from './ProposalInterview'

/** What the applicant offers, for the customer to decide on. */
export function ProposalTab() {
  const { booking, apis, memos, events } = useBookingProposalDetailContext()
  return (
    <>
      <ScrollView
        style={globalStyles.flex1}
        refreshControl={<RefreshControl refreshing={apis.query.isFetching} onRefresh={events.refresh} />}
      >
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
