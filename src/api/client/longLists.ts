// When a record of a list changes that was scrolled far down, not all of its pages are read again, but those that show
// the record, the first for what is new, and the last, since what follows it may have moved up. Once a page is old, the
// whole list is read again: others have changed records too.
import type { ApiResponse } from './gateway'
import { MINUTE } from './queryClient'

type Page = ApiResponse & { readAt?: number }
type Listed = { id: number }

/** Lists of so few pages are read whole. */
const FEW = 3

const recordsOf = ({ data }: Page, listKey: string) => (data as Record<string, Listed[] | undefined>)?.[listKey] ?? []

/** The lists that are being read in part, with the rows that may be others now. Each page counts on its neighbours. */
const inPart = new WeakMap<Page[], Set<Listed>>()

const isYoung = ({ readAt = 0 }: Page) => Date.now() - readAt < MINUTE

type Place = {
  loaded: Page[]
  index: number
  listKey?: string
  /** Those of the loaded rows that may be others now. */
  touched: (rows: Listed[]) => Listed[]
}

/** Nothing where the list is read whole. It is decided with the first page. */
function touchedIn({ loaded, index, listKey = '', touched }: Place) {
  if (index === 0 && loaded.length > FEW && loaded.every(isYoung)) {
    inPart.set(loaded, new Set(touched(loaded.flatMap((page) => recordsOf(page, listKey)))))
  } else if (index === 0) inPart.delete(loaded)
  return inPart.get(loaded)
}

/** The page of that index as `read` answers it, or the loaded one where it needn't be read again. */
export async function readPatched(place: Place, read: () => Promise<Page>): Promise<Page> {
  const { loaded, index, listKey = '' } = place
  const touched = touchedIn(place)
  const old = touched && loaded[index]
  const isFirst = index === 0
  const isLast = index === loaded.length - 1
  if (old && !isFirst && !isLast && !recordsOf(old, listKey).some((row) => touched.has(row))) return old
  const readAt = Date.now()
  const page = await read()
  if (!old) return { ...page, readAt }
  const before = recordsOf(old, listKey).filter((row) => !touched.has(row))
  const { up, down } = movedRecords(recordsOf(page, listKey), before)
  const records = [...(isFirst ? [] : up), ...recordsOf(page, listKey), ...(isLast ? [] : down)]
  return { ...page, data: { ...(page.data as object), [listKey]: records }, readAt }
}

/**
 * The records that have moved over the edges of a page that was read again: the pages beside it may be kept, and then
 * lack them. Where these were read too, such records come twice.
 */
function movedRecords(page: Listed[], before: Listed[]) {
  const ids = new Set(page.map(({ id }) => id))
  const first = before.findIndex(({ id }) => ids.has(id))
  const last = before.findLastIndex(({ id }) => ids.has(id))
  return first < 0 ? { up: [], down: [] } : { up: before.slice(0, first), down: before.slice(last + 1) }
}
