/*
 * Checks that edits of cached lists keep pages, totals and the plain list in step.
 */
import { addItemToList, decrementCount, incrementCount, removeItemFromList, updateItemOnList } from './lists'

const [a, b, c] = [
  { _id: 'a', text: '' },
  { _id: 'b', text: '' },
  { _id: 'c', text: '' },
]
/**
 * The second page has a total of 0 despite its record, so taking out b shows that totals stop at
 * 0. The third page has no b and keeps its total.
 */
const entry = {
  pages: [
    { data: [a, b], total: 2 },
    { data: [b], total: 0 },
    { data: [c], total: 1 },
  ],
  list: [a, b, c],
}

test('records are added, taken out and changed in pages and list', () => {
  expect(addItemToList({ list: [a] }, b).list).toEqual([b, a])
  // An empty list stays empty: records are only put in front of others.
  expect(addItemToList({ list: [] }, b).list).toEqual([])
  expect(removeItemFromList(entry, b)).toEqual({
    pages: [
      { data: [a], total: 1 },
      { data: [], total: 0 },
      { data: [c], total: 1 },
    ],
    list: [a, c],
  })
  const changed = updateItemOnList(entry, { _id: 'c', text: 'New' })
  expect([changed.pages?.[2]?.data, changed.list?.[2]]).toEqual([[{ ...c, text: 'New' }], { ...c, text: 'New' }])
})

test('only numbers are counted, and never down from 0', () => {
  expect([incrementCount(3, 1), decrementCount(3, 1), decrementCount(0, 1)]).toEqual([4, 2, 0])
  // Without the check for numbers, '3' + 1 would become the text '31'.
  expect([incrementCount('3', 1), decrementCount('3', 1)]).toEqual(['3', '3'])
})
