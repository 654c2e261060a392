import type { BehalfSupplier } from './departments'
import { groupBySector } from './sectors'

const entry = (municipality: number, company: number, department: number) =>
  ({ department: { id: department, company: { id: company, municipality: { id: municipality } } } }) as BehalfSupplier

test('departments stand below their company and municipality, each once', () => {
  const sectors = groupBySector([entry(2, 20, 5), entry(1, 10, 4), entry(1, 11, 3), entry(1, 10, 4), entry(1, 10, 1)])
  const tree = Object.values(sectors).map(({ municipality, companies }) => [
    municipality.id,
    Object.values(companies).map(({ company, departments }) => [company.id, Object.keys(departments).map(Number)]),
  ])
  expect(tree).toEqual([
    [
      1,
      [
        [10, [1, 4]],
        [11, [3]],
      ],
    ],
    [2, [[20, [5]]]],
  ])
})
