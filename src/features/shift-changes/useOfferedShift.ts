import { queries } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import type { BookingChangeRequest, ChangeRequestUser } from '@/api/swapsAndTransfers'
import { shiftsOfTalent } from './cards'
import { holderOfOffer, withoutEarlier } from './rules'

/** All that a colleague gives in return, for a `ShiftItem`. */
export function useOfferedShift(request: BookingChangeRequest, offer: ChangeRequestUser) {
  const { swappable_booking_id, swappable_booking } = offer
  const booking_id = swappable_booking_id ?? 0
  const whole = queries.bookings.useShowQuery({ booking_id }, { enabled: booking_id > 0, ...READ_OFTEN })
  const holderId = holderOfOffer(request, offer)
  const data = whole.data && withoutEarlier(whole.data, request, holderId)
  return shiftsOfTalent({ ...whole, data }, holderId, swappable_booking)
}
