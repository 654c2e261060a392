import { queries } from '@/api'
import type { Booking } from '@/api/bookings'
import { isRefusal } from '@/api/client/failures'
import type { ShownBooking } from '../rules'
import type { BookingsListItemInfoProps } from './BookingsListItemInfo'

/** A booking with the place from which it was opened. */
export const withPlace = (booking: Booking, isSubBooking = false): ShownBooking => ({
  ...booking,
  is_group_child: isSubBooking,
  isSubBooking,
})

/**
 * Asks the server at each opening. Until there is a good answer, and after a refusal, the sheet shows what its opener
 * knows.
 */
export function useShownBooking(props: BookingsListItemInfoProps) {
  const { itemId, booking, preview, shareOf = (whole) => whole, isSubBooking, isAnswered } = props
  const query = queries.bookings.useFetchBookingItem({ id: booking ? null : itemId }, { refetchOnMount: 'always' })
  // Whoever has declined it may not read it any more, but still sees it for a moment.
  const record = booking ?? (isRefusal(query.error) && !isAnswered ? undefined : query.data?.booking)
  const whole = record && withPlace(record, isSubBooking)
  return {
    booking: whole,
    own: whole && shareOf(whole),
    known: preview ? shareOf(withPlace(preview, isSubBooking)) : undefined,
    query,
    reload: () => void (booking || query.refetch()),
  }
}
