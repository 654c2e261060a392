// Pools that a department has put together itself; the booking form offers them beside the built-in ones.
import { useMutation } from '@tanstack/react-query'
import { refusedBy, send } from './client/answers'
import { useAnswer, type AnswerOptions } from './client/factory'
import { getParams, stringifyParams, type ParamOptions } from './client/params'
import { useUserSettingsContext } from './client/userSettings'

export type CustomResourcePool = {
  id: number
  name: string
  /** 1 talents, 2 suppliers, 3 recipients, 4 marketplace. */
  pool_type_id: 1 | 2 | 3 | 4
  pool_data: { talents?: number[]; suppliers?: number[] }
}

async function readPools(departmentId: number | null, params: ParamOptions) {
  const query = stringifyParams(await getParams(params))
  const url = `departments/${departmentId}/custom-resource-pools?${query}`
  const { data } = await send<{ custom_resource_pools: CustomResourcePool[] }>({ url }, refusedBy.status)
  return data.custom_resource_pools
}

/** Reads the active department's pools at the moment of the call: `{ filter: { service_id, is_marketplace } }`. */
export function useFetchCustomPools() {
  const { getActiveDeptID } = useUserSettingsContext()
  return useMutation({ mutationFn: (params: ParamOptions) => readPools(getActiveDeptID, params) })
}

/** The same for a list on screen. */
export function useFetchCustomPoolsQuery(params: ParamOptions, options?: AnswerOptions<CustomResourcePool[]>) {
  const { getActiveDeptID: id } = useUserSettingsContext()
  return useAnswer('custom-resource-pools', [params, id], () => readPools(id, params), options)
}
