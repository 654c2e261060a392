import { CUSTOMER, SUPPLIER, TALENT } from '@/api/constants/users'

/** The roles that the menu offers to switch to, in its order. */
const SWITCHABLE = [TALENT, CUSTOMER, SUPPLIER]

export const otherRoles = (roles: number[]) => SWITCHABLE.filter((role) => roles.includes(role) && roles[0] !== role)
