// What the two sides of a completed booking say of each other.
import { useBookingChange } from './bookingChange'
import { change } from './client/answers'
import { useUserSettingsContext } from './client/userSettings'
import { showFeedback } from './shownBookings'

/** A booking is rated in one direction when it has an entry with that pair of types. */
export type Feedback = {
  id: number
  booking_id: number
  /** Stars, 1 to 5. */
  rating: number
  comment: string
  /** Role ids. */
  review_from_type: number
  /** None of a supplier's. */
  review_to_type?: number
  review_from_id: number
  /** A user, or a supplier department. */
  review_to_id?: number
}

type Rating = {
  id: number
  comment: string
  rating: number
  senderUserType: number
  /** Suppliers send none. */
  receiverUserType?: number
  receiverUserId?: number
}

const feedbackOf = ({ id, comment, rating, senderUserType, receiverUserId, receiverUserType }: Rating) => ({
  booking_id: id,
  comment,
  rating,
  review_from_type: senderUserType,
  review_to_id: receiverUserId,
  review_to_type: receiverUserType,
})

export function usePostRatingReq() {
  const { getActiveUserID = 0 } = useUserSettingsContext()
  return useBookingChange('rate', {
    mutationFn: (rating: Rating) => change('post', `bookings/${rating.id}/feedback`, feedbackOf(rating)),
    show: (rating) => showFeedback(rating.id, { ...feedbackOf(rating), id: 0, review_from_id: getActiveUserID }),
  })
}
