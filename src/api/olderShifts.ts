// Shifts of the older schedule.
import { useQueries } from '@tanstack/react-query'
import { change, send } from './client/answers'
import { useEnabled, useInfinite, type ListQueryOptions } from './client/factory'
import { getParams, stringifyParams } from './client/params'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import type { Service } from './services'

/**
 * `service` is null for some shifts, so check it before reading a name from it.
 */
export type ShiftManager = {
  id: number
  status_id: number
  shift_start: string
  shift_end: string
  service: Service | null
}

/**
 * Both the path of the requests and the start of the query keys. Swaps and transfers name it too
 * when they make shifts stale, so a different value in one place would leave old shifts on screen.
 */
export const SHIFT_MANAGERS = 'shift-managers'

const SHIFT_RELATIONS = [
  'location_manager',
  'location_manager_count',
  'shift_breaks',
  'shift_breaks_count',
  'shift_talents',
  'shift_talents_count',
  'shift_talents.talent',
  'service',
  'service_count',
  'time_sheets',
  'time_sheets_count',
  'manage_shift_service',
]

/** All shifts of the signed-in talent in the active department. */
export function useFetchMyShifts(options?: ListQueryOptions<ShiftManager>) {
  // Despite their names these are plain values, renamed here to the filter fields of the request.
  const { getActiveUserID: assigned_talent_id, getActiveDeptID: department_id } = useUserSettingsContext()
  return useInfinite<ShiftManager>(
    SHIFT_MANAGERS,
    {
      listKey: 'shift_managers',
      queryParams: {
        showAll: true,
        sortBy: '-created_at',
        inclusions: SHIFT_RELATIONS,
        filter: { assigned_talent_id, department_id },
      },
    },
    options,
  )
}

/** A department's shifts, day by day. */
export function useFetchShiftManagers({ department_id, dates }: { department_id?: number; dates: string[] }) {
  // Nothing is asked until the department is known; an empty date also holds back its own query.
  const enabled = useEnabled({ enabled: Boolean(department_id) })
  return useQueries({
    queries: dates.map((date) => ({
      enabled: enabled && Boolean(date),
      queryKey: [SHIFT_MANAGERS, department_id, date],
      // One request and one cache entry for each date, so days load and fail apart from one
      // another.
      queryFn: async () => {
        const params = await getParams({
          showAll: true,
          sortBy: '-created_at',
          inclusions: SHIFT_RELATIONS,
          filter: { department_id, shift_start: date },
          includeUserType: false,
        })
        const url = `${SHIFT_MANAGERS}?${stringifyParams(params)}`
        // The answer is copied with its date, since the caller gets an array of results and has to
        // tell which day each belongs to.
        return { ...(await send<{ shift_managers: ShiftManager[] }>({ url })), date }
      },
    })),
  })
}

type NewShift = {
  department_id: number
  service_id: number
  assigned_talent_id: number
  shift_start: string
  shift_end: string
}

/**
 * The new shift may fall on any day on screen, so whatever is cached under the shared key becomes
 * old.
 */
export const useShiftManagerPostReq = () =>
  useChange('add shift', {
    makesRecord: () => true,
    mutationFn: (shift: NewShift) => change('post', SHIFT_MANAGERS, shift),
    makesOld: [SHIFT_MANAGERS],
  })
