// Patches what the cache holds, where asking the server again would be too much.
import type { InfiniteData, QueryFilters } from '@tanstack/react-query'
import type { ApiResponse } from '../client/gateway'
import type { ParamOptions } from '../client/params'
import { queryClient } from '../client/queryClient'
import { CONST_ITEM, CONST_LIST, INFINITE_LIST_ADD_ITEM, INFINITE_LIST_REMOVE_ITEM } from '../constants/queryTypes'

type Entry = { pages: ApiResponse[] }
type WithId = { id: number }

/** The lists inside a page's payload: `data.bookings`, or `data` itself. */
function mapLists(data: unknown, change: (records: WithId[]) => WithId[]): unknown {
  if (Array.isArray(data)) return change(data)
  if (!data || typeof data !== 'object') return data
  return Object.fromEntries(
    Object.entries(data).map(([name, value]) => [name, Array.isArray(value) ? change(value) : value]),
  )
}

const onPages = (change: (page: ApiResponse, index: number) => ApiResponse) => (entry: Entry | undefined) =>
  entry && { ...entry, pages: entry.pages.map(change) }

/** What is being fetched began with the pages as they were, and ends by putting them back: then it is changed again. */
function changeEntry(queryKey: readonly unknown[], change: ReturnType<typeof onPages>) {
  const apply = () => queryClient.setQueryData<Entry>(queryKey, change)
  queryClient
    .getQueryCache()
    .find({ queryKey })
    ?.promise?.then(apply, () => {})
  return apply()
}

type Edit = { key: readonly unknown[] } & (
  { type: typeof INFINITE_LIST_ADD_ITEM; data: WithId } | { type: typeof INFINITE_LIST_REMOVE_ITEM; data: number }
)

/** Puts a record first in the paged list under exactly that key, or takes the record of that id out of it. */
export function updateCache({ key, type, data }: Edit) {
  if (type === INFINITE_LIST_ADD_ITEM) {
    const put = (records: WithId[]) => (records.some(({ id }) => id === data.id) ? records : [data, ...records])
    return changeEntry(
      key,
      onPages((page, index) => (index === 0 ? { ...page, data: mapLists(page.data, put) } : page)),
    )
  }
  if (type === INFINITE_LIST_REMOVE_ITEM) {
    const remove = onPages((page) => ({
      ...page,
      data: mapLists(page.data, (records) => records.filter(({ id }) => id !== data)),
    }))
    return changeEntry(key, remove)
  }
  throw new Error('Cache type not handled.')
}

/** The loaded lists of a resource: all, or those that were asked for with these parameters, whatever the others are. */
const listsOf = (path: string, ...queryParams: ParamOptions[]) =>
  queryClient.getQueryCache().findAll({ queryKey: [[path, CONST_LIST, ...queryParams]] })

/** Puts a new record first in the lists to which it belongs. Without one, as some servers answer, they stay as they are. */
export const addRecord = (path: string, queryParams: ParamOptions, data: WithId | undefined) =>
  data &&
  listsOf(path, queryParams).forEach(({ queryKey: key }) => updateCache({ key, type: INFINITE_LIST_ADD_ITEM, data }))

/** For a list that was saved as a whole. */
export const replaceRecords = (path: string, queryParams: ParamOptions, records: WithId[]) =>
  listsOf(path, queryParams).forEach(({ queryKey }) =>
    changeEntry(
      queryKey,
      onPages((page, index) => ({ ...page, data: mapLists(page.data, () => (index === 0 ? records : [])) })),
    ),
  )

/** Takes a record out of all loaded lists of a resource at once: to read long ones again takes a while. */
export const removeRecord = (path: string, id: number) =>
  listsOf(path).forEach(({ queryKey: key }) => updateCache({ key, type: INFINITE_LIST_REMOVE_ITEM, data: id }))

/**
 * Reads anew what is on screen, the rest when it is next seen. What is being read for the first time, or for a page out of
 * sight, goes on all the same: it may have begun before the change, and would pass for what is. So it is old once it is there.
 */
