/*
 * Pins which entries a role gets with and without admin rights; toEqual compares the order too,
 * which is the order shown.
 */
import { entriesFor } from './entries'

test.each([
  ['customer and admin', 2, true, ['shifts', 'tracker', 'rules', 'confirmation', 'language']],
  ['customer', 2, false, ['confirmation', 'language']],
  ['supplier and admin', 4, true, ['shifts', 'notifications', 'booking', 'confirmation', 'language']],
  ['talent and admin', 3, true, ['language']],
])('a %s may set', (_, role, isAdmin, entries) => {
  expect(entriesFor(role, isAdmin)).toEqual(entries)
})
