/*
 * Reads a loaded list of six pages again after a change, and checks both the merged rows and which
 * pages the server was asked for. The rows come from 50 records, five to a page, so that records
 * beyond the loaded 30 can move up.
 */
import { mergePages } from './pages'
import { readPatched } from './longLists'
import { MINUTE } from './queryClient'

type Listed = { id: number; state?: string }

const SIZE = 5
const LOADED = 6
const before: Listed[] = Array.from({ length: 50 }, (_, index) => ({ id: index + 1 }))

const pageOf = (bookings: Listed[], index: number) => ({
  data: { bookings: bookings.slice(index * SIZE, (index + 1) * SIZE) },
})

type Change = { changedId?: number; /** Of one of its pages. */ age?: number }

/** What a list of six pages shows when it is read again, and which pages it has read for that. */
async function refresh(after: Listed[], { changedId, age = 0 }: Change) {
  const loaded = Array.from({ length: LOADED }, (_, index) => ({
    ...pageOf(before, index),
    readAt: Date.now() - (index === 3 ? age : 0),
  }))
  const touched = (rows: Listed[]) => rows.filter(({ id }) => id === changedId)
  const read: number[] = []
  const pages = []
  // One page after another, and with the same `loaded` array: the call for the first page decides
  // whether the list is read in part, and the later ones look that up by the array.
  for (const index of loaded.keys()) {
    const page = await readPatched({ loaded, index, listKey: 'bookings', touched }, async () => {
      read.push(index + 1)
      return pageOf(after, index)
    })
    pages.push(page)
  }
  return { shown: mergePages<Listed>(pages, 'bookings'), read }
}

const without = (id: number) => before.filter((record) => record.id !== id)
const changedAt = (id: number) => before.map((record) => (record.id === id ? { id, state: 'assigned' } : record))

test.each(before.slice(0, SIZE * LOADED))('booking $id leaves a long list, or changes in it', async ({ id }) => {
  // Booking 12 gives pages 1, 3 and 6; the set drops repeats for bookings on the first or last
  // page. Without 12, page 6 is answered as 27 to 31, and 26 is put back in front of it, since
  // page 5 is kept with 21 to 25.
  const pages = [...new Set([1, Math.ceil(id / SIZE), LOADED])]
  expect(await refresh(without(id), { changedId: id })).toEqual({
    shown: without(id).slice(0, SIZE * LOADED),
    read: pages,
  })
  expect(await refresh(changedAt(id), { changedId: id })).toEqual({
    shown: changedAt(id).slice(0, SIZE * LOADED),
    read: pages,
  })
})

// Page 1 is answered as 99 and 1 to 4. Booking 5 is kept behind them, because page 2 isn't read
// again and still begins with 6.
test('a new booking comes first, and pushes none out of the list', async () => {
  const after = [{ id: 99 }, ...before]
  expect(await refresh(after, { changedId: 99 })).toEqual({ shown: after.slice(0, SIZE * LOADED), read: [1, LOADED] })
})

// Exactly a minute is old already. Were page 3 kept, it would still show booking 11, which the
// change to booking 3 says nothing about.
test('a list with an old page is read whole, also for a change: others have taken records out of it', async () => {
  const after = without(11)
  const shown = after.slice(0, SIZE * LOADED)
  expect(await refresh(after, { changedId: 3, age: MINUTE })).toEqual({ shown, read: [1, 2, 3, 4, 5, 6] })
})
