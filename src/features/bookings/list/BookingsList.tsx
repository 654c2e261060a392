import { View } from 'react-native'
import { useUserSettingsContext } from '@/api'
import { CUSTOMER_ROW_RELATIONS, OWN_ROW_RELATIONS } from '@/api/bookingRelations'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { globalStyles } from '@/ui'
import { FeedbackModal } from '../rating/FeedbackModal'
import { feedbackLabels, groupByTalent, ratedUserId } from '../rules'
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
  const ratedId = ratedUserId(rating.item, viewer)
  const talents = groupByTalent(rating.item?.assigned_booking_talents)
  /** Where several talents were there, the form says whom it is about. */
  const rated = talents.length > 1 ? talents.find(({ id }) => id === ratedId)?.talent?.name : undefined

  const open = (booking: Booking) => {
    if (isTalent && booking.accepts_proposals) navigate('TalentBookingProposals', { booking })
    else tab.eventHandlers.onSelectItem(booking)
  }

  return (
    <View style={globalStyles.flex1}>
      <BookingsTable tab={tab} onSelectItem={open} showTalentDetails={!isTalent} />
      <FeedbackModal
        title={[t(feedbackLabels(viewer).button, { department_name: getBookingAuthorName }), rated]
          .filter(Boolean)
          .join(': ')}
        itemId={rating.item?.id}
        receiverInfo={{ id: ratedId }}
        feedbackModalRef={rating.reference}
      />
    </View>
  )
}
