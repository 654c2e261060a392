// The pages of an endless list: how their records become one list, and which page comes next.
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
 * What is loaded, with its next page. Where others have taken records out meanwhile the two needn't meet: null then. The
 * count of all records tells it; from a server that sends none, the record before that page.
 */
export async function readOn(loaded: Page, count: number, { read, size, listKey }: Reader) {
  const total = loaded.meta?.total
  const key = chosenKey([loaded], listKey)
  const records = recordsOf(loaded, key)
  const [next, before] = await Promise.all([read(count, size), total == null ? read((count - 1) * size, 1) : null])
  const isMoved = before
    ? !recordsOf(before, key).some(({ id }) => records.some((record) => record.id === id))
    : Number(next.meta?.total) < Number(total)
  return isMoved ? null : joined(loaded, next, listKey)
}

/** The first `count` pages in one request; from a server that has a size of its own for them, one by one. */
export async function readAll(count: number, { read, size, listKey }: Reader) {
  const all = await read(1, count * size)
  const { length } = recordsOf(all, chosenKey([all], listKey))
  if (count === 1 || length === count * size || !hasMore(all)) return all
  let list = await read(1, size)
  for (let page = 2; page <= count; page += 1) list = joined(list, await read(page, size), listKey)
  return list
}
