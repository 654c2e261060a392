import type { User } from '../client/currentUser'
import { CUSTOMER, SUPPLIER, TALENT } from '../constants/users'
import type { DepartmentName } from '../departments'
import { uniqueById } from './uniqueById'

/** The departments that the active role can work for, each once, in rising order of id. */
export function departmentChoices(user: User | null): DepartmentName[] {
  const role = user?.roles[0]
  const departments = role === TALENT ? user?.talent_departments : user?.departments
  if (!departments || (role !== TALENT && role !== CUSTOMER && role !== SUPPLIER)) return []
  return uniqueById(departments).sort((one, other) => one.id - other.id)
}
