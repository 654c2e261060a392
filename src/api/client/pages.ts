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

function joined(loaded: Page, next: Page, listKey?: string): Page {
  const key = chosenKey([loaded], listKey)
  const records = [loaded, next].flatMap((page) => recordsOf(page, key))
  return { ...next, data: key ? { ...(next.data as object), [key]: records } : records }
}

/**
 * What is loaded, with its next page; null where others have moved records, so that the two needn't meet. The count of all
 * tells it, and at the end the length of the list; from a server that counts none, the record before that page.
 */
export async function readOn(loaded: Page, count: number, { read, size, listKey }: Reader) {
  const total = loaded.meta?.total
  const [next, before] = await Promise.all([read(count, size), total == null ? read((count - 1) * size, 1) : null])
  const list = joined(loaded, next, listKey)
  const lengthOf = (...pages: Page[]) => mergePages(pages, listKey).length
  const isWhole = before
    ? lengthOf(loaded) + lengthOf(before) > lengthOf(loaded, before)
    : !(Number(next.meta?.total) < Number(total)) && (hasMore(next) || lengthOf(list) >= Number(total))
  return isWhole ? list : null
}

/**
 * The first `count` pages in one request; one by one from a server that has a size of its own for them, refuses so many
 * records at once, or breaks down over them.
 */
export async function readAll(count: number, { read, size, listKey }: Reader) {
  if (count === 1) return read(1, size)
  const all = await read(1, count * size).catch((failure) => {
    if (!isUnprocessable(failure) && !isNoAnswer(failure)) throw failure
  })
  if (all && (mergePages([all], listKey).length === count * size || !hasMore(all))) return all
  let list = await read(1, size)
  for (let page = 2; page <= count; page += 1) list = joined(list, await read(page, size), listKey)
  return list
}
