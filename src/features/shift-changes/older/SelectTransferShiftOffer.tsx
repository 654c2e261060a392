/*
 * Shows the requester and their shift as a single row and sends the user's answer. A press on the
 * row stores the request's id in `useRequestAnswer`, and both answers build their input from the
 * id that it hands back.
 */
import { mutations, useUserSettingsContext } from '@/api'
import { DECLINED_CHANGE_REQUEST } from '@/api/constants/changeRequests'
import type { ScreenProps } from '@/app/routes'
import { AnswerPage } from './AnswerPage'
import { ShiftRow } from './ShiftRow'
import { useRequestAnswer } from './useRequestAnswer'

/** A colleague asks the user to take over a shift. */
export function SelectTransferShiftOffer({ route }: ScreenProps<'SelectTransferShiftOffer'>) {
  const { transfer_info: request } = route.params
  // A value here, not a function to call, whatever the name suggests. It becomes the user who
  // takes over the shift.
  const { getActiveUserID: assigned_user_id } = useUserSettingsContext()
  const accepting = mutations.olderSwapsAndTransfers.useAcceptShiftRequest()
  const declining = mutations.olderSwapsAndTransfers.useDeclineShiftRequest()
  const answer = useRequestAnswer<number>(request, 'brv_label_please_select_transfer_request')
  // The row disappears once the request is answered, and it isn't drawn either when the list of
  // colleagues is missing or empty.
  const isShown = !answer.isAnswered && Boolean(request.shift_change_request_users?.length)
  // Accepting names the new owner of the shift, while declining sends a status instead.
  return (
    <AnswerPage
      request={request}
      onAccept={() => answer.accept(accepting, (id) => ({ id, assigned_user_id }))}
      onReject={() => answer.reject(declining, (id) => ({ id, status_id: DECLINED_CHANGE_REQUEST }))}
    >
      {isShown ? (
        <ShiftRow
          size={30}
          user={request.requester_user}
          shift={request.shift_manager}
          checked={answer.selected === request.id}
          onSelect={() => answer.setSelected(request.id)}
        />
      ) : null}
    </AnswerPage>
  )
}
