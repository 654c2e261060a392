// The levels above departments, and who manages them.
import type { Call } from '../frame/call'
import { ROLES } from '../records/people'

/** Companies that the caller manages, on their own or with their municipality. */
export function managedCompanies({ db, caller }: Call) {
  if (caller.roles.includes(ROLES.admin)) return db.companies.where((each) => !each.is_supplier)
  return db.companies.where(
    ({ id, municipality_id, is_supplier }) =>
      caller.managed_company_ids.includes(id) ||
      (!is_supplier && caller.managed_municipality_ids.includes(municipality_id)),
  )
}

type Place = { department_id?: number | null; company_id?: number | null; municipality_id?: number | null }

/** Does the caller manage the one place that is named? */
export function managesPlace(call: Call, { department_id, company_id, municipality_id }: Place) {
  const { roles, managed_municipality_ids } = call.caller
  if (department_id) return call.manages(department_id)
  if (company_id) return managedCompanies(call).some(({ id }) => id === company_id)
  return roles.includes(ROLES.admin) || managed_municipality_ids.includes(municipality_id ?? 0)
}
