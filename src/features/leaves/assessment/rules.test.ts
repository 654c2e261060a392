/*
 * Checks the rules for periods, filters, counts, colours and dots as plain functions, without
 * rendering anything.
 */
import type { LeaveDayEntry } from '@/api/leaves'
import { dateClass, dotsOf, getLeavesTypeCount, periodOf, rangeOfMonths, shownLeaves } from './rules'

// The second case has the later month first and ends on a leap day. In the third a missing end
// yields the shown 2025, not the picked 2024.
test.each([
  ['2024-05-20', '2024-06-03', { start: '2024-05-01', end: '2024-06-30' }],
  ['2024-02-10', '2023-12-24', { start: '2023-12-01', end: '2024-02-29' }],
  ['2024-05-20', null, { start: '2025-01-01', end: '2025-12-31' }],
])('months from %s and %s, with 2025 shown', (one, other, period) =>
  expect(periodOf(2025, rangeOfMonths(one, other))).toEqual(period),
)

/**
 * The cast allows entries with just the fields that the rules read.
 */
const leave = (id: number, kind: 'sick' | 'vacation' | 'other') =>
  ({ user: { id }, isSickLeave: kind === 'sick', isVacationLeave: kind === 'vacation' }) as LeaveDayEntry
const [sick, vacation, other] = [leave(1, 'sick'), leave(2, 'vacation'), leave(3, 'other')]
const all = [sick, vacation, other]

// Selecting [3, 1] still gives sick before other: the result keeps the order of the leaves.
test.each([
  [0, [], all],
  [1, [], [sick]],
  [2, [], [vacation]],
  [0, [3, 1], [sick, other]],
  [2, [1], []],
])('filter %i with the talents %j', (leavesType, selectedTalents, shown) =>
  expect(shownLeaves(all, { leavesType, selectedTalents })).toEqual(shown),
)

test("the counts follow the talents alone, a day's colour nothing but its leave", () => {
  expect(getLeavesTypeCount(all, [1, 3])).toEqual({ sick: 1, vacation: 0 })
  expect([all, [sick, other], [vacation], [other]].map(dateClass)).toEqual(['blue3', 'red3', 'green3', 'default'])
})

// Nine is the last count with a dot each; from ten on, five dots remain.
test.each([
  [9, 9, 0],
  [10, 5, 5],
  [12, 5, 7],
])('%i leaves on a day: %i dots and %i more', (count, dots, more) => {
  const shown = dotsOf(Array(count).fill(sick))
  expect([shown.dots.length, shown.more]).toEqual([dots, more])
})
