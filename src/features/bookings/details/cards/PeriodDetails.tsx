/*
 * Gives three rows with the booking's id, start and end, the latter two passed through asMoment.
 * They come in a fragment, so the caller supplies the card.
 */
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { DetailRow } from '@/ui'
import { asMoment } from '../../moment'

/** Which booking it is, and when. */
export function PeriodDetails({ booking }: { booking: Booking }) {
  const t = useT()
  return (
    <>
      <DetailRow label={t('brv_label_booking_id')} value={booking.id} />
      <DetailRow label={t('brv_label_start_date')} value={asMoment(booking.start_date)} capitalize={false} />
      <DetailRow label={t('brv_label_end_date')} value={asMoment(booking.end_date)} capitalize={false} />
    </>
  )
}
