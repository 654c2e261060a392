// Makes the reading hooks of a resource: one record, an endlessly scrolled list, a single page, a value kept here.
// What the server refuses is a failure and never reads as nothing: the last good data stays, and `error` says why.
import {
  InfiniteQueryObserver,
  keepPreviousData,
  QueryObserver,
  useInfiniteQuery,
  useQueries,
  useQuery,
  useQueryClient,
  type InfiniteData,
  type QueryClient,
  type RefetchOptions,
  type UseInfiniteQueryOptions,
  type UseQueryOptions,
  type UseQueryResult,
} from '@tanstack/react-query'
import { use } from 'react'
import * as queryTypes from '../constants/queryTypes'
import { needed, send } from './answers'
import { type ApiResponse } from './gateway'
import { InSight } from './inSight'
import { member, mergePages, nextPage, readList } from './pages'
import { getParams, PAGE_SIZE, stringifyParams, type ParamOptions } from './params'
import { MINUTE } from './queryClient'
import { useUserSettingsContext } from './userSettings'

type Id = number | string | null | undefined

/** What a request depends on, in its key; the `queryParams`, unless given. */
type Key = { extraKey?: unknown; queryParams?: ParamOptions }

export type ItemOptions = Key & {
  id?: Id
  /** Sends the parameters although there is no id. */
  fetchWithQuery?: boolean
  /** The member of the answer's `data` that holds the record. */
  dataKey?: string
  /** A member without which `data` is of no use, where that is handed on whole. */
  needs?: string
}

export type ListOptions = Key & {
  /** The member of `data` that holds the records; of several, "," between, the first that the first page has. */
  listKey?: string
  /** Keeps each record also as an item of its own, whose id is this field of it. */
  saveBy?: string
  variables?: unknown
}

type InfiniteOptions = ListOptions & {
  /** False leaves the pages as they came: there is no `list` then. */
  formatData?: boolean
}

export type PagedList<Item> = InfiniteData<ApiResponse> & {
  list: Item[]
  queryKey: readonly unknown[]
}

type Page = ApiResponse
type Hooked<Options> = Omit<Options, 'queryKey' | 'queryFn' | 'enabled'> & { enabled?: boolean }
export type ItemQueryOptions<Item> = Hooked<UseQueryOptions<Item | null, unknown>>
export type ListQueryOptions<Item> = Partial<
  Hooked<UseInfiniteQueryOptions<Page, unknown, PagedList<Item>, readonly unknown[], number>>
>

type Reader = { client: QueryClient; role: number }

async function readPage(path: string, options: ListOptions, page: number, { client, role }: Reader, limit?: number) {
  const { queryParams, saveBy, listKey } = options
  const params = await getParams(limit ? { ...queryParams, limit } : queryParams)
  const answer = await send({ url: `${path}?${stringifyParams({ ...params, page })}` })
  if (saveBy) {
    mergePages([answer], listKey).forEach((record) =>
      client.setQueryData(itemKey(path, { ...options, id: member(record, saveBy) as Id }, role), record),
    )
  }
  return answer
}

async function readItem<Item>(path: string, options: ItemOptions) {
  const { id, fetchWithQuery, queryParams, dataKey, needs } = options
  const query = stringifyParams(await getParams({ ...queryParams, itemOnly: true }))
  const address = id ? `${path}/${id}?${query}` : fetchWithQuery ? `${path}?${query}` : path
  const { data } = await send({ url: address })
  if (needs) needed(member(data, needs))
  const record = dataKey ? member(data, dataKey) : data
  // What has an id exists. Of a user's open time sheet or a policy there may be none.
  return (id || !dataKey ? needed(record) : (record ?? null)) as Item | null
}

// The hooks stand by themselves, since the Compiler remembers nothing inside an object: lists would be merged anew on
// each drawing. Keys: [path, id, "item", extraKey, role] and [[path, "list-infinite", extraKey], variables, role], for
// the role decides what the server shows. Whatever else a request depends on belongs into `extraKey` or `variables`.

