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

function joined(list: Page, next: Page, listKey?: string): Page {
  const key = chosenKey([list], listKey)
  const records = [list, next].flatMap((page) => recordsOf(page, key))
  return { ...next, data: key ? { ...(next.data as object), [key]: records } : records }
}

/**
 * Whether others have moved nothing between a list and its next page. What has come in front is counted, and has that page
 * repeat as many records; a smaller count or more repeats mean that one may be missing.
 */
function isNextOf(list: Page, next: Page, listKey?: string) {
  const lengthOf = (...pages: Page[]) => mergePages(pages, listKey).length
  const repeated = lengthOf(list) + lengthOf(next) - lengthOf(list, next)
  return repeated <= Number(next.meta?.total) - Number(list.meta?.total)
}

/** The list with that page, and with what has moved up from there onto the pages before. */
async function readOn(list: Page, page: number, { read, size, listKey }: Reader) {
  const idsOf = (records: Page) => mergePages<Listed>([records], listKey).map(({ id }) => id)
  const known = new Set(idsOf(list))
  let next = await read(page, size)
  if (isNextOf(list, next, listKey)) return joined(list, next, listKey)
  for (let before = page - 1; before > 0 && !known.has(idsOf(next)[0]); before -= 1) {
    next = joined(await read(before, size), next, listKey)
  }
  return joined(list, next, listKey)
}

/** Null from a server that has a size of its own for pages, refuses so many records at once, or breaks down over them. */
async function readAtOnce(count: number, loaded: Loaded | null, { read, size, listKey }: Reader) {
  const lengthOf = (page: Page) => mergePages([page], listKey).length
  // A few more than were asked for are the user's own new ones.
  const hasLongPages = loaded && lengthOf(loaded.list) >= (loaded.count + 1) * size
  if (hasLongPages) return null
  const list = await read(1, count * size).catch((failure) => {
    if (!isUnprocessable(failure) && !isNoAnswer(failure)) throw failure
  })
  return list && (lengthOf(list) === count * size || !hasMore(list)) ? list : null
}

/**
 * A list up to its page `count`: the next page alone, as long as nothing has moved, or all of it in one request. Where the
 * server doesn't allow that, page by page; where it counts no records, the next page is read with the one before it.
 */
export async function readList(count: number, loaded: Loaded | null, reader: Reader) {
  const { read, size, listKey } = reader
  const known = loaded?.count === count - 1 ? loaded : null
  const isCounted = known?.list.meta?.total !== undefined
  if (known && isCounted && !known.isOld) {
    const next = await read(count, size)
    if (isNextOf(known.list, next, listKey)) return joined(known.list, next, listKey)
  }
  const all = count > 1 && (isCounted || !known) && (await readAtOnce(count, loaded, reader))
  if (all) return all
  let list = known?.list ?? (await read(1, size))
  for (let page = known ? count : 2; page <= count && hasMore(list); page += 1) list = await readOn(list, page, reader)
  return list
}
