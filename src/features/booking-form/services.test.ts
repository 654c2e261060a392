/*
 * Checks how services are sorted and cut into rows of three, and that a missing list gives no
 * rows.
 */
import { getChunkedServices } from './services'

/**
 * Alpha alone is saved, so sorting by isSaved leaves the others tied, in this input order: Zeta,
 * Chef, Nurse.
 */
const services = ['Zeta', 'alpha', 'Chef', 'Nurse'].map((name, index) => ({
  id: index + 1,
  name,
  isSaved: index === 1,
}))
const namesOf = (rows: { name: string }[][]) => rows.map((row) => row.map(({ name }) => name).join())

test.each([
  ['by name, capitals first', {}, undefined, undefined, ['Chef,Nurse,Zeta', 'alpha']],
  ['the chosen one first', { id: 2 }, undefined, undefined, ['alpha,Chef,Nurse', 'Zeta']],
  ['an unknown one', { id: 9 }, undefined, undefined, ['Chef,Nurse,Zeta', 'alpha']],
  ['those with a shortcut first', {}, 'isSaved', 'desc', ['alpha,Zeta,Chef', 'Nurse']],
] as const)('services in rows: %s', (_, chosen, key, order, rows) => {
  expect(namesOf(getChunkedServices(services, chosen, 3, key, order))).toEqual(rows)
})

test('no services make no rows', () => expect(getChunkedServices(undefined)).toEqual([]))
