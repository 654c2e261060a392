// When a record of a list changes that was scrolled far down, not all of its pages are read again, but those that show
// the record, the first for what is new, and the last, since what follows it may have moved up. Once a page is old, the
// whole list is read again: others have changed records too.
import type { InfiniteData } from '@tanstack/react-query'
import type { ApiResponse } from './gateway'
import { MINUTE } from './queryClient'

type Page = ApiResponse & { readAt?: number }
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

/** The lists that are being read in part. It is decided with the first page: each page counts on its neighbours. */
const inPart = new WeakSet<Page[]>()

const isYoung = ({ readAt = 0 }: Page) => Date.now() - readAt < MINUTE

function isReadInPart(loaded: Page[], index: number) {
  if (index === 0 && loaded.length > FEW && loaded.every(isYoung)) inPart.add(loaded)
  else if (index === 0) inPart.delete(loaded)
  return inPart.has(loaded)
}

type Place = { loaded: Page[]; index: number; listKey?: string }

/** The page of that index as `read` answers it, or the loaded one where it needn't be read again. */
export async function readPatched({ loaded, index, listKey = '' }: Place, read: () => Promise<Page>): Promise<Page> {
  const old = isReadInPart(loaded, index) ? loaded[index] : undefined
  const isFirst = index === 0
  const isLast = index === loaded.length - 1
  if (old && !isFirst && !isLast && !changed.has(old)) return old
  const readAt = Date.now()
  const page = await read()
  if (!old) return { ...page, readAt }
  const { up, down } = movedRecords(page, old, listKey)
  const records = [...(isFirst ? [] : up), ...recordsOf(page, listKey), ...(isLast ? [] : down)]
  return { ...page, data: { ...(page.data as object), [listKey]: records }, readAt }
}

/**
 * The records that have moved over the edges of a page that was read again: the pages beside it may be kept, and then
 * lack them. Where these were read too, such records come twice.
 */
function movedRecords(page: Page, old: Page, listKey: string) {
  const ids = new Set(recordsOf(page, listKey).map(({ id }) => id))
  const before = recordsOf(old, listKey).filter((record) => !changed.get(old)?.includes(record))
  const first = before.findIndex(({ id }) => ids.has(id))
  const last = before.findLastIndex(({ id }) => ids.has(id))
  return first < 0 ? { up: [], down: [] } : { up: before.slice(0, first), down: before.slice(last + 1) }
}
