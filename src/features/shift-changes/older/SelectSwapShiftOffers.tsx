/*
 * Lets a whole request be approved or declined. The request comes from the route or, failing that,
 * from the end of a fetched list, and `Approval` handles both alike. A press on a row puts the
 * request's id into `useRequestAnswer`, and the two buttons use the same mutation with different
 * statuses.
 */
import { mutations, queries } from '@/api'
import { APPROVED_CHANGE_REQUEST, DECLINED_CHANGE_REQUEST } from '@/api/constants/changeRequests'
import type { ShiftChangeRequest } from '@/api/olderSwapsAndTransfers'
import type { ScreenProps } from '@/app/routes'
import { ListEmptyComponent } from '@/ui'
import { AnswerPage } from './AnswerPage'
import { RequesterCard } from './RequesterCard'
import { ShiftRow } from './ShiftRow'
import { useRequestAnswer } from './useRequestAnswer'

/** A manager has the last word on a request. */
export function SelectSwapShiftOffers({ route }: ScreenProps<'SelectSwapShiftOffers'>) {
  const request = route.params?.swap_transfer_info
  return request ? <Approval request={request} /> : <NewestRequest />
}

/** A link names no request. */
function NewestRequest() {
  const query = queries.olderSwapsAndTransfers.useFetchSwapRequest()
  // Takes the last of the list, so being the newest rests on the order in which the list arrives.
  // While there is no data, or the list is empty, this is undefined and the query goes to
  // `ListEmptyComponent`.
  const request = query.data?.at(-1)
  return request ? <Approval request={request} /> : <ListEmptyComponent query={query} />
}

/**
 * A component of its own because its hooks need a request, and hooks can't be called
 * conditionally.
 */
function Approval({ request }: { request: ShiftChangeRequest }) {
  const reviewing = mutations.olderSwapsAndTransfers.useReviewShiftRequest()
  // The choice is the request's id, so with three colleagues a press on one row ticks all three.
  const answer = useRequestAnswer<number>(request, 'Please select a request.')
  // The button fixes the status, and the id is filled in later from the answer:
  // `reviewAs(APPROVED_CHANGE_REQUEST)(7)` gives an `id` of 7 with the approved status.
  const reviewAs = (status_id: number) => (id: number) => ({ id, status_id })
  return (
    <AnswerPage
      request={request}
      onAccept={() => answer.accept(reviewing, reviewAs(APPROVED_CHANGE_REQUEST))}
      onReject={() => answer.reject(reviewing, reviewAs(DECLINED_CHANGE_REQUEST))}
    >
      <RequesterCard request={request} />
      {(answer.isAnswered ? [] : (request.shift_change_request_users ?? [])).map((entry) => (
        // The request is approved as a whole, so each row stands for it.
        <ShiftRow
          key={entry.id}
          user={entry.adopter_user}
          shift={entry.swappable_shift_manager}
          checked={answer.selected === request.id}
          onSelect={() => answer.setSelected(request.id)}
        />
      ))}
    </AnswerPage>
  )
}
