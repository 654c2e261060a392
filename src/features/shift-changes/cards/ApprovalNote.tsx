import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import { useT } from '@/i18n'
import { Text } from '@/ui'
import { isAwaitingApproval } from '../rules'

/** Tells both talents that the manager has the last word, as long as it is awaited. */
export function ApprovalNote({ request }: { request: BookingChangeRequest | undefined }) {
  const t = useT()
  if (!request || !isAwaitingApproval(request)) return null
  return (
    <Text
      size="size6"
      weight="semibold"
      color="default"
      align="center"
      text={t('brv_label_your_request_will_accept_after_your_manager_approval')}
    />
  )
}
