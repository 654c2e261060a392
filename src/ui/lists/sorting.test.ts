/*
 * Checks where a dragged row lands, how far the others step aside and the order that results.
 */
import { moveRow, placeAt, shiftOf } from './sorting'

// Rows of 40, but for the third one.
const BOXES = [
  { y: 0, height: 40 },
  { y: 40, height: 40 },
  { y: 80, height: 100 },
  { y: 180, height: 40 },
]

// Row 1 at 55 ends at 95, short of the third row's middle at 130; at 91 it ends at 131 and passes.
// At 500 the missing box after the last row stops it.
test.each([
  ['stays while it covers less than half of its neighbour', 1, 55, 1],
  ['passes a high row by half of that', 1, 91, 2],
  ['goes to the end', 1, 500, 3],
  ['goes up', 3, 100, 2],
  ['goes to the start', 3, -50, 0],
])('a dragged row %s', (_, from, top, to) => {
  expect(placeAt(top, from, (index) => BOXES[index])).toBe(to)
})

test('the rows that it passes make room, and all are in the new order afterwards', () => {
  const shifts = [0, 1, 2, 3].map((index) => shiftOf(index, { from: 0, to: 2, height: 40 }))
  expect(shifts).toEqual([0, -40, -40, 0])
  expect(moveRow(['a', 'b', 'c', 'd'], 0, 2)).toEqual(['b', 'c', 'a', 'd'])
  expect(moveRow(['a', 'b', 'c', 'd'], 3, 1)).toEqual(['a', 'd', 'b', 'c'])
})
