import { View } from 'react-native'
import { useUserSettingsContext } from '@/api'
import { OWN_ROW_RELATIONS } from '@/api/bookingRelations'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { globalStyles } from '@/ui'
import { FeedbackModal } from '../rating/FeedbackModal'
import { ratedUserId } from '../rules'
import type { BookingsListProps } from './BookingsScreen'
import { BookingsTable } from './BookingsTable'
import { useBookingsTab } from './useBookingsTab'

/** One tab of the user's bookings. */
export function BookingsList({ type, filters }: BookingsListProps) {
  const t = useT()
  const { isTalent } = useUserSettingsContext()
  const tab = useBookingsTab({ type, filters, inclusions: OWN_ROW_RELATIONS })
  const { selectedItem } = tab.state

  const open = (booking: Booking) => {
    if (isTalent && booking.accepts_proposals) navigate('TalentBookingProposals', { booking })
    else tab.eventHandlers.onSelectItem(booking)
  }

  return (
    <View style={globalStyles.flex1}>
      <BookingsTable tab={tab} onSelectItem={open} showTalentDetails={!isTalent} />
      <FeedbackModal
        title={t(isTalent ? 'brv_label_give_feedback_customer' : 'brv_label_give_feedback_to_talent')}
        itemId={selectedItem?.id}
        receiverInfo={{ id: ratedUserId(selectedItem, isTalent) }}
        feedbackModalRef={tab.refs.feedbackModalRef}
        setShowRatingModal={tab.setters.setShowRatingModal}
      />
    </View>
  )
}
