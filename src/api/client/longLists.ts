// When a record of a list changes that was scrolled far down, not all of its pages are read again, but those that show
// the record, the first for what is new, and the last, since what follows it may have moved up.
import type { InfiniteData } from '@tanstack/react-query'
import type { ApiResponse } from './gateway'

type Page = ApiResponse
type Listed = { id: number }

/** Lists of so few pages are read whole. */
const FEW = 3

/** The changed records of loaded pages. */
const changed = new WeakMap<Page, Listed[]>()

const recordsOf = ({ data }: Page, listKey: string) => (data as Record<string, Listed[] | undefined>)?.[listKey] ?? []

/** Notes which records of a list are no longer as its loaded pages show them. Answers whether there are any. */
export function markChanged<Item extends Listed>(
  { pages }: InfiniteData<Page>,
  listKey: string,
  isChanged: (record: Item) => boolean,
) {
  let isFound = false
  for (const page of pages) {
    const found = (recordsOf(page, listKey) as Item[]).filter(isChanged)
    if (!found.length) continue
    changed.set(page, [...(changed.get(page) ?? []), ...found])
    isFound = true
  }
  return isFound
}

/** The loaded page of that index, where it needn't be read again. */
export function keptPage(loaded: Page[], index: number) {
  const page = loaded[index]
  const isInside = index > 0 && index < loaded.length - 1
  return page && loaded.length > FEW && isInside && !changed.has(page) ? page : undefined
}

/**
 * A page that was read again, with the records that have moved over its edges: the pages beside it may be kept, and then
 * lack them. Where these were read too, such records come twice.
 */
export function withMovedRecords(page: Page, loaded: Page[], index: number, listKey = ''): Page {
  const old = loaded[index]
  if (!old || loaded.length <= FEW) return page
  const records = recordsOf(page, listKey)
  const ids = new Set(records.map(({ id }) => id))
  const before = recordsOf(old, listKey).filter((record) => !changed.get(old)?.includes(record))
  changed.delete(old)
  const first = before.findIndex(({ id }) => ids.has(id))
  if (first < 0) return page
  const last = before.findLastIndex(({ id }) => ids.has(id))
  const up = index > 0 ? before.slice(0, first) : []
  const down = index < loaded.length - 1 ? before.slice(last + 1) : []
  if (!up.length && !down.length) return page
  return { ...page, data: { ...(page.data as object), [listKey]: [...up, ...records, ...down] } }
}
