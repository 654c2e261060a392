// Whose settings an admin edits: a municipality's, a company's or a department's. Pure steps of the three pickers.
import type { Company } from '@/api/companies'
import type { Department } from '@/api/departments'
import type { Configuration } from '@/app/routes'

export type Named = { id: number; name: string }

/**
 * The most specific one counts; those above it are shown beside it. `within`: what was picked itself, and so narrows the
 * lists below it.
 */
export type Selection = {
  municipality?: Named
  company?: Company
  department?: Department
  within?: { municipality?: Named; company?: Company }
}

export type Choices = { municipalities: Named[]; companies: Company[]; departments: Department[] }

export const pickMunicipality = ({ municipality }: Selection, picked: Named): Selection =>
  municipality?.id === picked.id ? {} : { municipality: picked, within: { municipality: picked } }

/** Picking the shown company again steps back to its municipality, where the user may choose that one. */
export function pickCompany({ company, within }: Selection, picked: Company, { municipalities }: Choices): Selection {
  if (company?.id !== picked.id) {
    return { municipality: picked.municipality, company: picked, within: { ...within, company: picked } }
  }
  const municipality = municipalities.find(({ id }) => id === picked.municipality?.id)
  return municipality ? pickMunicipality({}, municipality) : {}
}

/** Picking the shown department again steps back to its company, where the user may choose that one. */
export function pickDepartment({ department, within }: Selection, picked: Department, choices: Choices): Selection {
  if (department?.id !== picked.id) {
    return { municipality: picked.company?.municipality, company: picked.company, department: picked, within }
  }
  const company = choices.companies.find(({ id }) => id === picked.company_id)
  return company ? pickCompany({ within }, company, choices) : {}
}

/** Where the pickers start: the only municipality of somebody who runs another department, else the active one. */
export function startOf(
  { municipalities, departments }: Choices,
  activeId: number | null,
  runsActive: boolean,
): Selection {
  const [municipality] = municipalities
  if (!runsActive && municipality && municipalities.length === 1) return { municipality }
  const active = departments.find(({ id }) => id === activeId)
  return active ? pickDepartment({}, active, { municipalities, companies: [], departments }) : {}
}

/** Companies and departments below what was picked above them. */
export function offered({ companies, departments }: Choices, { within }: Selection) {
  const { municipality, company } = within ?? {}
  const below = companies.filter((one) => !municipality || one.municipality?.id === municipality.id)
  const inside = departments.filter((one) =>
    company ? one.company_id === company.id : !municipality || one.company?.municipality?.id === municipality.id,
  )
  return { companies: below, departments: inside }
}

/** One section for each parent, in rising order of its id; records without one come last. */
export function sectionsBy<Item extends Named>(items: Item[], parentOf: (item: Item) => Named | undefined) {
  const sections = new Map<number, { key: string; title: string; data: Item[] }>()
  for (const item of items) {
    const parent = parentOf(item)
    const id = parent?.id ?? Infinity
    const section = sections.get(id) ?? { key: String(id), title: parent?.name ?? '', data: [] }
    section.data.push(item)
    sections.set(id, section)
  }
  return [...sections].sort(([one], [other]) => one - other).map(([, section]) => section)
}

/** What the settings pages get: the chosen level, or the active department. */
export function configurationOf(
  { municipality, company, department }: Selection,
  active: Configuration,
): Configuration {
  if (department) return { selected: 'departments', id: department.id, label: department.name }
  if (company) return { selected: 'companies', id: company.id, label: company.name }
  if (municipality) return { selected: 'municipalities', id: municipality.id, label: municipality.name }
  return active
}
