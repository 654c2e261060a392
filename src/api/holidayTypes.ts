// The kinds of leave that a department knows.
import { change, needed, send } from './client/answers'
import { useDepartmentList } from './client/departmentList'
import { useRecord, type ItemQueryOptions, type ListQueryOptions } from './client/factory'
import { getParams, stringifyParams } from './client/params'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import { layOver, replaceRecords } from './helpers/cache'
import { rememberIds, sendList } from './helpers/newIds'

export type HolidayType = {
  id: number
  name: string
  /** Where there is one, the type is called by the text "brv_label_" + key. */
  verbiage_key: string | null
  /** "mdi-..." */
  icon_name: string
  /** What a talent may take unless a working rule says otherwise. */
  default_quota: number
  unlimited: boolean
  can_edit: boolean
  department_id: number
}

const PATH = 'holiday-types'

type TypesFilter = { talent_id?: number | null }

/** The types of the active department, or those of them that a talent can ask for. */
export const useFetchHolidayTypes = ({ talent_id }: TypesFilter = {}, options?: ListQueryOptions<HolidayType>) =>
  useDepartmentList<HolidayType>(
    { path: PATH, listKey: 'holiday_types', queryParams: { showAll: true, extraParams: { talent_id } } },
    {},
    options,
  )

export const useGetHolidayTypes = useFetchHolidayTypes

type ForService = { departmentId?: number | null; serviceId?: number | null }

/**
 * The types of any department, asked for anew each time. Here a refusal is a failure and no empty list: who edits the
 * types saves the whole list. Waits for a service unless the caller's `enabled` says otherwise.
 */
export function useFetchHolidayTypesByDID(
  { departmentId, serviceId }: ForService = {},
  options?: ItemQueryOptions<HolidayType[]>,
) {
  const { getActiveDeptID } = useUserSettingsContext()
  const department = departmentId ?? getActiveDeptID
  return useRecord<HolidayType[] | null>({
    staleTime: 0,
    gcTime: 0,
    enabled: Boolean(serviceId),
    ...options,
    queryKey: [PATH, department],
    async queryFn() {
      const all = stringifyParams(await getParams({ showAll: true, includeUserType: false }))
      const url = `departments/${department}/holiday-type?${all}`
      const { data } = await send<{ holiday_types?: HolidayType[] }>({ url })
      return data?.holiday_types ?? []
    },
  })
}

/** Without an id, or with a text in its place, the type is new. The amount may be as it was typed. */
export type HolidayTypeForm = Partial<Omit<HolidayType, 'id' | 'name' | 'default_quota'>> & {
  id: number | string | null
  name: string
  default_quota?: number | string
}

const ABOUT_TYPES = [PATH, 'holiday-allocations', 'working-rule']

type AllTypes = { agency_id?: number | null; holiday_types: HolidayTypeForm[] }
type SavedTypes = { holiday_types?: HolidayType[] }

/** The types with the id by which an endpoint knows new ones. */
const withNewId = (types: HolidayTypeForm[], id: string | null) =>
  types.map((type) => (typeof type.id === 'string' ? { ...type, id } : type))

/** Until all is read again the types are those that the server has answered, else those that were sent. */
function showTypes(department_id: number | null, sent: HolidayTypeForm[], saved: HolidayType[] | undefined) {
  if (saved) rememberIds(sent, saved)
  const types = saved ?? (sent as HolidayType[])
  replaceRecords(PATH, { filter: { department_id } }, types)
  layOver<HolidayType[]>([PATH, department_id], (known) => known && types)
}

/** Replaces all types: one that is missing is deleted. */
export function useUpdateHolidayTypes() {
  const { getActiveDeptID } = useUserSettingsContext()
  return useChange('save leave types', {
    mutationFn: ({ holiday_types, ...payload }: AllTypes) =>
      sendList(holiday_types, () =>
        change<SavedTypes>('post', PATH, { ...payload, holiday_types: withNewId(holiday_types, 'temp-id') }),
      ),
    makesOld: ABOUT_TYPES,
    show: ({ holiday_types }, { data }) => showTypes(getActiveDeptID, holiday_types, data?.holiday_types),
  })
}

/** The same for any department; answers the types with their ids. */
export const useUpdateHolidayTypesByDID = ({ department_id }: { department_id: number | null }) =>
  useChange('save leave types of department', {
    async mutationFn({ holiday_types }: Pick<AllTypes, 'holiday_types'>) {
      const { data } = await sendList(holiday_types, () =>
        change<SavedTypes>('post', `departments/${department_id}/holiday-type`, {
          holiday_types: withNewId(holiday_types, null),
        }),
      )
      // Whoever goes on to save a working rule would empty it without them.
      return holiday_types.length ? needed(data?.holiday_types) : []
    },
    makesOld: ABOUT_TYPES,
    show: ({ holiday_types }, saved) => showTypes(department_id, holiday_types, saved),
  })
