import { generateGrid, lengthOf, stepOf } from './scale'

test('bars end at their value on the scale', () => {
  const step = stepOf([160, 400])
  expect(generateGrid(step).map(Math.round)).toEqual([0, 90, 180, 269, 359, 449, 539])
  expect(lengthOf(400, step)).toBeCloseTo((7 / 11) * 100)
  expect(lengthOf(step * 2, step)).toBeCloseTo((2 / 7) * 100)
})
