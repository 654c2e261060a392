import { mergePages } from './factory'
import { keptPage, markChanged, withMovedRecords } from './longLists'

type Listed = { id: number; state?: string }

const SIZE = 5
const LOADED = 6
const before: Listed[] = Array.from({ length: 50 }, (_, index) => ({ id: index + 1 }))

const pageOf = (bookings: Listed[], index: number) => ({
  data: { bookings: bookings.slice(index * SIZE, (index + 1) * SIZE) },
})

/** What a list of six pages shows after a change, and which pages it has read for that. */
function refresh(after: Listed[], changedId: number) {
  const loaded = Array.from({ length: LOADED }, (_, index) => pageOf(before, index))
  markChanged({ pages: loaded, pageParams: [] }, 'bookings', ({ id }) => id === changedId)
  const read: number[] = []
  const pages = loaded.map((_, index) => {
    const kept = keptPage(loaded, index)
    if (kept) return kept
    read.push(index + 1)
    return withMovedRecords(pageOf(after, index), loaded, index, 'bookings')
  })
  return { shown: mergePages<Listed>(pages, 'bookings'), read }
}

const without = (id: number) => before.filter((record) => record.id !== id)
const changedAt = (id: number) => before.map((record) => (record.id === id ? { id, state: 'assigned' } : record))

test.each(before.slice(0, SIZE * LOADED))('booking $id leaves a long list, or changes in it', ({ id }) => {
  const pages = [...new Set([1, Math.ceil(id / SIZE), LOADED])]
  expect(refresh(without(id), id)).toEqual({ shown: without(id).slice(0, SIZE * LOADED), read: pages })
  expect(refresh(changedAt(id), id)).toEqual({ shown: changedAt(id).slice(0, SIZE * LOADED), read: pages })
})

test('a new booking comes first, and pushes none out of the list', () => {
  const after = [{ id: 99 }, ...before]
  expect(refresh(after, 99)).toEqual({ shown: after.slice(0, SIZE * LOADED), read: [1, LOADED] })
})
