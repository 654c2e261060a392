import { RefreshControl, ScrollView } from 'react-native'
import { globalStyles, NotLoaded, Spinner } from '@/ui'
import { ProposalDecisionBar } from '../hiring/ProposalDecisionBar'
import { ProposalDetails } from '../ProposalDetails'
import { useBookingProposalDetailContext } from './BookingProposalDetailContext'
import { ProposalInterview } from './ProposalInterview'

/** What the applicant offers, for the customer to decide on. */
export function ProposalTab() {
  const { booking, apis, memos, events } = useBookingProposalDetailContext()
  const { data, isFetching, error } = apis.query
  if (!data) return isFetching ? <Spinner /> : <NotLoaded error={error} onReload={apis.query.refetch} />
  return (
    <>
      <ScrollView
        style={globalStyles.flex1}
        refreshControl={<RefreshControl refreshing={isFetching} onRefresh={events.refresh} />}
      >
        <ProposalDetails
          proposal={{ memos, events }}
          interview={memos.isPendingProposal && !events.isProposalDirect(booking) ? <ProposalInterview /> : null}
          onPressShowAllProposalsByThisSupplier={events.handleShowAllProposalsByThisSupplier}
        />
      </ScrollView>
      <ProposalDecisionBar />
    </>
  )
}
