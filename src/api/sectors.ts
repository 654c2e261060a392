// The customers for whom a supplier may book, as a tree.
import type { QueryParams } from './client/params'
import type { Company } from './companies'
import { useFetchBehalfDepartments, type BehalfSupplier, type Department } from './departments'
import type { Municipality } from './municipalities'

type ById<Value> = Record<number, Value>
export type BehalfCompany = { company: Company; departments: ById<{ department: Department }> }
export type BehalfMunicipality = { municipality: Municipality; companies: ById<BehalfCompany> }

/** Municipalities, their companies and their departments, each under its id. */
export type BehalfSectors = ById<BehalfMunicipality>

export function groupBySector(entries: BehalfSupplier[]): BehalfSectors {
  const sectors: BehalfSectors = {}
  for (const { department } of entries) {
    const company = department?.company
    const municipality = company?.municipality
    if (!department || !company || !municipality) continue
    const { companies } = (sectors[municipality.id] ??= { municipality, companies: {} })
    const { departments } = (companies[company.id] ??= { company, departments: {} })
    departments[department.id] ??= { department }
  }
  return sectors
}

/** The part of the tree that a filter names: all of it, a municipality, or a company of that. */
export function branchOf(sectors: BehalfSectors, { municipality_id, company_id }: QueryParams = {}) {
  if (!municipality_id) return sectors
  const municipality = sectors[Number(municipality_id)]
  return company_id ? municipality?.companies[Number(company_id)] : municipality
}

/**
 * As `useFetchBehalfDepartments`, with the tree beside the list. Whoever filters by `municipality_id`, or by that and
 * `company_id`, gets a `BehalfMunicipality` or a `BehalfCompany` in its place.
 */
export function useFetchBehalfSectors<Branch = BehalfSectors>(
  ...[filtered, options]: Parameters<typeof useFetchBehalfDepartments>
) {
  const query = useFetchBehalfDepartments(filtered, options)
  const branch = query.data && branchOf(groupBySector(query.data.list), filtered.filter)
  return { ...query, behalfSectors: branch as Branch | undefined }
}
