/*
 * Describes companies and reads them through `useInfinite`, each list under a path of its own but
 * from the same `companies` key of the answer. The lists ask for all records at once and differ in
 * filter, order and inclusions. A caller's `options` are handed on and win over defaults set here.
 */
import { useInfinite, type ListQueryOptions } from './client/factory'
import type { ParamOptions } from './client/params'
import type { Department } from './departments'
import type { Municipality, ParentSettings, Variation } from './municipalities'

export { useFetchBehalfSectors as useFetchBehalfCompanies } from './sectors'

/**
 * Lies flat in the record that has it: `address` is a string beside `post_code`, not an object
 * around it.
 */
export type Address = {
  address: string
  address_2: string
  post_code: string
  town_name: string
  /** Further directions. */
  additional_info: string
}

export type Company = Address &
  ParentSettings & {
    id: number
    name: string
    municipality_id: number
    /**
     * This and `departments` are optional, since the lists ask for different inclusions: the
     * recipient pool for departments, the user's own companies for the municipality. Check before
     * reading; `municipality_id` is there either way.
     */
    municipality?: Municipality
    departments?: Department[]
  }

/** All of them, by name. */
export const useFetchCompanies = (
  { filter, fields, sortBy = 'name', include }: Variation & { include?: string[] } = {},
  options?: ListQueryOptions<Company>,
) =>
  useInfinite<Company>(
    'companies',
    { listKey: 'companies', queryParams: { showAll: true, sortBy, filter, fields, inclusions: include } },
    options,
  )

type MyCompanies = { municipality_id?: number | number[] }

/** What the user manages, with everything below it; asked for anew each time. */
export const useFetchMyCompanies = ({ municipality_id }: MyCompanies = {}, options?: ListQueryOptions<Company>) =>
  useInfinite<Company>(
    'my-companies',
    {
      listKey: 'companies',
      queryParams: {
        showAll: true,
        filter: { municipality_id },
        inclusions: ['municipality'],
        includeUserType: false,
      },
    },
    { staleTime: 0, gcTime: 0, ...options },
  )

/** The companies, with their departments, whose talents a booking can be sent to. */
export const useFetchRecipientPool = (
  { queryParams }: { queryParams?: ParamOptions } = {},
  options?: ListQueryOptions<Company>,
) =>
  useInfinite<Company>(
    'recipient-pool-companies',
    {
      listKey: 'companies',
      queryParams: { showAll: true, sortBy: '-created_at', inclusions: ['departments'], ...queryParams },
    },
    options,
  )
