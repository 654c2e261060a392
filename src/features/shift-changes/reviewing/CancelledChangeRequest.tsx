/*
 * Loads the change request its props point to and, once LoadedRequest hands it over, shows it as
 * cancelled along with the shift from the same result.
 */
import { LoadedRequest } from '../LoadedRequest'
import type { ChangeRequestProps } from '../useBookingChangeRequests'
import { useChangeRequest } from '../useChangeRequest'
import { CancelledRequest } from './CancelledRequest'

/** What the news of a cancellation leads to. */
export function CancelledChangeRequest({ props }: { props: ChangeRequestProps }) {
  const loaded = useChangeRequest(props)
  return (
    <LoadedRequest loaded={loaded}>
      {(request) => <CancelledRequest request={request} shift={loaded.shift} />}
    </LoadedRequest>
  )
}
