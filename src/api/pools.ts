// Pools that a department has put together itself; the booking form offers them beside the built-in ones.
import { useMutation } from '@tanstack/react-query'
import { refusedBy, send } from './client/answers'
import { useAnswer, type AnswerOptions } from './client/factory'
import { getParams, stringifyParams, type ParamOptions } from './client/params'
import { useChange } from './client/useChange'
import { useUserSettingsContext } from './client/userSettings'

export type CustomResourcePool = {
  id: number
  name: string
  /** 1 talents, 2 suppliers, 3 recipients, 4 marketplace. */
  pool_type_id: 1 | 2 | 3 | 4
  pool_data: { talents?: number[]; suppliers?: number[] }
}

const POOLS = 'custom-resource-pools'

async function readPools(departmentId: number | null, params: ParamOptions) {
  const query = stringifyParams(await getParams(params))
  const url = `departments/${departmentId}/${POOLS}?${query}`
  const { data } = await send<{ custom_resource_pools?: CustomResourcePool[] }>({ url }, refusedBy.status)
  return data?.custom_resource_pools ?? []
}

/** Reads the active department's pools at the moment of the call: `{ filter: { service_id, is_marketplace } }`. */
export function useFetchCustomPools() {
  const { getActiveDeptID } = useUserSettingsContext()
  return useMutation({ mutationFn: (params: ParamOptions) => readPools(getActiveDeptID, params) })
}

/** The same for a list on screen. */
export function useFetchCustomPoolsQuery(params: ParamOptions, options?: AnswerOptions<CustomResourcePool[]>) {
  const { getActiveDeptID: id } = useUserSettingsContext()
  return useAnswer(POOLS, [params, id], () => readPools(id, params), options)
}

/** Sends something about one of the active department's pools; answers the pool as it is then. */
function usePool<Variables extends object>(method: 'get' | 'post' | 'put' | 'delete') {
  const { getActiveDeptID } = useUserSettingsContext()
  return useChange(`${method} pool`, {
    async mutationFn({ id, ...fields }: Variables & { id?: number }) {
      const url = `departments/${getActiveDeptID}/${POOLS}${id ? `/${id}` : ''}`
      const payload = method === 'post' || method === 'put' ? fields : undefined
      const answer = await send<{ custom_resource_pools?: CustomResourcePool }>(
        { method, url, payload },
        refusedBy.status,
      )
      return answer.data?.custom_resource_pools
    },
    makesOld: method === 'get' ? [] : [POOLS],
  })
}

export type NewCustomPool = Omit<CustomResourcePool, 'id'> & { service_id: number; is_marketplace: 0 | 1 }
type OnePool = { id: number }

export const useShowCustomPools = () => usePool<OnePool>('get')
export const usePostCustomPools = () => usePool<NewCustomPool>('post')
/** Fields that are left out stay as they are. */
export const usePutCustomPools = () => usePool<OnePool & Partial<NewCustomPool>>('put')
export const useDeleteCustomPools = () => usePool<OnePool>('delete')
