import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import { useT } from '@/i18n'
import { ApprovalNote, SwapTransferIndicator } from '../cards'
import { isSwapRequest } from '../rules'
import type { Answering } from './useAnswering'

/** What the colleague has answered, or what has become of the request without them. */
export function Standing({ request, answering }: { request: BookingChangeRequest; answering: Answering }) {
  const t = useT()
  if (!answering.standing) return null
  return (
    <>
      <SwapTransferIndicator isSwapRequest={isSwapRequest(request)} title={t(answering.standing)} />
      {/* Whoever was slower has nothing to hope for. */}
      {answering.hasTaken ? <ApprovalNote request={request} isReading={answering.isReading} /> : null}
    </>
  )
}
