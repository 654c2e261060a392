// Shows what was changed until it has been read again, and says what is to be read again. All of it goes through the journal:
// no list is forgotten, be it out of sight, refused, or still on its way.
import { hashKey, partialMatchKey, type QueryKey } from '@tanstack/react-query'
import type { Booking } from '../bookings'
import type { ApiResponse } from '../client/gateway'
import { note, pathOf, type Paths } from '../client/journal'
import type { ParamOptions } from '../client/params'
import { queryClient } from '../client/queryClient'
import {
  CONST_ITEM,
  CONST_LIST,
  CONST_LIST_PAGINATED,
  INFINITE_LIST_ADD_ITEM,
  INFINITE_LIST_REMOVE_ITEM,
} from '../constants/queryTypes'

type Entry = { pages: ApiResponse[] }
type WithId = { id: number }
type Change = (records: WithId[]) => WithId[]

/** The lists inside a page's payload: `data.bookings`, or `data` itself. */
function inLists(data: unknown, change: Change): unknown {
  if (Array.isArray(data)) return change(data)
  if (!data || typeof data !== 'object') return data
  return Object.fromEntries(
    Object.entries(data).map(([name, value]) => [name, Array.isArray(value) ? change(value) : value]),
  )
}

const inPage = (page: ApiResponse, change: Change) => ({ ...page, data: inLists(page.data, change) })

/** All records that an answer holds: those of a list, or one by itself. */
function inRecords(data: unknown, [, kind, item]: QueryKey, change: Change): unknown {
  if (!data || typeof data !== 'object') return data
  if ('pages' in data) return { ...data, pages: (data as Entry).pages.map((page) => inPage(page, change)) }
  if (kind === CONST_LIST_PAGINATED) return inPage(data as ApiResponse, change)
  if (item !== CONST_ITEM || !('id' in data)) return data
  return change([data as WithId]).find(({ id }) => id === data.id) ?? data
}

/** What a list was asked for with. */
const optionsOf = ([first, kind, options]: QueryKey) =>
  ((Array.isArray(first) ? first[2] : kind === CONST_LIST_PAGINATED && options) || {}) as ParamOptions

/** Shows what was read under that key, or one that begins so, as it is by now. */
export const layOver = <Data>(key: QueryKey, change: (data: Data | null) => unknown) =>
  void note({ show: (data, queryKey) => (partialMatchKey(queryKey, key) ? change(data as Data | null) : data) })

/** The same for the records of a resource, in its lists and where one stands by itself. */
const layOverRecords = (path: string, changeFor: (options: ParamOptions) => Change, gone?: readonly number[]) =>
  void note({
    show: (data, key) => (pathOf(key) === path ? inRecords(data, key, changeFor(optionsOf(key))) : data),
    gone: gone && { path, ids: gone },
  })

const put = (records: WithId[], record: WithId) =>
  records.some(({ id }) => id === record.id)
    ? records.map((other) => (other.id === record.id ? { ...other, ...record } : other))
    : [record, ...records]

const without = (records: WithId[], ids: readonly number[]) => records.filter(({ id }) => !ids.includes(id))

/** Which lists ask for such records: those with these options, whatever their others are. */
type Ask = ParamOptions | ((options: ParamOptions) => boolean)

const isAskedFor = (ask: Ask, options: ParamOptions) =>
  typeof ask === 'function' ? ask(options) : partialMatchKey([options], [ask])

/**
 * Shows a record as it is by now, a new one first, in the lists that ask for such records, and in no other one. Some
 * servers answer none: then all stays as it is.
 */
export const showRecord = (path: string, record: WithId | undefined, ask: Ask) =>
  record &&
  layOverRecords(
    path,
    (options) => (records) => (isAskedFor(ask, options) ? put(records, record) : without(records, [record.id])),
  )

/** Bookings stand in many lists, and inside of other records: `changeBookings` of `shownBookings.ts` finds them all. */
type NoBookings<Item, Path> = Item extends Booking ? never : Exclude<Path, 'bookings' | `${string}-bookings`>

/** Shows what is new about these records of a resource, or about all. */
export const changeRecords = <Item extends object = object, Path extends string = string>(
  path: NoBookings<Item, Path>,
  ids: readonly number[] | 'all',
  change: (record: Item) => Partial<Item>,
) =>
  layOverRecords(
    path,
    () => (records) =>
      records.map((record) =>
        ids === 'all' || ids.includes(record.id) ? { ...record, ...change(record as unknown as Item) } : record,
      ),
  )

/** Shows these records no more. */
export const hideRecords = (path: string, ids: readonly number[]) =>
  layOverRecords(path, () => (records) => without(records, ids), ids)

/** For a list that was saved as a whole. */
export const replaceRecords = (path: string, ask: Ask, records: WithId[]) =>
  layOverRecords(path, (options) => (known) => (isAskedFor(ask, options) ? records : known))

type Edit = { key: QueryKey } & (
  { type: typeof INFINITE_LIST_ADD_ITEM; data: WithId } | { type: typeof INFINITE_LIST_REMOVE_ITEM; data: number }
)

/** Puts a record first in the paged list under exactly that key, or takes the record of that id out of it. */
export function updateCache(edit: Edit) {
  if (edit.type !== INFINITE_LIST_ADD_ITEM && edit.type !== INFINITE_LIST_REMOVE_ITEM) {
    throw new Error('Cache type not handled.')
  }
  const change: Change = (records) =>
    edit.type === INFINITE_LIST_ADD_ITEM ? put(records, edit.data) : without(records, [edit.data])
  note({ show: (data, key) => (hashKey(key) === hashKey(edit.key) ? inRecords(data, key, change) : data) })
}

/** Makes resources old: their single records, and their lists in every filter. What is on screen is read again. */
export const invalidate = (...paths: Paths) => note({ makesOld: paths }).reading

/** The records that a resource's loaded lists hold. */
export const loadedRecords = <Item extends WithId>(path: string) =>
  queryClient
    .getQueriesData<Entry>({ queryKey: [[path, CONST_LIST]] })
    .flatMap(([, list]) => list?.pages ?? [])
    .flatMap(({ data }) => Object.values(data ?? {}).flat())
    .filter(Boolean) as Item[]

export const findRecord = <Item extends WithId>(path: string, id: number) =>
  loadedRecords<Item>(path).find((record) => record.id === id)
