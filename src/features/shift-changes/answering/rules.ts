import { DECLINED_CHANGE_REQUEST } from '@/api/constants/changeRequests'
import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import { getRequestStatus, isAwaitingApproval, isRequestApproved, isRequestOpen } from '../rules'

type Standing = {
  /** The key of a text; none while nothing has happened. */
  standing?: string
  canAccept: boolean
  canReject: boolean
}

const readOnly = (standing?: string): Standing => ({ standing, canAccept: false, canReject: false })

/** How a request stands for a colleague, and what they may answer: until the review also the opposite of what they did. */
export function standingOf(request: BookingChangeRequest, userId: number | undefined, hasBegun = false): Standing {
  const { requester_user_id, assigned_user_id, booking_change_request_users: asked = [] } = request
  const isRequester = requester_user_id === userId
  const isTaker = assigned_user_id === userId
  if (isRequestApproved(request) && !isTaker && !isRequester) return readOnly('brv_label_shift_is_taken')
  if (!isRequestOpen(request)) return readOnly(`brv_label_${getRequestStatus(request)}`)
  if (isRequester) return readOnly()
  const entry = asked.find(({ adopter_user_id }) => adopter_user_id === userId)
  if (!entry) return readOnly('brv_label_you_are_no_longer_asked')
  if (isTaker) return { ...readOnly('brv_label_you_accepted'), canReject: isAwaitingApproval(request) }
  if (assigned_user_id) return readOnly('brv_label_shift_is_taken')
  if (hasBegun) return readOnly('brv_label_shift_has_begun')
  if (entry.status_id !== DECLINED_CHANGE_REQUEST) return { canAccept: true, canReject: true }
  return { standing: 'brv_label_you_declined', canAccept: true, canReject: false }
}