/** For what must be of now: it is read again whenever a screen that shows it opens or comes back into sight, old or not. */
export const READ_OFTEN = { staleTime: 0, refetchOnMount: 'always' } as const

const keyOf = ({ extraKey, queryParams }: Key) => extraKey ?? queryParams ?? null

const itemKey = (path: string, options: Key & { id?: Id }, role: number) => [
  path,
  options.id ?? null,
  queryTypes.CONST_ITEM,
  keyOf(options),
  role,
]

/** For the `enabled` of a query. What has grown old, or a change made stale, is read again when its screen is next seen. */
export function useEnabled({ enabled = true }: { enabled?: boolean } = {}) {
  const isInSight = use(InSight)
  return isInSight && enabled
}

type RecordOptions<Data, Failure> = Omit<UseQueryOptions<Data, Failure>, 'enabled'> & { enabled?: boolean }

/**
 * A `useQuery` for what may be saved as a whole. `readAnew` answers what the server says of it now; `refetch` would answer
 * for whatever the page shows by then, which may be the next record.
 */
export function useRecord<Data, Failure = unknown>(given: RecordOptions<Data, Failure>) {
  const client = useQueryClient()
  const options = { ...given, enabled: useEnabled(given) }
  const readAnew = async (how?: RefetchOptions) =>
    (await new QueryObserver(client, options).refetch({ ...how, throwOnError: true })).data
  return { ...useQuery(options), readAnew }
}

/** One record, null when there is none. */
export function useItem<Item>(path: string, options: ItemOptions = {}, queryOptions: ItemQueryOptions<Item> = {}) {
  const { getActiveRole } = useUserSettingsContext()
  return useRecord<Item | null>({
    ...queryOptions,
    queryKey: itemKey(path, options, getActiveRole),
    queryFn: () => readItem<Item>(path, options),
  })
}

/** For whom a list was read: for which role, and of which department. */
function ownerOf(queryKey: readonly unknown[] = []) {
  const [[, , inputs] = [], , role] = queryKey as [unknown[]?, unknown?, number?]
  return `${role} ${(inputs as ParamOptions | null | undefined)?.filter?.department_id}`
}

/** An endlessly scrolled list. `keepPreviousData` keeps what was found before, but nobody else's rows. */
export function useInfinite<Item>(
  path: string,
  options: InfiniteOptions = {},
  queryOptions: ListQueryOptions<Item> = {},
) {
  const client = useQueryClient()
  const { getActiveRole: role } = useUserSettingsContext()
  const { variables = null, listKey, formatData = true } = options
  const enabled = useEnabled(queryOptions)
  const queryKey = [[path, queryTypes.CONST_LIST, keyOf(options)], variables, role]
  const list: UseInfiniteQueryOptions<Page, unknown, PagedList<Item>, readonly unknown[], number> = {
    getNextPageParam: nextPage,
    select: (data) =>
      formatData ? { ...data, list: mergePages<Item>(data.pages, listKey), queryKey } : (data as PagedList<Item>),
    ...queryOptions,
    ...(queryOptions.placeholderData === keepPreviousData && {
      placeholderData: (found, last) => (ownerOf(last?.queryKey) === ownerOf(queryKey) ? found : undefined),
    }),
    enabled,
    initialPageParam: 1,
    queryKey,
    // The next page joins the one that is there, so that one request reads all of it again.
    maxPages: 1,
    queryFn({ pageParam }) {
      const { data, dataUpdatedAt = 0 } = client.getQueryState<InfiniteData<Page, number>>(queryKey) ?? {}
      const [[list] = [], [count = 0] = []] = [data?.pages, data?.pageParams]
      const loaded = list ? { list, count, isOld: Date.now() - dataUpdatedAt > MINUTE } : null
      return readList(pageParam, loaded, {
        read: (page, limit) => readPage(path, options, page, { client, role }, limit),
        size: options.queryParams?.limit ?? PAGE_SIZE,
        listKey,
      })
    },
  }
  // As with `useRecord`.
  const readAnew = async () => (await new InfiniteQueryObserver(client, list).refetch({ throwOnError: true })).data
  return { ...useInfiniteQuery(list), readAnew }
}

