/*
 * Shows the answers given at confirmation as five rows on a card. A test over the same five fields
 * decides first whether there is a card, so a field added to the rows belongs in that test too.
 */
import type { ConfirmationFill } from '@/api/confirmationFills'
import { useT } from '@/i18n'
import { DetailCard, DetailRow } from '@/ui'

type Fill = Partial<ConfirmationFill> | null | undefined

/**
 * Null, empty strings and an empty phone list (length 0) count as unanswered; a reference alone is
 * enough to make this true.
 */
const hasAnswers = (fill: Fill) =>
  Boolean(fill?.booker_name || fill?.staff_name || fill?.reference || fill?.additional_field || fill?.phone?.length)

/** What was filled in to confirm the booking. Where that is nothing, there is no card. */
export function ConfirmationDetails({ confirmationFills }: { confirmationFills?: Fill }) {
  const t = useT()
  if (!hasAnswers(confirmationFills)) return null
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