function makeOld(filters: QueryFilters) {
  const early = queryClient
    .getQueryCache()
    .findAll({ ...filters, fetchStatus: 'fetching' })
    .filter((query) => query.state.data === undefined || !query.isActive())
  const again = early.map((query) => {
    const isWaitedFor = query.isActive()
    const readAgain = () => queryClient.invalidateQueries({ queryKey: query.queryKey, exact: true })
    const reading = query.promise?.then(readAgain, () => {})
    return isWaitedFor && reading
  })
  return Promise.all([queryClient.invalidateQueries(filters), ...again])
}

/** Makes a resource stale: its single records, and its lists in every filter. What is on screen is read again. */
export const invalidate = (...paths: string[]) =>
  Promise.all(paths.flatMap((path) => [makeOld({ queryKey: [path] }), makeOld({ queryKey: [[path, CONST_LIST]] })]))

/**
 * For `useChange`: what a change is about is read again, however it ends. Where it was refused somebody else may have been
 * faster, and without an answer it may have been made all the same. What the user may go on from before all is read, `show`
 * lays over the lists.
 */
export const makesStale = <Payload, Answer = unknown>(
  readAgain: () => unknown,
  show?: (payload: Payload, answer: Answer) => void,
) => ({
  onSuccess(answer: Answer, payload: Payload) {
    show?.(payload, answer)
    return readAgain()
  },
  onError: () => void readAgain(),
})

const pathOf = ([first]: readonly unknown[]) => String(Array.isArray(first) ? first[0] : first)

/** `invalidate` for every path in which the pattern is found. */
export const invalidateMatching = (pattern: RegExp) =>
  makeOld({ predicate: ({ queryKey }) => pattern.test(pathOf(queryKey)) })

/** Forgets all but the first page: a list that the user refreshes from its top is read anew as they scroll. */
export const startOver = (queryKey: readonly unknown[]) =>
  queryClient.setQueryData<InfiniteData<ApiResponse>>(
    queryKey,
    (list) => list && { pages: list.pages.slice(0, 1), pageParams: list.pageParams.slice(0, 1) },
  )

/** A record that one of a resource's loaded lists holds. */
export function findRecord<Item extends WithId>(path: string, id: number) {
  for (const [, list] of queryClient.getQueriesData<Entry>({ queryKey: [[path, CONST_LIST]] })) {
    for (const { data } of list?.pages ?? []) {
      const found = Object.values(data ?? {})
        .flat()
        .find((record) => (record as WithId | null)?.id === id)
      if (found) return found as Item
    }
  }
}

/** Lays new values over a resource's records, in all loaded lists and where one is shown by itself. */
export function changeRecords(path: string, change: (record: WithId) => WithId) {
  const changePages = onPages((page) => ({ ...page, data: mapLists(page.data, (records) => records.map(change)) }))
  listsOf(path).forEach(({ queryKey }) => changeEntry(queryKey, changePages))
  const isRecord = ({ queryKey }: { queryKey: readonly unknown[] }) => queryKey[2] === CONST_ITEM
  queryClient.setQueriesData<WithId | null>(
    { queryKey: [path], predicate: isRecord },
    (record) => record && (record.id ? change(record) : record),
  )
}

/**
 * Shows a record as it is by now, a new one first, in those of a resource's loaded lists that ask for such records, and in
 * no other one.
 */
export function placeRecord(path: string, record: WithId, isAskedFor: (asked: ParamOptions) => boolean) {
  const isSame = ({ id }: WithId) => id === record.id
  listsOf(path).forEach(({ queryKey }) => {
    const [, , asked] = queryKey[0] as [string, string, ParamOptions | null]
    const place = (records: WithId[], isFirst: boolean) => {
      if (!isAskedFor(asked ?? {})) return records.filter((other) => !isSame(other))
      if (records.some(isSame)) return records.map((other) => (isSame(other) ? { ...other, ...record } : other))
      return isFirst ? [record, ...records] : records
    }
    changeEntry(
      queryKey,
      onPages((page, index) => ({ ...page, data: mapLists(page.data, (records) => place(records, index === 0)) })),
    )
  })
}
