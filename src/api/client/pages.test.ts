/*
 * Checks how an endless list finds its next page and how it is read again, against a small server
 * that cuts pages from a list of ids.
 */
import type { Meta } from './gateway'
import { mergePages, nextPage, readList } from './pages'

// Compared as texts, "9" would not be less than "10", and the list would end there. Without `meta`
// both numbers are NaN, so no page follows.
test.each([
  [{ current_page: 1, last_page: 2 }, 2],
  [{ current_page: 2, last_page: 2 }, undefined],
  // Some servers write texts.
  [{ current_page: '9', last_page: '10' }, 10],
  [undefined, undefined],
])('after the page %j comes %s', (meta, next) =>
  expect(nextPage({ meta: meta as Meta }, [], Number(meta?.current_page))).toBe(next),
)

/** Answers with pages of that size, whatever was asked for. */
const serverWith = (ids: number[], ownSize?: number) => async (page: number, size: number) => {
  const limit = ownSize ?? size
  return {
    data: ids.slice((page - 1) * limit, page * limit).map((id) => ({ id })),
    meta: { current_page: page, last_page: Math.ceil(ids.length / limit), total: ids.length },
  }
}

// The total is 4 before and after, so counting reveals nothing. Reading only page 2 would join 1,
// 2 with 4, 5 and lose 3; `isOld` has all four read at once.
test('after a pause a list misses no record, though as many have come at its end as have gone from its start', async () => {
  const size = 2
  const list = await serverWith([1, 2, 3, 4])(1, size)
  const longer = await readList(2, { list, count: 1, isOld: true }, { read: serverWith([2, 3, 4, 5]), size })
  expect(mergePages([longer])).toEqual([2, 3, 4, 5].map((id) => ({ id })))
})

// Eight records for two pages of two reach the limit of (2 + 1) * 2, so one large request is not
// tried and the pages are read singly.
test('a list is read again whole from a server whose pages are as long as two of those that were asked for', async () => {
  const reader = { read: serverWith([1, 2, 3, 4, 5, 6, 7, 8, 9], 4), size: 2 }
  const first = await readList(1, null, reader)
  const list = await readList(2, { list: first, count: 1, isOld: false }, reader)
  expect(await readList(2, { list, count: 2, isOld: false }, reader)).toEqual(list)
  expect(mergePages([list])).toHaveLength(8)
})
