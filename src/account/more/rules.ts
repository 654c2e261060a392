import type { User } from '@/api/client/currentUser'
import { CUSTOMER, SUPPLIER, TALENT } from '@/api/constants/users'
import type { DepartmentName } from '@/api/departments'
import { uniqueById } from '@/api/helpers/uniqueById'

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
  return uniqueById(departments).sort((one, other) => one.id - other.id)
}
