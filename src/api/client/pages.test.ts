import type { Meta } from './gateway'
import { nextPage, readOn } from './pages'

test.each([
  [{ current_page: 1, last_page: 2 }, 2],
  [{ current_page: 2, last_page: 2 }, undefined],
  // Some servers write texts.
  [{ current_page: '9', last_page: '10' }, 10],
  [undefined, undefined],
])('after the page %j comes %s', (meta, next) =>
  expect(nextPage({ meta: meta as Meta }, [], Number(meta?.current_page))).toBe(next),
)

test('a list that has come to its end shows whether others have put one of its records behind the loaded ones', async () => {
  const page = (ids: number[], current_page: number) => ({
    status: 'success' as const,
    data: ids.map((id) => ({ id })),
    meta: { current_page, last_page: 2, total: 4 },
  })
  const readAfter = (ids: number[]) => readOn(page([1, 2], 1), 2, { read: async () => page(ids, 2), size: 2 })
  expect(await readAfter([3, 4])).toMatchObject(page([1, 2, 3, 4], 2))
  expect(await readAfter([4, 1])).toBeNull()
})
