import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import { useT } from '@/i18n'
import { SmallSpinner, Text } from '@/ui'
import { isAwaitingApproval, isRequestAssigned, isRequestOpen } from '../rules'

type ApprovalNoteProps = { request: BookingChangeRequest | undefined; isReading: boolean }

/** Tells both talents that the manager has the last word, as long as it is awaited. */
export function ApprovalNote({ request, isReading }: ApprovalNoteProps) {
  const t = useT()
  if (!request || !isRequestOpen(request) || !isRequestAssigned(request)) return null
  // Right after a yes only the server knows whether a manager is asked.
  if (!isAwaitingApproval(request)) return isReading ? <SmallSpinner /> : null
  return (
    <Text
      size="size6"
      weight="semibold"
      color="default"
      align="center"
      text={t('It counts once your manager has approved it')}
    />
  )
}
