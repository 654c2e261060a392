// The talent's own shifts.
import type { Booking } from './bookings'
import { change } from './client/answers'
import { useCurrentUser } from './client/currentUser'
import { useInfinite, type ListOptions } from './client/factory'
import { useChange } from './client/useChange'
import { SHIFT_CHANGE_REQUESTS } from './olderSwapsAndTransfers'

/** The user's bookings, as the caller filters and sorts them. */
export const useFetchShiftManagers = (options: ListOptions, { enabled }: { enabled?: boolean } = {}) =>
  useInfinite<Booking>('my-bookings', { listKey: 'bookings', variables: options.queryParams, ...options }, { enabled })

const SWAP = 1
const TRANSFER = 2

type ShiftChange = {
  shift_manager_id: number
  type: string
  /** The colleagues who are asked. */
  data: { adopter_user_id: number }[]
}

/** Asks colleagues to swap or take over a shift of the older schedule. */
export function useShiftChangeRequest() {
  const { data: user } = useCurrentUser()
  return useChange('ask for change of earlier shift', {
    makesRecord: () => true,
    mutationFn: ({ shift_manager_id, type, data }: ShiftChange) =>
      change('post', SHIFT_CHANGE_REQUESTS, {
        shift_manager_id,
        request_type: type === 'swap' ? SWAP : TRANSFER,
        shift_change_request_users: data,
        requester_user_id: user?.id,
      }),
    makesOld: [SHIFT_CHANGE_REQUESTS],
  })
}
