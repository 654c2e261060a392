import { queries } from '@/api'
import type { Booking } from '@/api/bookings'
import { isRefusal } from '@/api/client/failures'
import type { ShownBooking } from '../rules'
import { useOwnShare } from '../useOwnShare'
import type { BookingsListItemInfoProps } from './BookingsListItemInfo'
import { useGroupDays } from './useGroupDays'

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
  const { itemId, booking: given, preview, isSubBooking, isAnswered, statusButtons, renderSheet = true } = props
  const ownShare = useOwnShare()
  const { shareOf = ownShare } = props
  const query = queries.bookings.useFetchBookingItem({ id: given ? null : itemId }, { refetchOnMount: 'always' })
  // Whoever has declined it may not read it any more, but still sees it for a moment.
  const record = given ?? (isRefusal(query.error) && !isAnswered ? undefined : query.data?.booking)
  // Who is asked to take a group needn't know who has the rest of it.
  const isAsked = renderSheet && !statusButtons
  const days = useGroupDays(isAsked ? undefined : (record ?? preview))
  const whole = record && (given || days.isKnown) ? days.tell(withPlace(record, isSubBooking)) : undefined
  return {
    /** The whole of it decides what can be done. */
    booking: whole,
    /** What of it concerns the viewer. */
    own: whole && shareOf(whole),
    known: preview ? shareOf(withPlace(preview, isSubBooking)) : undefined,
    query: {
      data: whole,
      isFetching: query.isFetching || days.isFetching,
      error: query.error ?? days.error,
      refetch: () => Promise.all([given ? undefined : query.refetch(), days.reload()]),
    },
  }
}
