import { CUSTOMER, SUPPLIER, TALENT } from '@/api/constants/users'
import type { User } from '@/api/currentUser'
import type { DepartmentName } from '@/api/departments'

/** The roles that the menu offers to switch to, in its order. */
const SWITCHABLE = [TALENT, CUSTOMER, SUPPLIER]

export const otherRoles = (roles: number[]) => SWITCHABLE.filter((role) => roles.includes(role) && roles[0] !== role)

/** The chosen role first, the others in their order. */
export const withActiveRole = (roles: number[], role: number) => [role, ...roles.filter((other) => other !== role)]

/** The departments that the active role can work for, each once, in rising order of id. */
export function departmentChoices(user: User | null): DepartmentName[] {
  const role = user?.roles[0]
  const departments = role === TALENT ? user?.talent_departments : user?.departments
  if (!departments || (role !== TALENT && role !== CUSTOMER && role !== SUPPLIER)) return []
  const byId = new Map<number, DepartmentName>()
  for (const department of departments) if (!byId.has(department.id)) byId.set(department.id, department)
  return [...byId.values()].sort((one, other) => one.id - other.id)
}
