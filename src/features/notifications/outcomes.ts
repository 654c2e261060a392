// What the user reads once a request for a booking has been passed on or answered.
import type { BookingRefusal } from '@/api/bookingChange'
import { messageOf } from '@/api/client/failures'
import type { t } from '@/i18n'

/** Talents were asked: one, or without an `item` all of them. */
export const askedTalents = ({ talent_ids, item }: { talent_ids: number[]; item?: { name: string } }) => ({
  successTitle: 'brv_label_success',
  successMsg: item ? 'brv_label_booking_request_sent_to_talent' : 'brv_label_booking_request_sent_to_all_talent',
  successMsgParams: { talent_name: item?.name, no: talent_ids.length },
})

/** The server's reasons, else what the failure says. */
export function describeRefusal(refusal: BookingRefusal, translate: typeof t) {
  const reasons: string[] = refusal.data?.reasons?.length ? refusal.data.reasons : [messageOf(refusal)]
  return { title: translate(reasons.length === 1 ? 'brv_label_reason' : 'Reasons'), reasons }
}
