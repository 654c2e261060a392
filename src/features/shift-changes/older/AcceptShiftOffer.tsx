/*
 * Lists the shifts offered for the user's request and sends the answer. A press on a row stores
 * its entry in `useRequestAnswer`; accepting builds its input from that entry, while rejecting
 * needs no more than the request's id. Either one is started by a button of `AnswerPage`.
 */
import { mutations } from '@/api'
import type { ShiftChangeRequest } from '@/api/olderSwapsAndTransfers'
import type { ScreenProps } from '@/app/routes'
import { AnswerPage } from './AnswerPage'
import { RequesterCard } from './RequesterCard'
import { ShiftRow } from './ShiftRow'
import { useRequestAnswer } from './useRequestAnswer'

type Entry = ShiftChangeRequest['shift_change_request_users'][number]

/** The user chooses among the shifts that colleagues offer for one of theirs. */
export function AcceptShiftOffer({ route }: ScreenProps<'AcceptShiftOffer'>) {
  const { swap_info: request } = route.params
  const accepting = mutations.olderSwapsAndTransfers.useAcceptShiftRequest()
  const declining = mutations.olderSwapsAndTransfers.useDeclineShiftRequest()
  // The choice is the whole entry and not its id, because accepting needs both the colleague and
  // their shift.
  const answer = useRequestAnswer<Entry>(request, 'Please select a shift.')
  // An entry without a shift offers nothing to choose, so it gets no row. A missing list counts as
  // an empty one.
  const offers = (request.shift_change_request_users ?? []).filter(({ swappable_shift_manager: shift }) => shift)
  // `id` is the request's, not the entry's: the entry contributes the colleague and the shift.
  const acceptanceOf = ({ adopter_user_id, swappable_shift_manager_id: shiftId }: Entry) => ({
    id: request.id,
    assigned_user_id: adopter_user_id,
    swappable_shift_manager_id: shiftId ?? undefined,
  })
  return (
    <AnswerPage
      request={request}
      onAccept={() => answer.accept(accepting, acceptanceOf)}
      onReject={() => answer.reject(declining, () => ({ id: request.id }))}
    >
      <RequesterCard request={request} />
      {(answer.isAnswered ? [] : offers).map((entry) => (
        <ShiftRow
          key={entry.id}
          user={entry.adopter_user}
          shift={entry.swappable_shift_manager}
          checked={answer.selected?.id === entry.id}
          onSelect={() => answer.setSelected(entry)}
        />
      ))}
    </AnswerPage>
  )
}
