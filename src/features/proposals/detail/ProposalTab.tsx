import { RefreshControl, ScrollView } from 'react-native'
import { globalStyles, NotLoaded, Spinner } from '@/ui'
import { ProposalDecisionBar } from '../hiring/ProposalDecisionBar'
import { ProposalDetails } from '../ProposalDetails'
import { useBookingProposalDetailContext } from './BookingProposalDetailContext'

/** What the applicant offers, for the customer to decide on. */
export function ProposalTab() {
  const { apis, memos, events } = useBookingProposalDetailContext()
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
          onPressShowAllProposalsByThisSupplier={events.handleShowAllProposalsByThisSupplier}
        />
      </ScrollView>
      <ProposalDecisionBar />
    </>
  )
}
