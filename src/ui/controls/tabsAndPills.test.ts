import { lookOf } from './StatusBadge'
import { hasRule } from './TabOptions'

test.each([
  [4, [0]],
  [3, [0]],
  [2, []],
])('of %d tabs with the third chosen, those with a line after them are %j', (count, lined) => {
  const tabs = Array.from({ length: count }, (_, value) => ({ label: '', value }))
  expect(tabs.filter((_, index) => hasRule(tabs, index, 2)).map(({ value }) => value)).toEqual(lined)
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
