// The customers for whom a supplier may book, as a tree.
import type { Company } from './companies'
import { useFetchBehalfDepartments, type BehalfSupplier, type Department } from './departments'
import type { Municipality } from './municipalities'

type ById<Value> = Record<number, Value>
type CompanyBranch = { company: Company; departments: ById<{ department: Department }> }

/** Municipalities, their companies and their departments, each under its id. */
export type BehalfSectors = ById<{ municipality: Municipality; companies: ById<CompanyBranch> }>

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

/** As `useFetchBehalfDepartments`, with the tree beside the list. */
export function useFetchBehalfSectors(...args: Parameters<typeof useFetchBehalfDepartments>) {
  const query = useFetchBehalfDepartments(...args)
  return { ...query, behalfSectors: query.data && groupBySector(query.data.list) }
}
