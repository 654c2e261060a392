import { t, useT } from '@/i18n'
import { HOUR, MINUTE } from './clock/wall'
import { add, difference, format, now, toDate, type Time, type Unit } from './time'
import { getTimeAgo } from './timeAgo'

type TextUnit = 'hours' | 'hours.minutes' | 'hours&minutes'
type Difference<Chosen> = false | (Chosen extends TextUnit ? string | null : number)

const DAY_IN_MINUTES = 24 * 60

const spanTexts: Record<TextUnit, (span: number, translate: typeof t) => string> = {
  hours: (span) => (Math.trunc(span / MINUTE) / 60).toFixed(2),
  'hours.minutes': (span) => `${Math.trunc(span / HOUR) % 24}.${Math.abs(Math.trunc(span / MINUTE) % 60)}`,
  // Read as a time of day, so half an hour less than nothing is 23 hours and 30 minutes.
  'hours&minutes': (span, translate) => {
    const time = ((Math.floor(span / MINUTE) % DAY_IN_MINUTES) + DAY_IN_MINUTES) % DAY_IN_MINUTES
    const [hours, minutes] = [Math.floor(time / 60), time % 60]
    const minutesText = minutes ? `${String(minutes).padStart(2, '0')} ${translate('brv_label_mins')}` : ''
    return hours ? `${hours} ${translate('brv_label_hrs')} ${minutesText}` : minutesText
  },
}

/**
 * "minutes" counts whole ones; "hours" is "7.50", "hours.minutes" 7 h 30 min as "7.30", "hours&minutes" "7 hrs 30 mins"
 * (all three null when a time can't be read); any longer unit counts at least 1. False when both times are missing.
 */
export function getTimeDifference<Chosen extends TextUnit | Unit = 'days'>(
  start: Time,
  end: Time,
  unit?: Chosen,
  pattern?: string,
  zone?: string,
  translate = t,
): Difference<Chosen> {
  const measure = (chosen: TextUnit | Unit) => {
    if (!start && !end) return false
    const [from, to] = [toDate(start, pattern, zone), toDate(end, pattern, zone)]
    if (chosen in spanTexts) {
      const span = to.getTime() - from.getTime()
      return Number.isNaN(span) ? null : spanTexts[chosen as TextUnit](span, translate)
    }
    const count = difference(from, to, chosen as Unit)
    return count === 0 && chosen !== 'minutes' ? 1 : count
  }
  return measure(unit ?? 'days') as Difference<Chosen>
}

/** "14:30:00" by a pattern. */
const formatTime = (time: string | null | undefined, pattern = 'HH:mm') =>
  format((time ?? '').split(':').slice(0, 2).join(':'), pattern)

/** With a capital first letter and no other. Without a date it is the present one. */
function formatDate(date: Time = now(), pattern = 'YYYY-MM-DD') {
  const text = format(date, pattern)
  return text.charAt(0).toUpperCase() + text.slice(1).toLowerCase()
}

const formatTimestamp = (time: Time, pattern = 'YYYY-MM-DD @ HH:mm', zone?: string) => format(time, pattern, zone)

const formatExpiry = (time: Time, pattern = 'MMM DD, YYYY @ HH:mm', zone?: string) =>
  time ? format(time, pattern, zone) : { isExpired: null }

const getTimeNow = (pattern = 'HH:mm:ss', addMinutes = 0, zone?: string) =>
  format(add(now(), addMinutes, 'minutes'), pattern, zone)

export function useTime() {
  const translate = useT()
  return {
    formatTime,
    formatDate,
    getTimeAgo,
    formatTimestamp,
    formatExpiry,
    getTimeNow,
    getTimeDifference: <Chosen extends TextUnit | Unit = 'days'>(
      start: Time,
      end: Time,
      unit?: Chosen,
      pattern?: string,
      zone?: string,
    ) => getTimeDifference(start, end, unit, pattern, zone, translate),
  }
}
