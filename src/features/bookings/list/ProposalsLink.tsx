/*
 * Draws a link that says how many proposals a booking has, with a bubble for the unread ones. The
 * user's role and whether they made the booking decide whether anything is drawn, and what is said
 * when no proposal has come in.
 */
import { View } from 'react-native'
import { useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { CountBubble, globalStyles, Link } from '@/ui'
import { isSameId } from '../rules'

type ProposalsLinkProps = { booking: Booking; showUnread: boolean }

/** How many proposals a marketplace booking has; leads those to them for whom it was made. */
export function ProposalsLink({ booking, showUnread }: ProposalsLinkProps) {
  const t = useT()
  const { isCustomer, isSupplier, getActiveUserID } = useUserSettingsContext()
  const { id, talent_proposals_count: count, unread_talent_proposals_count: unread } = booking
  const isAuthor = isSameId(getActiveUserID, booking.created_by_id)
  // Both halves must hold, so a talent sees nothing. The hooks stand above this return because
  // they have to run on every render.
  if (!(isCustomer || isSupplier) || !(isAuthor || booking.is_created_by_middleman)) return null

  // For a supplier who didn't make the booking the text stays empty when there is no count, which
  // drops the link but not the bubble.
  const nothing = isCustomer || isAuthor ? t('brv_label_no_proposal_received') : ''
  const text = count ? t('brv_label_n_bids_received', { n: count }) : nothing
  const open = () => navigate('ProposalsRoute', { screen: 'BookingProposals', params: { booking: { id } } })
  return (
    <View style={[globalStyles.rowAlignCenter, globalStyles.gap8]}>
      {text ? <Link text={text} weight="semibold" onPress={open} /> : null}
      {showUnread ? <CountBubble count={Number(unread)} /> : null}
    </View>
  )
}
