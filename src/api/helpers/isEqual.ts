import { replaceEqualDeep } from '@tanstack/react-query'
import { format } from './time'

/** Whether records say the same, however deep; the order of their fields is no difference. */
export const isEqual = (one: unknown, other: unknown) => replaceEqualDeep(one, other) === one

const MOMENT = /\d{4}-\d\d-\d\d([ T]\d\d:\d\d[\d:.]*(Z|[+-]\d\d:?\d\d)?)?/g

function gistOf(state: unknown): string {
  if (typeof state !== 'object' || !state) {
    return String(state ?? '').replace(MOMENT, (time) => format(time, 'YYYY-MM-DD HH:mm'))
  }
  const parts = Object.entries(state).map(([key, value]) => [Array.isArray(state) ? '' : key, gistOf(value)])
  const told = parts.filter(([, text]) => text).sort()
  return told.length ? JSON.stringify(told) : ''
}

/**
 * Whether they mean the same, though the server writes one record in several ways: its moments with or without seconds,
 * numbers as texts, nothing as null or not at all, and lists in another order.
 */
export const meansSame = (one: unknown, other: unknown) => gistOf(one) === gistOf(other)
