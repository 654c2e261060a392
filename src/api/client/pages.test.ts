import type { Meta } from './gateway'
import { mergePages, nextPage, readNext } from './pages'

test.each([
  [{ current_page: 1, last_page: 2 }, 2],
  [{ current_page: 2, last_page: 2 }, undefined],
  // Some servers write texts.
  [{ current_page: '9', last_page: '10' }, 10],
  [undefined, undefined],
])('after the page %j comes %s', (meta, next) => expect(nextPage({ meta: meta as Meta })).toBe(next))

const ALL = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]
const without = (...gone: number[]) => ALL.filter((id) => !gone.includes(id))

/** Two pages of three are loaded when the list becomes `now`; then the next one is read. */
async function scroll(now: number[]) {
  let ids = ALL
  const sizes: number[] = []
  const read = async (page: number, size: number) => {
    sizes.push(size)
    return { data: { bookings: ids.slice((page - 1) * size, page * size).map((id) => ({ id })) } }
  }
  const loaded = [await read(1, 3), await read(2, 3)]
  ids = now
  const next = await readNext({ loaded, listKey: 'bookings', limit: 3 }, read)
  return { shown: mergePages<{ id: number }>([...loaded, next], 'bookings').map(({ id }) => id), read: sizes.slice(2) }
}

test.each([
  ['nothing has changed', ALL, [1, 2, 3, 4, 5, 6, 7, 8, 9], [3, 1]],
  ['others have added records above', [11, 12, ...ALL], [1, 2, 3, 4, 5, 6, 7], [3, 1]],
  ['one above has gone', without(2), [1, 2, 3, 4, 5, 6, 7, 8, 9, 10], [3, 1, 3]],
  ['more than a page has gone', without(1, 2, 3, 4), ALL, [3, 1, 3, 3]],
  ['all that was loaded has gone', [7, 8, 9, 10], ALL, [3, 1, 3, 3]],
  ['hardly any are left', [6, 7], [1, 2, 3, 4, 5, 6, 7], [3, 1, 3, 3]],
  [
    'one has gone, and one has come further down',
    [1, 3, 4, 5, 6, 7, 8, 11, 9, 10],
    [1, 2, 3, 4, 5, 6, 7, 8, 11, 9],
    [3, 1, 3],
  ],
  ['one has another place in the order now', [1, 3, 4, 5, 6, 7, 8, 9, 2, 10], [1, 2, 3, 4, 5, 6, 7, 8, 9], [3, 1, 3]],
])('when %s, the next page leaves nothing out', async (_, now, shown, read) =>
  expect(await scroll(now)).toEqual({ shown, read }),
)
