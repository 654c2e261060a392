/*
 * Shows the proposal's details with the decision bar as the page's footer, and reloads the
 * proposal when the page is pulled down. The tab holds no state of its own: values and actions
 * come from the context.
 */
import { RefreshControl } from 'react-native'
import { globalStyles, Page, usePull } from '@/ui'
import { BookingProposalDetails } from '../BookingProposalDetails'
import { ProposalDecisionBar } from '../hiring/ProposalDecisionBar'
import { useBookingProposalDetailContext } from './BookingProposalDetailContext'
import { ProposalInterview } from './ProposalInterview'

/** What the applicant offers, for the customer to decide on. */
export function ProposalTab() {
  const { booking, canDecide, memos, events } = useBookingProposalDetailContext()
  const pull = usePull(events.refresh)
  // An interview is offered to someone who can decide, as long as the proposal is pending and
  // isn't a direct one. Otherwise null goes to the details in its place.
  const isInterviewOffered = canDecide && memos.isPendingProposal && !events.isProposalDirect(booking)
  return (
    <Page
      footer={<ProposalDecisionBar />}
      refreshControl={<RefreshControl {...pull} />}
      contentContainerStyle={globalStyles.padding0}
    >
      <BookingProposalDetails
        proposal={{ memos, events }}
        interview={isInterviewOffered ? <ProposalInterview /> : null}
        onPressShowAllProposalsByThisSupplier={events.handleShowAllProposalsByThisSupplier}
      />
    </Page>
  )
}
