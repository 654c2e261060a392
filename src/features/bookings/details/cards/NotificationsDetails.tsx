/*
 * Sums up a booking's notification entries in two rows: the e-mail recipients, and whether there
 * is a push entry.
 */
import type { NotificationType } from '@/api/bookings'
import { useT } from '@/i18n'
import { DetailCard, DetailRow } from '@/ui'

/** Who hears of the booking's news, and how. */
export function NotificationsDetails({ notificationTypes = [] }: { notificationTypes?: readonly NotificationType[] }) {
  const t = useT()
  // Recipients a and b become "a," and "b" on separate lines; none gives an empty string.
  const addresses = notificationTypes.filter(({ type }) => type === 'email').map(({ recipient }) => recipient)
  const isPushed = notificationTypes.some(({ type }) => type === 'push')
  return (
    <DetailCard heading={t('brv_label_notifications')}>
      <DetailRow label={t('brv_label_email')} value={addresses.join(',\n')} capitalize={false} />
      <DetailRow label={t('brv_label_mobile')} value={isPushed ? t('brv_label_yes') : ''} capitalize={false} />
    </DetailCard>
  )
}
