/*
 * Loads a change request and shows it without a footer, so nothing can be decided here. Only a
 * recorded approver makes it count as decided; a request cancelled without one keeps the title.
 * The hint above the schedule is shown in either case.
 */
import { useT } from '@/i18n'
import { LoadedRequest } from '../LoadedRequest'
import { isRequestReviewedByManager, isSwapRequest } from '../rules'
import type { ChangeRequestProps } from '../useBookingChangeRequests'
import { useChangeRequest } from '../useChangeRequest'
import { RequestOverview } from './RequestOverview'

/** A request to be read alone. */
export function ViewShiftRequests({ props }: { props: ChangeRequestProps }) {
  const t = useT()
  const loaded = useChangeRequest(props)
  return (
    <LoadedRequest loaded={loaded}>
      {(request) => (
        <RequestOverview
          request={request}
          loaded={loaded}
          title={t(isSwapRequest(request) ? 'brv_label_swap_with' : 'brv_label_wants_to_transfer_shift_to')}
          isDecided={isRequestReviewedByManager(request)}
          alwaysExplains
        />
      )}
    </LoadedRequest>
  )
}
