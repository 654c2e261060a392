import { replaceEqualDeep } from '@tanstack/react-query'

/** Whether records say the same, however deep; the order of their fields is no difference. */
export const isEqual = (one: unknown, other: unknown) => replaceEqualDeep(one, other) === one