/**
 * What the server finds or reckons when asked, by POST too: free talents, timeslots. `path` tells what makes it stale, as
 * with the others; `inputs` is all that the answer depends on.
 */
export function useAnswer<Answer>(
  path: string,
  inputs: unknown,
  ask: () => Promise<Answer>,
  queryOptions: Hooked<UseQueryOptions<Answer>> = {},
) {
  const { getActiveRole } = useUserSettingsContext()
  return useRecord<Answer, Error>({ ...queryOptions, queryKey: [path, inputs, getActiveRole], queryFn: ask })
}

export type AnswerOptions<Answer> = Parameters<typeof useAnswer<Answer>>[3]

type PageQueryOptions<Data> = Hooked<UseQueryOptions<ApiResponse<Data>>>

const pageQuery = <Data>(role: number, path: string, options: ListOptions) => ({
  queryKey: [path, queryTypes.CONST_LIST_PAGINATED, keyOf(options), role],
  queryFn: ({ client }: { client: QueryClient }) =>
    readPage(path, options, 1, { client, role }) as Promise<ApiResponse<Data>>,
})

/** The first page alone, as it came. */
export function usePaginated<Data = unknown>(
  path: string,
  options: ListOptions = {},
  queryOptions: PageQueryOptions<Data> = {},
) {
  const { getActiveRole } = useUserSettingsContext()
  const enabled = useEnabled(queryOptions)
  return useQuery<ApiResponse<Data>>({ ...queryOptions, enabled, ...pageQuery<Data>(getActiveRole, path, options) })
}

/**
 * The first pages of any number of lists, in their order. Their `data` stands by itself too: what is made of it alone stays
 * while it is read again.
 */
export function usePages<Data = unknown>(
  path: string,
  lists: ListOptions[],
  queryOptions: PageQueryOptions<Data> = {},
) {
  const { getActiveRole } = useUserSettingsContext()
  const enabled = useEnabled(queryOptions)
  const queries = lists.map((options) => ({
    ...queryOptions,
    enabled,
    ...pageQuery<Data>(getActiveRole, path, options),
  }))
  return useQueries({ queries, combine: asTheyAre })
}

/** Each part of the answer is the same one as long as nothing in it has changed. */
const asTheyAre = <Data>(results: UseQueryResult<ApiResponse<Data>>[]) => ({
  data: results.map(({ data }) => data?.data),
  lists: results.map(({ data, isLoading, isFetching, error, refetch }) => ({
    data: data?.data,
    isLoading,
    isFetching,
    error,
    refetch,
  })),
})

/** The same hooks bound to one path, and a value that is kept under its name. */
export function generateQueries(path: string) {
  return {
    serviceName: path,
    constants: { ...queryTypes },

    useItem: <Item>(options?: ItemOptions, queryOptions?: ItemQueryOptions<Item>) =>
      useItem<Item>(path, options, queryOptions),

    useInfinite: <Item>(options?: InfiniteOptions, queryOptions?: ListQueryOptions<Item>) =>
      useInfinite<Item>(path, options, queryOptions),

    usePaginated: <Data = unknown>(options?: ListOptions, queryOptions?: PageQueryOptions<Data>) =>
      usePaginated<Data>(path, options, queryOptions),

    /** A value that lives in the cache alone. */
    useStore<Value>({ name = path }: { name?: string } = {}) {
      const client = useQueryClient()
      const queryKey = [name]
      return {
        set: (value: Value) => client.setQueryData(queryKey, value),
        useGet: () =>
          useQuery<Value | null>({
            queryKey,
            queryFn: () => client.getQueryData<Value>(queryKey) ?? null,
            staleTime: 0,
            gcTime: 0,
          }),
      }
    },
  }
}
