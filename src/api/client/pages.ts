// The pages of an endless list: how their records become one list, and which page comes next.
import { isNoAnswer, isUnprocessable } from './failures'
import type { ApiResponse } from './gateway'

type Page = ApiResponse
type Listed = { id?: unknown }

/** The member of `data` that holds a list's records; none where `data` itself is the list. */
function chosenKey([first]: Page[], listKey = '') {
  const keys = listKey.split(',').map((key) => key.trim())
  return keys.length > 1 ? keys.find((key) => member(first?.data, key)) : keys[0]
}

export const member = (data: unknown, key: string | undefined) =>
  key && data && typeof data === 'object' ? (data as Record<string, unknown>)[key] : undefined

function recordsOf({ data }: Page, key: string | undefined) {
  const records = member(data, key)
  return (Array.isArray(records) ? records : Array.isArray(data) ? data : []) as Listed[]
}

/** The records of all loaded pages, in their order. */
export function mergePages<Item>(pages: Page[], listKey?: string) {
  const key = chosenKey(pages, listKey)
  return withoutRepeats(pages.flatMap((page) => recordsOf(page, key))) as Item[]
}

/** When a record has come in front meanwhile, the next page begins with the last row of the one before. */
function withoutRepeats(records: Listed[]) {
  const ids = new Set<unknown>()
  return records.filter(({ id }) => id === undefined || (!ids.has(id) && ids.add(id)))
}

/** Some servers write the numbers as texts. */
const hasMore = ({ meta }: Page) => Number(meta?.current_page) < Number(meta?.last_page)

/** A list is kept as one page that grows, of `count` by now. */
export const nextPage = (list: Page, _pages: Page[], count: number) => (hasMore(list) ? count + 1 : undefined)

type Reader = {
  /** Page `page` of the pages with so many records. */
  read: (page: number, size: number) => Promise<Page>
  size: number
  listKey?: string
}

/** The first `count` pages, joined. */
type Loaded = { list: Page; count: number; isOld: boolean }

function joined(loaded: Page, next: Page, listKey?: string): Page {
  const key = chosenKey([loaded], listKey)
  const records = [loaded, next].flatMap((page) => recordsOf(page, key))
  return { ...next, data: key ? { ...(next.data as object), [key]: records } : records }
}

/**
 * What is loaded, with its next page; null where others have moved records, so that one may be missing between the two.
 * The count of all records tells it: whatever comes in front is counted, and has the next page repeat as many. A server that
 * counts none, or a list that has stood there for long, is asked for the page before, too, which must end as it did.
 */
async function readOn({ list: loaded, count, isOld }: Loaded, { read, size, listKey }: Reader) {
  const isCounted = loaded.meta?.total !== undefined && !isOld
  const [next, before] = await Promise.all([read(count + 1, size), isCounted ? null : read(count, size)])
  const list = joined(loaded, next, listKey)
  const rowsOf = (page: Page) => mergePages<Listed>([page], listKey)
  if (before) return rowsOf(before).at(-1)?.id === rowsOf(loaded).at(-1)?.id ? list : null
  const repeated = rowsOf(loaded).length + rowsOf(next).length - rowsOf(list).length
  return repeated <= Number(next.meta?.total) - Number(loaded.meta?.total) ? list : null
}

/** Null from a server that has a size of its own for pages, refuses so many records at once, or breaks down over them. */
async function readAtOnce(count: number, loaded: Loaded | null, { read, size, listKey }: Reader) {
  const lengthOf = (page: Page) => mergePages([page], listKey).length
  if (loaded && lengthOf(loaded.list) >= (loaded.count + 1) * size) return null
  const list = await read(1, count * size).catch((failure) => {
    if (!isUnprocessable(failure) && !isNoAnswer(failure)) throw failure
  })
  return list && (lengthOf(list) === count * size || !hasMore(list)) ? list : null
}

/** A list up to that page: the next page alone, or all of it in one request, where the server allows it. */
export async function readList(count: number, loaded: Loaded | null, reader: Reader) {
  const { read, size, listKey } = reader
  const isNext = loaded?.count === count - 1
  const whole = (isNext && (await readOn(loaded, reader))) || (count > 1 && (await readAtOnce(count, loaded, reader)))
  if (whole) return whole
  let list = await read(1, size)
  for (let page = 2; page <= count && hasMore(list); page += 1) list = joined(list, await read(page, size), listKey)
  return list
}
