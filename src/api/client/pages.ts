// The pages of an endless list: how their records become one list, and which page comes next.
import type { ApiResponse } from './gateway'
import { PAGE_SIZE } from './params'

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
export function nextPage({ meta }: Page) {
  const page = Number(meta?.current_page)
  return page < Number(meta?.last_page) ? page + 1 : undefined
}

type NextOf = { loaded: Page[]; listKey?: string; limit?: number }

/**
 * Reads the page after the loaded ones. Where others have taken records out meanwhile, or given them another place, what
 * follows has moved up onto pages that were read already: it is put before the new page. Whether anything has moved, the
 * one record tells that now stands before that page.
 */
export async function readNext(
  { loaded, listKey, limit = PAGE_SIZE }: NextOf,
  read: (page: number, limit: number) => Promise<Page>,
): Promise<Page> {
  const count = loaded.length
  const key = chosenKey(loaded, listKey)
  const ids = new Set(loaded.flatMap((page) => recordsOf(page, key)).map(({ id }) => id))
  if (!ids.size) return read(count + 1, limit)

  const isKnown = (record: Listed | undefined) => ids.has(record?.id)
  const [next, before] = await Promise.all([read(count + 1, limit), read(count * limit, 1)])
  let [first] = recordsOf(before, key)
  let missed: Listed[] = []
  for (let page = count; page > 0 && !isKnown(first); page -= 1) {
    const records = recordsOf(await read(page, limit), key)
    first = records[0]
    missed = [...records.filter((record) => !isKnown(record)), ...missed]
  }
  if (!missed.length) return next
  const records = [...missed, ...recordsOf(next, key)]
  return { ...next, data: key ? { ...(next.data as object), [key]: records } : records }
}
