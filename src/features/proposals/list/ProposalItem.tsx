/*
 * Draws one row with the talent, the offer, the department, the rating and the status, and leads
 * to the proposal's details. The data comes from the item, except for the booking's number of
 * shifts, which the list passes in. The context is used only to report a proposal as read.
 */
import { View, type TextStyle } from 'react-native'
import type { BookingProposal } from '@/api/proposals'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { Avatar, globalStyles, Rating, StatusBadge, Text, Touchable } from '@/ui'
import { useBookingProposalsContext } from './BookingProposalsContext'

type ProposalItemProps = {
  item: BookingProposal
  /** How many the booking has. */
  totalTimeslots: number
}

/** One proposal in a list. A press opens it, and it counts as read. */
export function ProposalItem({ item, totalTimeslots }: ProposalItemProps) {
  const t = useT()
  const { handleMarkProposalAsRead } = useBookingProposalsContext().events
  const { id, booking_id, talent, budget, offered_booking_timeslots_count, department, average_rating } = item

  const open = () => {
    // A proposal that was read before isn't reported again. The report isn't waited for, so the
    // details open right away.
    if (!item.is_read) handleMarkProposalAsRead(id)
    navigate('BookingProposalDetail', { bookingID: booking_id, proposalID: id })
  }
  // An offer of 3 shifts out of 8 begins with "3/8". Below, the hourly budget goes in front of it,
  // and is left out when it is missing or 0.
  const timeslots = `${offered_booking_timeslots_count}/${totalTimeslots} ${t('brv_label_timeslots')}`
  return (
    <Touchable hitSlop={0} onPress={open} style={styles.row}>
      <Avatar avatarUrl={talent?.avatar_url} shape="square" size={40} />
      <View style={styles.facts}>
        <Text size="size5" weight="bold" color="default" numberOfLines={1} text={talent?.name} />
        <Text {...FACT} text={budget ? `${budget} Kr/h • ${timeslots}` : timeslots} />
        {department?.name ? <Text {...FACT} text={department.name} /> : null}
        <Rating readonly startingValue={average_rating || 0} imageSize={16} style={globalStyles.alignSelfStart} />
      </View>
      <StatusBadge status={item.proposal_status?.key} style={globalStyles.alignSelfStart} />
    </Touchable>
  )
}

/**
 * Stands below the component but is read only when a row renders, by which time the module has run
 * to its end.
 */
const FACT = { size: 'size6', color: 'default' } as const

const styles = {
  row: { ...globalStyles.row, ...globalStyles.bgWhite, ...globalStyles.borderBottom1, gap: 12, padding: 16 },
  facts: { flex: 1, gap: 4 },
} satisfies Record<string, TextStyle>
