import type { User } from '../client/currentUser'
import { CUSTOMER, GUEST, SUPPLIER, TALENT } from '../constants/users'
import type { DepartmentName } from '../departments'
import { uniqueById } from './uniqueById'

const departmentsOf = ({ roles, departments, talent_departments }: Partial<User>) =>
  roles?.[0] === TALENT ? talent_departments : departments

const hasDepartments = ({ roles }: Partial<User>) => [CUSTOMER, SUPPLIER, TALENT].some((role) => role === roles?.[0])

/** The departments that the active role can work for, each once, in rising order of id. */
export function departmentChoices(user: User | null): DepartmentName[] {
  if (!user || !hasDepartments(user)) return []
  return uniqueById(departmentsOf(user) ?? []).sort((one, other) => one.id - other.id)
}

export const FALLBACK_DEPARTMENT = 1

/** The department that a user starts in: the first of the active role's own. Admins start without one. */
export const defaultDepartment = (user: Partial<User> = {}): number | null =>
  hasDepartments(user) ? (departmentsOf(user)?.[0]?.id ?? FALLBACK_DEPARTMENT) : null

/** By role, the department that it had last. `isElsewhere`: a notification led to one that was never the role's own. */
export type LastDepartments = Record<number, { id: number | null; isElsewhere: boolean }>

const roleOf = ({ roles }: User) => roles[0] ?? GUEST

/** Whether "Choose Department" offers it; where that offers nothing, every department will do. */
function isOffered(user: User, department: number | null) {
  const choices = departmentChoices(user)
  return !choices.length || choices.some(({ id }) => id === department)
}

type Change = { before: User; after: User; active: number | null; last: LastDepartments }

/**
 * Where somebody goes on whose role has changed, or what belongs to it: in the department that the role had last, else in
 * the active one, else in the role's first.
 */
export function departmentAfter({ before, after, active, last }: Change) {
  const departments: LastDepartments = {
    ...last,
    [roleOf(before)]: { id: active, isElsewhere: !isOffered(before, active) },
  }
  const back = departments[roleOf(after)]
  if (back && (back.isElsewhere || isOffered(after, back.id))) return { id: back.id, departments }
  return { id: isOffered(after, active) ? active : defaultDepartment(after), departments }
}
