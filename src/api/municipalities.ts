// The organisation's top: municipalities own companies, companies own departments.
import { useInfinite, type ListQueryOptions } from './client/factory'
import type { QueryParams } from './client/params'

/** Whether a level follows the settings of the one above it. */
export type ParentSettings = {
  shift_setting: 'inherit' | 'none'
  time_sheet_settings: 'inherit' | 'none'
}

export type Municipality = ParentSettings & { id: number; name: string }

/** How the lists of the whole organisation can be varied. */
export type Variation = { filter?: QueryParams; fields?: QueryParams; sortBy?: string }

/** All of them, by name. */
export const useFetchMunicipalities = (
  { filter, fields, sortBy = 'name' }: Variation = {},
  options?: ListQueryOptions<Municipality>,
) =>
  useInfinite<Municipality>(
    'municipalities',
    { listKey: 'municipalities', queryParams: { showAll: true, sortBy, filter, fields } },
    options,
  )

/** Those that the user manages; asked for anew each time. */
export const useFetchMyMunicipalities = (options?: ListQueryOptions<Municipality>) =>
  useInfinite<Municipality>(
    'my-municipalities',
    { listKey: 'municipalities', queryParams: { showAll: true, includeUserType: false } },
    { staleTime: 0, gcTime: 0, ...options },
  )
