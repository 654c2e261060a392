// Who is signed in, in which role and for which department: read by nearly every screen.
import { createContext, use, useState, type ReactNode } from 'react'
import * as users from '../constants/users'
import {
  updateCurrentUser,
  updateUserSettings,
  useCurrentUser,
  useUserSettings,
  type Settings,
  type User,
} from './currentUser'

/**
 * A role without an entry here has no name: `getActiveRoleName` is then undefined.
 */
const ROLE_NAMES: Record<number, string> = {
  [users.ADMIN]: users.ADMIN_STRING,
  [users.CUSTOMER]: users.CUSTOMER_STRING,
  [users.TALENT]: users.TALENT_STRING,
  [users.SUPPLIER]: users.SUPPLIER_STRING,
}

const SECTOR_ADMINS: number[] = [users.DEPARTMENT_ADMIN, users.COMPANY_ADMIN, users.MUNICIPALITY_ADMIN]

/** The main roles count while they are active; the administrator roles count in any place of the list. */
function rolesOf(user: User | null) {
  // The first role in the list is the active one. With `[TALENT, COMPANY_ADMIN]`, `isTalent`,
  // `isCompanyAdmin` and `isSectorAdmin` are true and `isCustomer` is false. No user, or an empty
  // list, counts as GUEST.
  const roles = user?.roles ?? []
  const active = roles[0] ?? users.GUEST
  return {
    getActiveRole: active,
    getActiveRoleName: ROLE_NAMES[active],
    isAdmin: active === users.ADMIN,
    isCustomer: active === users.CUSTOMER,
    isTalent: active === users.TALENT,
    isSupplier: active === users.SUPPLIER,
    isSectorAdmin: roles.some((role) => SECTOR_ADMINS.includes(role)),
    isMunicipalityAdmin: roles.includes(users.MUNICIPALITY_ADMIN),
    isCompanyAdmin: roles.includes(users.COMPANY_ADMIN),
    isDepartmentAdmin: roles.includes(users.DEPARTMENT_ADMIN),
  }
}

/**
 * The active department is looked up among the user's own. If its id isn't there, the department
 * and its municipality are undefined, while `getActiveDeptID` still gives the id.
 * `isActiveDepartmentAdmin` goes by the managed departments instead, not by roles.
 */
function departmentsOf(user: User | null, departmentId: number | null) {
  const department = user?.departments?.find(({ id }) => id === departmentId)
  const municipality = department?.company?.municipality
  const managed = user?.managed_departments ?? []
  const managedIds = managed.map(({ id }) => id)
  return {
    getActiveDeptID: departmentId,
    getActiveUserDepartments: user?.departments,
    getActiveDepartment: department,
    getActiveMunicipality: municipality,
    getActiveMunicipalityID: municipality?.id,
    getManagedMunicipalities: user?.managed_municipalities ?? [],
    getManagedCompanies: user?.managed_companies ?? [],
    getManagedDepartments: managed,
    getManagedDepartmentsIDs: managedIds,
    isActiveDepartmentAdmin: departmentId !== null && managedIds.includes(departmentId),
  }
}

/** Everything that screens ask about the user, derived from the record and the settings. */
export function describeUser(user: User | null, userSettings: Settings) {
  return {
    currentUSer: user,
    userSettings,
    getActiveUser: user,
    getActiveUserID: user?.id,
    getActiveUserName: user?.name,
    getActiveUserAvatar: user?.avatar_url,
    getActiveUserEmail: user?.email,
    getActiveUserToken: user?.token,
    // Unlike its neighbours this is a function: it builds a new array at each call, so its result
    // is no stable dependency for an effect.
    getTalentGroups: () => (user?.talent_group_members ?? []).map((member) => member.talent_group_id),
    ...rolesOf(user),
    ...departmentsOf(user, userSettings.department_id),
    updateUserSettings,
    updateCurrentUser,
  }
}

/**
 * Derived from the function, so a field added there reaches the readers of the context without a
 * second declaration.
 */
export type UserSettings = ReturnType<typeof describeUser>

/**
 * Stands in until there are settings, and outside any provider.
 */
const NOBODY = { department_id: null }

/**
 * Without a `Provider` above them, readers get a guest with no department rather than an error.
 */
export const UserSettingsContext = createContext<UserSettings>(describeUser(null, NOBODY))

export function Provider({ children }: { children: ReactNode }) {
  // While there is no record yet, screens see the same as when nobody is signed in.
  const { data: user = null } = useCurrentUser()
  const { data: settings = NOBODY } = useUserSettings()
  return <UserSettingsContext value={describeUser(user, settings)}>{children}</UserSettingsContext>
}

/**
 * Gives the nearest provider's value, so inside `InItsDepartment` the active department is that of
 * the form.
 */
export const useUserSettingsContext = () => use(UserSettingsContext)

/** For forms: they belong to the department in which they were opened, wherever the user has been since. */
export function InItsDepartment({ id, children }: { id?: number | null; children: ReactNode }) {
  const { currentUSer, userSettings } = useUserSettingsContext()
  // State keeps its first value: a form opened in department 5 stays there when the user switches
  // to 8, and also when `id` changes later.
  const [opened] = useState(id ?? userSettings.department_id)
  // If no department was known on opening, the form follows the current one.
  const department_id = opened ?? userSettings.department_id
  return (
    <UserSettingsContext value={describeUser(currentUSer, { ...userSettings, department_id })}>
      {children}
    </UserSettingsContext>
  )
}
