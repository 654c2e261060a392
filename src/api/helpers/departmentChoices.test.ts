/*
 * Checks that the first role alone decides whose departments are offered, sorted and without
 * doubles.
 */
import type { User } from '../client/currentUser'
import { departmentChoices } from './departmentChoices'

/**
 * Id 12 comes twice and ahead of 3, which shows both the sorting and that the first Oak stays.
 */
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
  ['customer', [2], ['Elm', 'Oak']],
  ['talent', [3, 2], ['Birch']],
  ['admin', [1, 2], []],
])('a %s chooses between their own departments', (_, roles, names) => {
  expect(departmentChoices(user(roles)).map(({ name }) => name)).toEqual(names)
})
