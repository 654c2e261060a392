/*
 * Sums up a booking's notification types in one card, with email recipients listed and push
 * reduced to a yes.
 */
import type { NotificationType } from '@/api/bookings'
import { useT } from '@/i18n'
import { Block } from './Block'
import { Item } from './Item'

/** Who hears of the booking's news, and how. */
export function NotificationsDetails({ notificationTypes = [] }: { notificationTypes?: readonly NotificationType[] }) {
  const t = useT()
  // Two email entries become two lines, with a comma after the first.
  const addresses = notificationTypes.filter(({ type }) => type === 'email').map(({ recipient }) => recipient)
  // One push entry is enough; its recipient isn't shown.
  const isPushed = notificationTypes.some(({ type }) => type === 'push')
  return (
    <Block heading={t('brv_label_notifications')}>
      <Item label={t('brv_label_email')} value={addresses.join(',\n')} capitalize={false} />
      <Item label={t('brv_label_mobile')} value={isPushed ? t('brv_label_yes') : ''} capitalize={false} />
    </Block>
  )
}
