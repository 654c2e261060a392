import type { Booking } from '@/api/bookings'
import { SUPPLIER } from '@/api/constants/users'

/** What the customer of a booking said of this talent: not of a colleague, nor of a supplier whose number is the same. */
export const feedbackOn = ({ customer_id, feedbacks }: Pick<Booking, 'customer_id' | 'feedbacks'>, talentId: number) =>
  feedbacks?.find(
    ({ review_from_id, review_to_id, review_to_type }) =>
      review_from_id === customer_id && review_to_id === talentId && review_to_type !== SUPPLIER,
  )
