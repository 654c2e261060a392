// Role ids, as the server sends and expects them.
export const GUEST = 0
export const ADMIN = 1
export const CUSTOMER = 2
export const TALENT = 3
export const SUPPLIER = 4
export const DEPARTMENT_ADMIN = 5
export const COMPANY_ADMIN = 6
export const MUNICIPALITY_ADMIN = 7
export const DEPARTMENT_SUPERVISOR = 8

export const GUEST_STRING = 'guest'
export const ADMIN_STRING = 'admin'
export const CUSTOMER_STRING = 'customer'
export const TALENT_STRING = 'talent'
export const SUPPLIER_STRING = 'supplier'
export const DEPARTMENT_ADMIN_STRING = 'department admin'
export const COMPANY_ADMIN_STRING = 'company admin'
export const MUNICIPALITY_ADMIN_STRING = 'municipality admin'
export const DEPARTMENT_SUPERVISOR_STRING = 'department supervisor'

/** The roles that a signed-in user can have. "AMDIN" is the name that the system knows. */
export const USER_TYPES = {
  SUPER_ADMIN: ADMIN,
  CUSTOMER,
  TALENT,
  SUPPLIER,
  DEPARTMENT_ADMIN,
  COMPANY_ADMIN,
  MUNICIPALITY_AMDIN: MUNICIPALITY_ADMIN,
  DEPARTMENT_SUPERVISOR,
} as const

export type UserType = (typeof USER_TYPES)[keyof typeof USER_TYPES]

const SECTOR_ADMINS = { DEPARTMENT_ADMIN, COMPANY_ADMIN, MUNICIPALITY_AMDIN: MUNICIPALITY_ADMIN } as const

/** The sector admins both ways, by name and by id: a role is one of them exactly when it has an entry here. */
export const ADMIN_ROLES: typeof SECTOR_ADMINS & Readonly<Record<number, keyof typeof SECTOR_ADMINS>> = {
  ...SECTOR_ADMINS,
  [DEPARTMENT_ADMIN]: 'DEPARTMENT_ADMIN',
  [COMPANY_ADMIN]: 'COMPANY_ADMIN',
  [MUNICIPALITY_ADMIN]: 'MUNICIPALITY_AMDIN',
}
