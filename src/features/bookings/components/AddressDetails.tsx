/*
 * Shows a booking's address line and other instructions in one card; a missing or null address
 * leaves both values undefined, while the heading stays.
 */
import type { BookingAddress } from '@/api/bookings'
import { useT } from '@/i18n'
import { Block } from './Block'
import { Item } from './Item'

export function AddressDetails({ address }: { address?: BookingAddress | null }) {
  const t = useT()
  return (
    <Block heading={t('brv_label_address_details')}>
      <Item label={t('brv_label_location')} value={address?.address_1} />
      <Item label={t('brv_label_other_instructions')} value={address?.other_instruction} />
    </Block>
  )
}
