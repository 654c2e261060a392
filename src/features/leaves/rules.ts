import { minutesBetween } from '@/api/helpers/hours'
import { add, difference, format, toDate, type Time } from '@/api/helpers/time'
import { t } from '@/i18n'

/** When leave begins on each of its days: none begins at the midnight, or in the morning after a night, that ends it. */
export function leaveStarts(from: Time, to: Time): Date[] {
  const end = format(to, 'HH:mm:ss') === '00:00:00' ? add(to, -1, 'days') : toDate(to)
  return Array.from({ length: Math.max(difference(from, end, 'days'), 0) + 1 }, (_, index) => add(from, index, 'days'))
}

/** How long leave lasts, to the nearest 24 hours; up to four hours are half a day. Nothing while an end is missing. */
export function handleDays(from: Time, to: Time, translate = t) {
  if (!from || !to) return ''
  const hours = minutesBetween(from, to) / 60
  const days = Math.round(hours / 24)
  if (Math.round(hours) <= 4) return translate('0.5 day')
  return days > 1 ? translate('{days} days', { days }) : translate('1 day')
}
