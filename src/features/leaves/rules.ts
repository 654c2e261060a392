import { minutesBetween } from '@/api/helpers/hours'
import { countDaysOfLeave, endsWithItsDay, type Time } from '@/api/helpers/time'
import { t } from '@/i18n'

/** On how many days leave is taken; up to four hours, to the nearest one, are half a day. Nothing while an end is missing. */
export function handleDays(from: Time, to: Time, translate = t, days = countDaysOfLeave(from, to)) {
  if (!from || !to) return ''
  if (days > 1) return translate('{days} days', { days })
  const isHalf = Math.round(minutesBetween(from, to) / 60) <= 4 && !endsWithItsDay(to)
  return translate(isHalf ? '0.5 day' : '1 day')
}
