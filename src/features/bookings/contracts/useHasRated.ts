import { useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'

/** Whether the customer has the stars of the signed-in user's side already: they are given once. */
export function useHasRated({ feedbacks = [], customer }: Booking) {
  const { getActiveRole } = useUserSettingsContext()
  return feedbacks.some(
    ({ review_from_type, review_to_id }) => review_from_type === getActiveRole && review_to_id === customer?.id,
  )
}
