/*
 * Shows what was entered at confirmation in one card: names, reference, phone and an additional
 * field.
 */
import type { ConfirmationFill } from '@/api/confirmationFills'
import { useT } from '@/i18n'
import { Block } from './Block'
import { Item } from './Item'

/** What was filled in to confirm the booking. */
export function ConfirmationDetails({ confirmationFills }: { confirmationFills?: ConfirmationFill | null }) {
  // Every field is read with `?.`, so null fills leave the heading without values. Phone numbers
  // are a list and are joined by commas without a space.
  const t = useT()
  return (
    <Block heading={t('brv_label_confirmation_fills')}>
      <Item label={t('brv_label_booker_name')} value={confirmationFills?.booker_name} />
      <Item label={t('brv_label_user_name')} value={confirmationFills?.staff_name} />
      <Item label={t('brv_label_reference')} value={confirmationFills?.reference} />
      <Item label={t('brv_label_phone')} value={confirmationFills?.phone?.join(',')} />
      <Item label={t('brv_label_additional_field')} value={confirmationFills?.additional_field} />
    </Block>
  )
}
