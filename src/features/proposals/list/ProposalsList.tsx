/*
 * Shows the proposals of a booking under a header that filters them, for two tabs. The proposals
 * tab uses the filter from the shared context, which a route can preset, while the hired tab
 * creates its own and fixes the status. The booking is queried as well, because each row sets its
 * offer against the booking's number of shifts.
 */
import { View } from 'react-native'
import { globalStyles, QueryList } from '@/ui'
import { useBookingProposalsContext, useProposedBooking } from './BookingProposalsContext'
import { ProposalItem } from './ProposalItem'
import { ProposalsHeader } from './ProposalsHeader'
import {
  useFilteredProposals,
  useProposalsFilter,
  type ProposalsFilter,
  type ProposalStatus,
} from './useProposalsFilter'

/** All proposals for the booking. */
export const ProposalsTab = () => <ProposalsList filter={useBookingProposalsContext().filter} />

/** Those that were accepted, searched and sorted by themselves. */
export const HiredTab = () => <ProposalsList filter={useProposalsFilter()} fixedStatus="hired" />

type ProposalsListProps = { filter: ProposalsFilter; fixedStatus?: ProposalStatus }

function ProposalsList({ filter, fixedStatus }: ProposalsListProps) {
  const { bookingID } = useBookingProposalsContext()
  const { booking, query } = useProposedBooking()
  // A fixedStatus takes precedence over any status in the filter.
  const proposals = useFilteredProposals(bookingID, filter, fixedStatus)
  // It is 0 until the booking is there. The list also gets it as extraData, since rows depend on
  // it and not on their item alone.
  const totalTimeslots = booking?.timeslots?.length ?? 0
  /** How many shifts are filled belongs to what the user sees here. */
  const refetch: typeof proposals.refetch = (options) => {
    // Not awaited: the caller gets the result of the proposals alone.
    void query.refetch()
    return proposals.refetch(options)
  }
  return (
    <View style={globalStyles.flex1}>
      <ProposalsHeader filter={filter} showStatusFilter={!fixedStatus} />
      <QueryList
        query={{ ...proposals, refetch }}
        data={proposals.data?.list}
        extraData={totalTimeslots}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <ProposalItem item={item} totalTimeslots={totalTimeslots} />}
      />
    </View>
  )
}
