import type { User } from '@/api/client/currentUser'
import { departmentChoices, otherRoles, withActiveRole } from './rules'

const user = (roles: number[]) =>
  ({
    roles,
    departments: [
      { id: 12, name: 'Oak' },
      { id: 3, name: 'Elm' },
      { id: 12, name: 'Oak again' },
    ],
    talent_departments: [{ id: 7, name: 'Birch' }],
  }) as User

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

test('the chosen role comes first', () => {
  expect(withActiveRole([3, 2, 4], 4)).toEqual([4, 3, 2])
})

test.each([
  ['customer', [2], ['Elm', 'Oak']],
  ['talent', [3, 2], ['Birch']],
  ['admin', [1, 2], []],
])('a %s chooses between their own departments', (_, roles, names) => {
  expect(departmentChoices(user(roles)).map(({ name }) => name)).toEqual(names)
})
