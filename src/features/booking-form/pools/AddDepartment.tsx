import { useT } from '@/i18n'
import { AddLink } from '../AddLink'

/** Starts a pool of another department's talents. */
export function AddDepartment({ onPress }: { onPress: () => unknown }) {
  const t = useT()
  return <AddLink text={t('brv_label_add_recipient_pool')} onPress={onPress} />
}
