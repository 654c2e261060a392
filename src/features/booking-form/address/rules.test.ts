/*
 * Checks when choosing a department takes the form's address away.
 */
import { placeFor } from './rules'

const NONE = { address: {}, location_manager_id: null }

// Columns: the address id, the form's department, the one chosen. An empty result changes nothing
// in the form.
test.each([
  ['the department itself', 'department', 1, 2, NONE],
  ['its company', 'company', 1, 2, NONE],
  ['a saved place', 7, 1, 2, {}],
  ['the same department', 'department', 1, 1, {}],
  ['a shortcut, before there was a department', 'department', null, 1, {}],
] as const)('the address of %s, when a department is chosen', (_, id, department_id, next, expected) => {
  expect(placeFor(next, { department_id, address: { id } })).toEqual(expected)
})
