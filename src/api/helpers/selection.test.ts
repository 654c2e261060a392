/*
 * Checks that both handlers return the next selection for an item, keyed by its id unless other
 * fields are named.
 */
import { handleMultipleItemsSelection, handleSingleItemSelection } from './selection'

const [anna, bo] = [
  { id: 1, name: 'Anna' },
  { id: 2, name: 'Bo' },
]

test('several items are chosen and given up one by one', () => {
  const both = handleMultipleItemsSelection(bo, { 1: anna })
  expect(both).toEqual({ 1: anna, 2: bo })
  expect(handleMultipleItemsSelection(anna, both)).toEqual({ 2: bo })
  expect(handleMultipleItemsSelection(anna, {}, 'name', 'id')).toEqual({ Anna: 1 })
  // A key that holds null counts as not chosen.
  expect(handleMultipleItemsSelection(anna, { 1: null })).toEqual({ 1: anna })
})

test('a single choice replaces another; of keys it ends when repeated', () => {
  expect(handleSingleItemSelection(bo, { 1: anna })).toEqual({ 2: bo })
  // The map holds the item, which never equals its id, so it stays; below, 1 equals 1 and the
  // choice ends.
  expect(handleSingleItemSelection(anna, { 1: anna })).toEqual({ 1: anna })
  expect(handleSingleItemSelection(anna, { 1: 1 }, 'id', 'id')).toEqual({})
})
