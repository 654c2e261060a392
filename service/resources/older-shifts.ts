// Requests for shifts of the older schedule.
import type { Call } from '../frame/call'
import { endpoints } from '../frame/endpoints'
import { list } from '../frame/lists'
import { shiftChangeRequest } from '../present/older-shifts'
import type { ShiftChangeRequest } from '../records/time'

function listRequests(call: Call<'users/:id'>, isShown: (request: ShiftChangeRequest) => boolean) {
  const { db, params } = call
  call.requireSelf(params.id)
  return list(call, 'shift_change_requests', db.shiftChangeRequests.where(isShown), {
    sort: '-created_at',
    present: (request) => shiftChangeRequest(db, request),
  })
}

export const olderShifts = endpoints({
  'GET users/:id/shift-change-requests': (call) =>
    listRequests(call, ({ requester_user_id }) => requester_user_id === call.params.id),

  /** Those in which colleagues ask the user. */
  'GET users/:id/shift-change-requests/potential': (call) =>
    listRequests(call, ({ users }) => users.some(({ adopter_user_id }) => adopter_user_id === call.params.id)),
})
