/*
 * Pins down the tab rules: which tabs a role sees and in what order, which are rebuilt, and how
 * the badge adds up.
 */
import { badgeOf, isRebuilt, tabsFor } from './rules'

// Role 0 has no list of its own and falls back to the standard one, as the customer does.
test.each([
  ['talent', 3, ['Dashboard', 'My Bookings', 'brv_label_time_tracker', 'My Shifts', 'NotificationsTab', 'More']],
  ['supplier', 4, ['My Bookings', 'NotificationsTab', 'More']],
  ['customer', 2, ['Dashboard', 'My Bookings', 'NotificationsTab', 'brv_label_scheduling', 'More']],
  ['nobody', 0, ['Dashboard', 'My Bookings', 'NotificationsTab', 'brv_label_scheduling', 'More']],
])('the tabs of a %s', (_, role, tabs) => {
  expect(tabsFor(role)).toEqual(tabs)
})

test('only a talent loses the place in "More"', () => {
  expect([2, 3, 4].map((role) => isRebuilt('More', role))).toEqual([false, true, false])
})

// A missing count adds nothing: undefined and 3 give 3.
test.each([
  [2, 3, 5],
  [0, 3, 3],
  [4, undefined, 4],
  [undefined, 3, 3],
  [undefined, undefined, 0],
])('%s unread and %s requests count %s', (counter, requests, badge) => {
  expect(badgeOf(counter, requests)).toBe(badge)
})
