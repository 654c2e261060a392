import type { StoredFile } from '@/api/files'
import { difference, format, isAfter, isValid, now, toDate, type Time } from '@/api/helpers/time'

/** Newest first. Those found by their titles stay in the server's order. */
export function shownDocuments(files: readonly StoredFile[], searchText: string) {
  if (!searchText.trim()) return [...files].sort((a, b) => Number(toDate(b.created_at)) - Number(toDate(a.created_at)))
  return files.filter(({ display_name }) => display_name?.toLowerCase().includes(searchText.toLowerCase()))
}

/** Null for a document that never expires. */
export function formatDocExpiryDate(expire_at: Time, at = now()) {
  if (!expire_at || !isValid(expire_at)) return null
  const isExpired = !isAfter(expire_at, at)
  return { isExpired, date: format(expire_at, isExpired ? 'DD MMM, YYYY @ HH:mm' : 'DD MMM, YYYY') }
}

/** How long a document is still valid: "3 days". Empty when that is long. */
export function calculateExpiredDuration(expire_at: Time, at = now()) {
  const days = difference(at, expire_at, 'days')
  const hours = difference(at, expire_at, 'hours')
  if (days > 20) return ''
  if (days) return inWords(days, 'day')
  return hours ? inWords(hours, 'hour') : inWords(difference(at, expire_at, 'minutes'), 'minute')
}

const inWords = (count: number, unit: string) => `${count} ${unit}${count > 1 ? 's' : ''}`
