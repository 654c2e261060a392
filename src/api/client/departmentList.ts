import { useInfinite, type ListOptions, type ListQueryOptions } from './factory'
import type { ParamOptions, QueryParams } from './params'
import { useUserSettingsContext } from './userSettings'

/** What a caller may say about a department's list. */
export type DepartmentListOptions = {
  /** A `department_id` replaces the active department's. */
  filter?: QueryParams
  /** Laid over the hook's own parameters. */
  queryParams?: ParamOptions
}

type Resource = Pick<ListOptions, 'saveBy'> & { path: string; listKey: string; queryParams: ParamOptions }

/** A list of the active department, narrowed and varied by the caller. */
export function useDepartmentList<Item>(
  resource: Resource,
  { filter, queryParams }: DepartmentListOptions,
  options?: ListQueryOptions<Item>,
) {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  const { path, queryParams: own, ...list } = resource
  const params = { ...own, filter: { department_id, ...filter }, ...queryParams }
  return useInfinite<Item>(path, { ...list, queryParams: params }, options)
}
