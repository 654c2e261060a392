import type { ConfirmationFill } from '@/api/confirmationFills'
import { useT } from '@/i18n'
import { DetailCard, DetailRow } from '@/ui'

/** What was filled in to confirm the booking. */
export function ConfirmationDetails({ confirmationFills }: { confirmationFills?: Partial<ConfirmationFill> | null }) {
  const t = useT()
  return (
    <DetailCard heading={t('brv_label_confirmation_fills')}>
      <DetailRow label={t('brv_label_booker_name')} value={confirmationFills?.booker_name} />
      <DetailRow label={t('brv_label_user_name')} value={confirmationFills?.staff_name} />
      <DetailRow label={t('brv_label_reference')} value={confirmationFills?.reference} />
      <DetailRow label={t('brv_label_phone')} value={confirmationFills?.phone?.join(',')} />
      <DetailRow label={t('brv_label_additional_field')} value={confirmationFills?.additional_field} />
    </DetailCard>
  )
}
