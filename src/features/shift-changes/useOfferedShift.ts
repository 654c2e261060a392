import { queries } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import type { BookingChangeRequest, ChangeRequestUser } from '@/api/swapsAndTransfers'
import { shiftsOfTalent } from './cards'
import { holderOfOffer, withoutEarlier } from './rules'

/** All that a colleague gives in return, and the same for a `ShiftItem`. */
export function useOfferedShift(request: BookingChangeRequest, offer: ChangeRequestUser | undefined) {
  'use memo'
  const booking_id = offer?.swappable_booking_id ?? 0
  const whole = queries.bookings.useShowQuery({ booking_id }, { enabled: booking_id > 0, ...READ_OFTEN })
  const holderId = offer && holderOfOffer(request, offer)
  const data = whole.data && withoutEarlier(whole.data, request, holderId)
  const copy = offer?.swappable_booking
  return {
    /** Nothing until it is there. */
    booking: data ?? (whole.isLoading ? undefined : copy) ?? undefined,
    shift: shiftsOfTalent({ ...whole, data }, holderId, copy),
  }
}
