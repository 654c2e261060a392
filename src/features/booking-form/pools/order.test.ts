/*
 * Checks that ids match whether they are numbers or strings, and that moving some leaves the
 * others in place.
 */
import { arrange, join, moveAmong } from './order'

const named = (...ids: (string | number)[]) => ids.map((id) => ({ id }))

test('items stand in the order of the ids, the others behind them as they came', () => {
  expect(arrange(named(1, 2, 3, 4), ['3', 9, 1])).toEqual(named(3, 1, 2, 4))
})

// In the last case join gives 1, 2, 7, 8; the three moved places then take 7, 2, 8.
test.each([
  ['all', [1, 2, 3], [3, 1, 2], [3, 1, 2]],
  ['those found by a search', [1, 2, 3, 4, 5], [4, 2], [1, 4, 3, 2, 5]],
  ['some that had no place yet', [1, 2], [7, 2, 8], [1, 7, 2, 8]],
])('dragging among %s', (_, ids, moved, result) => {
  expect(moveAmong(ids, moved)).toEqual(result)
  expect(join(ids, moved)).toHaveLength(result.length)
})
