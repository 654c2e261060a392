/*
 * Draws a card with the address line of a booking and the further instruction, or nothing when it
 * has neither.
 */
import type { BookingAddress } from '@/api/bookings'
import { useT } from '@/i18n'
import { DetailCard, DetailRow } from '@/ui'

export function AddressDetails({ address }: { address?: Partial<BookingAddress> | null }) {
  const t = useT()
  // Empty strings count as missing; one filled field is enough for both rows.
  if (!address?.address_1 && !address?.other_instruction) return null
  return (
    <DetailCard heading={t('brv_label_address_details')}>
      <DetailRow label={t('brv_label_location')} value={address.address_1} />
      <DetailRow label={t('brv_label_other_instructions')} value={address.other_instruction} capitalize={false} />
    </DetailCard>
  )
}
