/*
 * Tables for three plain functions behind tabs and status pills, called without rendering
 * anything.
 */
import { lookOf } from './StatusBadge'
import { hasRule } from './TabOptions'
import { offsetOf } from './TabScroll'

// The chosen tab has index 2. Of four, only tab 0 keeps its line: tabs 1 and 2 touch the chosen
// one's edges, and tab 3 is the last.
test.each([
  [4, [0]],
  [3, [0]],
  [2, []],
])('of %d tabs with the third chosen, those with a line after them are %j', (count, lined) => {
  const tabs = Array.from({ length: count }, (_, value) => ({ label: '', value }))
  expect(tabs.filter((_, index) => hasRule(tabs, index, 2)).map(({ value }) => value)).toEqual(lined)
})

// Centring the middle tab gives 200 + 50 - 150 = 100. The last would need 320 but stops at 500 -
// 300 = 200.
test.each([
  ['the first', { x: 0, width: 120 }, 500, 0],
  ['one in the middle', { x: 200, width: 100 }, 500, 100],
  ['the last', { x: 440, width: 60 }, 500, 200],
  ['the last of a few', { x: 110, width: 110 }, 220, 0],
])('a bar 300 wide that shows %s tab is scrolled no further than its ends', (_, tab, contentWidth, offset) => {
  expect(offsetOf(tab, 300, contentWidth)).toBe(offset)
})

test.each([
  [4, 'brv_label_completed'],
  ['4', 'brv_label_completed'],
  ['done', 'brv_label_completed'],
  ['completed', 'brv_label_no_status'],
  ['Pending', 'brv_label_no_status'],
  ['07', 'brv_label_no_status'],
  [null, 'brv_label_no_status'],
])('the status %j shows as %s', (status, label) => {
  expect(lookOf(status).label).toBe(label)
})
