/*
 * Checks that otherRoles drops the first role and keeps menu order.
 */
import { otherRoles } from './rules'

test.each([
  [[2], []],
  [
    [2, 4, 3],
    [3, 4],
  ],
  [[1, 2], [2]],
])('with the roles %j the menu offers %j', (roles, offered) => {
  expect(otherRoles(roles)).toEqual(offered)
})
