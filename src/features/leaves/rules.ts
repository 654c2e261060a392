import { minutesBetween } from '@/api/helpers/hours'
import { endsWithItsDay, startOf, type Time } from '@/api/helpers/time'
import { t } from '@/i18n'

/**
 * How long leave lasts, to the nearest 24 hours; up to four hours are half a day. Until the end of a day whole days count,
 * whenever it began on the first. Nothing while an end is missing.
 */
export function handleDays(from: Time, to: Time, translate = t) {
  if (!from || !to) return ''
  const hours = minutesBetween(endsWithItsDay(to) ? startOf(from, 'day') : from, to) / 60
  const days = Math.round(hours / 24)
  if (Math.round(hours) <= 4) return translate('0.5 day')
  return days > 1 ? translate('{days} days', { days }) : translate('1 day')
}
