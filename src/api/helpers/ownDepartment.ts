import { readList } from '../client/answers'
import type { User } from '../client/currentUser'
import { ADMIN, TALENT } from '../constants/users'
import type { DepartmentName } from '../departments'

/** Admins have all of them. Who has left a pool keeps their shifts in it. */
const WHEREVER: (number | undefined)[] = [ADMIN, TALENT]

/**
 * The department as one that is the user's in their active role: because they work there or manage it, also by its company
 * or municipality, which the server alone can tell. Null once it was taken from them.
 */
export async function findOwnDepartment(user: User, id: number): Promise<Partial<DepartmentName> | null> {
  const { roles, departments = [], talent_departments = [], managed_departments = [] } = user
  const isIt = (department: DepartmentName) => department.id === id
  if (WHEREVER.includes(roles[0])) return [...departments, ...talent_departments].find(isIt) ?? { id }
  const known = [...departments, ...managed_departments].find(isIt)
  if (known) return known
  const managed = await readList<DepartmentName>('my-departments', 'departments', { includeUserType: false })
  return managed.find(isIt) ?? null
}
