import { View } from 'react-native'
import { globalStyles, QueryList } from '@/ui'
import { useBookingProposalsContext } from './BookingProposalsContext'
import { ProposalItem } from './ProposalItem'
import { ProposalsHeader } from './ProposalsHeader'
import { useProposalsFilter, type ProposalsFilter } from './useProposalsFilter'

/** All proposals for the booking. */
export const ProposalsTab = () => <ProposalsList filter={useBookingProposalsContext().filter} showStatusFilter />

/** Those that were accepted, searched and sorted by themselves. */
export function HiredTab() {
  const { bookingID } = useBookingProposalsContext()
  return <ProposalsList filter={useProposalsFilter(bookingID, 'hired')} />
}

type ProposalsListProps = { filter: ProposalsFilter; showStatusFilter?: boolean }

function ProposalsList({ filter, showStatusFilter = false }: ProposalsListProps) {
  const { booking } = useBookingProposalsContext().apis
  const { proposals } = filter.apis
  const totalTimeslots = booking.data?.booking?.timeslots?.length ?? 0
  /** How many shifts are filled belongs to what the user sees here. */
  const refetch: typeof proposals.refetch = (options) => {
    void booking.refetch()
    return proposals.refetch(options)
  }
  return (
    <View style={globalStyles.flex1}>
      <ProposalsHeader filter={filter} showStatusFilter={showStatusFilter} />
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
