// Who may do what, by department.
import { ROLES, type Department, type User } from '../records/people'
import type { Database } from './database'

const DEPARTMENT_ROLES: number[] = [ROLES.customer, ROLES.supplier, ROLES.departmentAdmin, ROLES.supervisor]

const has = (user: User, role: number) => user.roles.includes(role)

/** Asks for many departments at once what `manages` asks for one. */
export function managedDepartments(db: Database, user: User): Department[] {
  if (has(user, ROLES.admin)) return db.departments.all()
  const isHere = DEPARTMENT_ROLES.some((role) => has(user, role))
  return db.departments.where((department) => {
    if (isHere && [...user.department_ids, ...user.managed_department_ids].includes(department.id)) return true
    if (has(user, ROLES.companyAdmin) && user.managed_company_ids.includes(department.company_id)) return true
    if (!has(user, ROLES.municipalityAdmin) || department.is_supplier) return false
    const municipalityId = db.companies.get(department.company_id).municipality_id
    return user.managed_municipality_ids.includes(municipalityId)
  })
}

export const manages = (db: Database, user: User, departmentId: number | null | undefined) =>
  managedDepartments(db, user).some((department) => department.id === departmentId)

/** Does a talent, or anybody else, work in this department? */
export const belongsTo = (user: User, departmentId: number | null | undefined) =>
  Boolean(departmentId) &&
  [...user.department_ids, ...user.talent_department_ids].some((ownId) => ownId === departmentId)

/** The users to whom news of a department goes: its customers, or a supplier's people. */
export const usersOf = (db: Database, departmentId: number, role: number) =>
  db.users.where((user) => has(user, role) && user.department_ids.includes(departmentId))
