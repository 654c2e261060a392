/*
 * Presses days one after another, starting from a whole week, and checks the label and the number
 * of places.
 */
import { daysOf, labelOf, pressDay, weekRange } from './rules'

/**
 * A Sunday, so the week began on Monday, January 27.
 */
const WEEK = weekRange('2025-02-02')

test.each([
  [[], 'Jan 27 - 02', 8],
  [['2025-01-30'], 'Jan 30 - 30', 2],
  [['2025-01-30', '2025-02-05'], 'Jan 30 - 05', 8],
  [['2025-01-30', '2025-01-28'], 'Jan 28 - 28', 2],
  [['2025-01-30', '2025-01-28', '2025-01-29'], 'Jan 28 - 29', 3],
  [['2025-01-30', '2025-02-05', '2025-02-10'], 'Feb 10 - 10', 2],
])('after the presses %j the range is %s', (presses, label, places) => {
  const range = presses.reduce(pressDay, WEEK)
  expect([labelOf(range), daysOf(range).length]).toEqual([label, places])
})
