// Shifts of the older schedule that talents swap or hand over.
import type { Person } from './bookings'
import { refusedBy, send } from './client/answers'
import { READ_OFTEN, useAnswer } from './client/factory'
import { getParams, stringifyParams } from './client/params'
import { useUserSettingsContext } from './client/userSettings'
import type { Service } from './services'

export type ShiftManager = {
  id: number
  status_id: number
  shift_start: string
  shift_end: string
  service: Service | null
}

export type ShiftChangeRequest = {
  id: number
  /** 1 is a swap, 2 a transfer. */
  request_type: number
  status_id: number
  created_at: string
  requester_user: Person
  shift_manager: ShiftManager
  /** The colleagues who were asked. */
  shift_change_request_users: {
    id: number
    status_id: number
    adopter_user_id: number
    adopter_user: Person
    /** The colleague's own shift, offered in return. */
    swappable_shift_manager_id: number | null
    swappable_shift_manager: ShiftManager | null
  }[]
}

/** What makes the lists stale. */
export const SHIFT_CHANGE_REQUESTS = 'shift-change-requests'

const RELATIONS = [
  'requester_user',
  'assigned_user',
  'approver_user',
  'shift_change_request_users.adopter_user',
  'shift_change_request_users.swappable_shift_manager',
  'shift_manager',
  'shift_manager.service',
  'shift_change_request_users.swappable_shift_manager.service',
]

async function readRequests(user_id?: number) {
  const params = await getParams({
    sortBy: '-created_at',
    inclusions: RELATIONS,
    limit: 20,
    extraParams: { user_id, page: 1 },
  })
  const path = `users/${user_id}/${SHIFT_CHANGE_REQUESTS}`
  const lists = await Promise.all(
    [path, `${path}/potential`].map((url) =>
      send<{ shift_change_requests: ShiftChangeRequest[] }>(
        { url: `${url}?${stringifyParams(params)}` },
        refusedBy.status,
      ),
    ),
  )
  const requests = lists.flatMap(({ data }) => data.shift_change_requests)
  return requests.sort((one, other) => one.created_at.localeCompare(other.created_at))
}

/** The newest that the user has sent or was asked in, the oldest of them first. */
export function useFetchSwapRequest() {
  const { getActiveUserID: id } = useUserSettingsContext()
  return useAnswer(SHIFT_CHANGE_REQUESTS, id, () => readRequests(id), { enabled: Boolean(id), ...READ_OFTEN })
}
