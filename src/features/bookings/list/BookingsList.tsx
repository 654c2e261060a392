/*
 * Shows one tab of bookings as a table, together with the form for giving feedback on one of them.
 * Both work from what useBookingsTab returns: the table gets it whole, while the form follows the
 * rating sheet, which has no item until a booking is chosen for it. The viewer's role decides
 * which relations are asked for, whom the feedback is about and where a pressed row leads.
 */
import { View } from 'react-native'
import { useUserSettingsContext } from '@/api'
import { CUSTOMER_ROW_RELATIONS, OWN_ROW_RELATIONS } from '@/api/bookingRelations'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { globalStyles } from '@/ui'
import { useGroupDays } from '../details/useGroupDays'
import { withPlace } from '../details/useShownBooking'
import { FeedbackModal } from '../rating/FeedbackModal'
import { feedbackLabels, ratedUsers } from '../rules'
import { useBooking } from '../useBooking'
import type { BookingsListProps } from './BookingsScreen'
import { BookingsTable } from './BookingsTable'
import { useBookingsTab } from './useBookingsTab'

/** One tab of the user's bookings. */
export function BookingsList({ type, filters }: BookingsListProps) {
  const t = useT()
  const { isTalent, isSupplier } = useUserSettingsContext()
  const inclusions = isTalent || isSupplier ? OWN_ROW_RELATIONS : CUSTOMER_ROW_RELATIONS
  const tab = useBookingsTab({ type, filters, inclusions })
  const { rating } = tab.refs
  const { getBookingAuthorName, isBookingAuthor } = useBooking(rating.item).memos
  const viewer = { isSupplier, isTalent, isBookingAuthor }
  // Hooks must run on every render, so for a talent this one is given undefined instead of being
  // skipped.
  const days = useGroupDays(isTalent ? undefined : rating.item)
  const receivers = ratedUsers(rating.item && days.tell(withPlace(rating.item, rating.item.isSubBooking)), viewer)

  // The table calls this in place of the tab's own onSelectItem, so whatever doesn't lead a talent
  // to the proposals has to be handed back to that handler here.
  const open = (booking: Booking) => {
    if (isTalent && booking.accepts_proposals) navigate('TalentBookingProposals', { booking })
    else tab.eventHandlers.onSelectItem(booking)
  }

  return (
    <View style={globalStyles.flex1}>
      <BookingsTable tab={tab} onSelectItem={open} showTalentDetails={!isTalent} />
      <FeedbackModal
        title={t(feedbackLabels(viewer).button, { department_name: getBookingAuthorName })}
        itemId={rating.item?.id}
        receiverInfo={receivers[0]}
        receivers={receivers}
        isLoading={days.isFetching && !days.isKnown}
        feedbackModalRef={rating.reference}
      />
    </View>
  )
}
