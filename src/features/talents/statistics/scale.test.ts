/*
 * Checks the scale for bars of 160 and 400: seven column starts, about 89.8 apart.
 */
import { generateGrid, getMaxValue } from './scale'

test('the grid leaves room beyond the longest bar', () => {
  expect(generateGrid(getMaxValue([160, 400])).map(Math.round)).toEqual([0, 90, 180, 269, 359, 449, 539])
})
