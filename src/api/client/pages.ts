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

/** A list is kept as one page that grows, of `count` by now. Some servers write the numbers as texts. */
export const nextPage = ({ meta }: Page, _pages: Page[], count: number) =>
  Number(meta?.current_page) < Number(meta?.last_page) ? count + 1 : undefined

/** What is loaded, with the next page; null where others have taken records out meanwhile: the two needn't meet then. */
export function joined(loaded: Page, next: Page, listKey?: string): Page | null {
  if (Number(next.meta?.total) < Number(loaded.meta?.total)) return null
  const key = chosenKey([loaded], listKey)
  const records = [loaded, next].flatMap((page) => recordsOf(page, key))
  return { ...next, data: key ? { ...(next.data as object), [key]: records } : records }
}
