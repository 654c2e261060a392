/*
 * Tests the pure rules behind the pickers on one small tree of two municipalities, three companies
 * and four departments. The picks return new selections, so the tests chain them and compare the
 * steps. They cover going up and down the levels, narrowing the lists, the starting choice and the
 * grouping into sections.
 */
import type { Company } from '@/api/companies'
import type { Department } from '@/api/departments'
import { uniqueById } from '@/api/helpers/uniqueById'
import {
  configurationOf,
  offered,
  pickCompany,
  pickDepartment,
  pickMunicipality,
  sectionsBy,
  startOf,
  type Choices,
} from './rules'

const norrvik = { id: 1, name: 'Norrvik' }
const osthamn = { id: 2, name: 'Osthamn' }
/**
 * The casts let the records hold only what these tests need. Names are built from ids, so company
 * 10 is C10 and department 3 is D3.
 */
const company = (id: number, municipality: typeof norrvik) => ({ id, name: `C${id}`, municipality }) as Company
const department = (id: number, of: Company) => ({ id, name: `D${id}`, company_id: of.id, company: of }) as Department

/**
 * Care and schools lie in Norrvik, harbour in Osthamn. Elm and oak belong to care, north to
 * schools and canteen to harbour.
 */
const [care, schools, harbour] = [company(10, norrvik), company(11, norrvik), company(20, osthamn)]
const [elm, oak, north, canteen] = [
  department(1, care),
  department(2, care),
  department(3, schools),
  department(4, harbour),
]
const choices: Choices = {
  municipalities: [norrvik, osthamn],
  companies: [care, schools, harbour],
  departments: [elm, oak, north, canteen],
}
/**
 * What the configuration falls back to when nothing is picked.
 */
const active = { selected: 'departments', id: 1, label: 'Elm' } as const
const levelOf = (selection: object) => configurationOf(selection, active)

test('picking goes down a level, picking the same again goes up', () => {
  const atMunicipality = pickMunicipality({}, norrvik)
  const atCompany = pickCompany(atMunicipality, care, choices)
  const atDepartment = pickDepartment(atCompany, oak, choices)
  expect([atMunicipality, atCompany, atDepartment].map((selection) => levelOf(selection).selected)).toEqual([
    'municipalities',
    'companies',
    'departments',
  ])
  // Picking oak again drops only the department, while picking care again from the same place
  // drops the company and the department under it.
  expect(pickDepartment(atDepartment, oak, choices)).toEqual(atCompany)
  expect(pickCompany(atDepartment, care, choices)).toEqual(atMunicipality)
  // With the last level gone, configurationOf hands back the very object it was given, which is
  // why this is toBe and not toEqual.
  expect(levelOf(pickMunicipality(atDepartment, norrvik))).toBe(active)
})

test('who may not choose the parent is left without a choice', () => {
  // Somebody who is offered departments only: giving up oak must not leave care selected, as care
  // isn't among the choices.
  const own = { ...choices, municipalities: [], companies: [] }
  expect(pickDepartment({ department: oak, company: care }, oak, own)).toEqual({})
  expect(pickCompany({ company: care }, care, own)).toEqual({})
})

test('lists narrow to what is chosen above them', () => {
  const names = (selection: object) => {
    const { companies, departments } = offered(choices, selection)
    return [companies, departments].map((items) => items.map(({ name }) => name).join())
  }
  expect(names({})).toEqual(['C10,C11,C20', 'D1,D2,D3,D4'])
  const inNorrvik = pickMunicipality({}, norrvik)
  expect(names(inNorrvik)).toEqual(['C10,C11', 'D1,D2,D3'])
  // The chosen company narrows the departments but not its own list, so C10 stays there to switch
  // to.
  expect(names(pickCompany(inNorrvik, schools, choices))).toEqual(['C10,C11', 'D3'])
})

// Elm and north have different companies, and neither company is on offer. Narrowing by the
// company of the shown department would hide the other one with no way back to it.
test('who runs departments of two companies finds both, whichever is shown', () => {
  const own = { municipalities: [], companies: [], departments: [elm, north] }
  const atStart = startOf(own, elm.id, true)
  for (const selection of [atStart, pickDepartment(atStart, north, own)]) {
    expect(offered(own, selection).departments).toEqual([elm, north])
  }
})

// Both rows pass 1 as the active department. The first runs it and starts there; the second
// doesn't, and starts with the single municipality on offer, whose id is 2.
test.each([
  ['the active department', choices, true, 'departments', 1],
  ['the only municipality', { ...choices, municipalities: [osthamn] }, false, 'municipalities', 2],
])('the pickers start with %s', (_, given, runsActive, selected, id) => {
  expect(levelOf(startOf(given, 1, runsActive))).toMatchObject({ selected, id })
})

test('records come once, in sections of their parents', () => {
  // Shares its id with elm. The first record wins, so the section shows D1 and not "again".
  const again = { ...elm, name: 'again' }
  // Canteen goes in first, yet its section C20 comes out last: the sections don't follow the order
  // of the records.
  const sections = sectionsBy(uniqueById([canteen, elm, again, north]), ({ company }) => company)
  expect(sections.map(({ title, data }) => [title, data.map(({ name }) => name)])).toEqual([
    ['C10', ['D1']],
    ['C11', ['D3']],
    ['C20', ['D4']],
  ])
})
