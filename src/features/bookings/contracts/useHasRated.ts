import { useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'

/** Whether the signed-in user's side has given its stars already: talent and supplier do so once, whoever it was. */
export function useHasRated({ feedbacks = [] }: Booking) {
  const { getActiveRole } = useUserSettingsContext()
  return feedbacks.some(({ review_from_type }) => review_from_type === getActiveRole)
}
