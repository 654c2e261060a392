import { useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { Button, Rating } from '@/ui'
import { feedbackLabels, isSameId } from '../rules'
import { getRowFeedback } from './rules'

type GiveRatingButtonProps = { item: Booking; onGiveRating?: (booking: Booking) => void }

/** The feedback that a completed booking got, or a way to give it. */
export function GiveRatingButton({ item, onGiveRating }: GiveRatingButtonProps) {
  const t = useT()
  const { isCustomer, isSupplier, isTalent, getActiveUserID } = useUserSettingsContext()
  const feedback = getRowFeedback(item, isCustomer)
  if (feedback) return <Rating readonly imageSize={16} startingValue={feedback.rating} style={styles.stars} />

  const isBookingAuthor = isSameId(getActiveUserID, item.created_by_id)
  const { button } = feedbackLabels({ isSupplier, isTalent, isBookingAuthor })
  return (
    <Button
      newDesignStytem
      type="outline"
      size="small"
      title={t(button, { department_name: item.created_by?.name })}
      // Suppliers are told whose turn it is; they give feedback from the booking itself.
      onPress={() => !isSupplier && onGiveRating?.(item)}
      containerStyle={styles.button}
    />
  )
}

const styles = {
  stars: { alignSelf: 'flex-start' },
  // Names may be long.
  button: { alignSelf: 'flex-start', maxWidth: '100%' },
} as const
