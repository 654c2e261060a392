// Talents swap shifts of the older schedule, or hand them over.
import type { Person } from './bookings'
import { change, send } from './client/answers'
import { READ_OFTEN, useAnswer } from './client/factory'
import { getParams, stringifyParams } from './client/params'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import { SHIFT_MANAGERS, type ShiftManager } from './olderShifts'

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
      send<{ shift_change_requests?: ShiftChangeRequest[] }>({ url: `${url}?${stringifyParams(params)}` }),
    ),
  )
  const requests = lists.flatMap(({ data }) => data?.shift_change_requests ?? [])
  return requests.sort((one, other) => one.created_at.localeCompare(other.created_at))
}

/** The newest that the user has sent or was asked in, the oldest of them first. */
export function useFetchSwapRequest() {
  const { getActiveUserID: id } = useUserSettingsContext()
  return useAnswer(SHIFT_CHANGE_REQUESTS, id, () => readRequests(id), { enabled: Boolean(id), ...READ_OFTEN })
}

/** After an answer both the requests and the shifts may have changed. */
const useStep = <Variables>(name: string, mutationFn: (variables: Variables) => Promise<unknown>) =>
  useChange(name, { mutationFn, makesOld: [SHIFT_CHANGE_REQUESTS, SHIFT_MANAGERS] })

const pathOf = (id: number, step: string) => `${SHIFT_CHANGE_REQUESTS}/${id}/${step}`

type Acceptance = {
  id: number
  /** Who takes the shift. */
  assigned_user_id?: number
  /** In a swap, the shift that this colleague gives in return. */
  swappable_shift_manager_id?: number
}

export const useAcceptShiftRequest = () =>
  useStep('accept earlier shift', ({ id, ...acceptance }: Acceptance) =>
    change('put', pathOf(id, 'accept'), acceptance),
  )

export const useDeclineShiftRequest = () =>
  useStep('decline earlier shift', ({ id, ...answer }: { id: number; status_id?: number }) =>
    change('put', pathOf(id, 'decline'), answer),
  )

/** Offers a shift of the user's own in return. */
export const useOfferShift = () =>
  useStep('offer earlier shift', async ({ id, ...acceptance }: Required<Acceptance>) => {
    const { swappable_shift_manager_id } = acceptance
    await change('put', pathOf(id, 'accept'), acceptance)
    await change('post', pathOf(id, 'offer'), { swappable_shift_manager_id })
  })

/** The last word on a request: approved (2) or declined (3). */
export const useReviewShiftRequest = () =>
  useStep('review earlier shift', ({ id, status_id }: { id: number; status_id: number }) =>
    change('put', pathOf(id, 'approval'), { status_id }),
  )
