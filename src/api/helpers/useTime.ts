import { useSyncExternalStore } from 'react'
import { t, useT } from '@/i18n'
import { MINUTE } from './clock/wall'
import { decimalHours, hoursAndMinutes } from './hours'
import { add, difference, format, now, toDate, today, type Time, type Unit } from './time'
import { getTimeAgo } from './timeAgo'

type TextUnit = 'hours' | 'hours.minutes' | 'hours&minutes'
type AnyUnit = TextUnit | Unit
type Difference<Chosen> = false | (Chosen extends TextUnit ? string | null : number)
type Measure = <Chosen extends AnyUnit = 'days'>(
  start: Time,
  end: Time,
  unit?: Chosen,
  pattern?: string,
  zone?: string,
) => Difference<Chosen>

const DAY_IN_MINUTES = 24 * 60

const texts: Record<TextUnit, (minutes: number, translate: typeof t) => string> = {
  hours: decimalHours,
  'hours.minutes': (minutes) => `${Math.trunc(minutes / 60) % 24}.${Math.abs(minutes % 60)}`,
  // A blank stands where the minutes would.
  'hours&minutes': (minutes, translate) => {
    const text = hoursAndMinutes(minutes % DAY_IN_MINUTES, translate)
    return text && minutes % 60 === 0 ? `${text} ` : text
  },
}

const isTextUnit = (unit: AnyUnit): unit is TextUnit => unit in texts

function measure(from: Date, to: Date, unit: AnyUnit, translate: typeof t) {
  const count = difference(from, to, isTextUnit(unit) ? 'minutes' : unit)
  if (isTextUnit(unit)) return Number.isNaN(count) ? null : texts[unit](count, translate)
  return count === 0 && unit !== 'minutes' ? 1 : count
}

const measureWith =
  (translate: typeof t): Measure =>
  <Chosen extends AnyUnit>(start: Time, end: Time, unit?: Chosen, pattern?: string, zone?: string) => {
    const [from, to] = [toDate(start, pattern, zone), toDate(end, pattern, zone)]
    const isAnyGiven = Boolean(start || end)
    return (isAnyGiven && measure(from, to, unit ?? 'days', translate)) as Difference<Chosen>
  }

/**
 * "minutes" counts whole ones; "hours" is "7.50", "hours.minutes" 7 h 30 min as "7.30", "hours&minutes" "7 hrs 30 mins"
 * (all three null when a time can't be read); any longer unit counts at least 1. False when both times are missing.
 * Components take it from `useTime`, where its words follow the language.
 */
export const getTimeDifference = measureWith(t)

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

export function everyMinute(notify: () => void) {
  const timer = setInterval(notify, MINUTE)
  return () => clearInterval(timer)
}

let ages = { minute: 0, getTimeAgo }

/** Another function each minute, so that whatever was drawn with it is drawn anew. */
function freshTimeAgo() {
  const minute = Math.floor(Date.now() / MINUTE)
  if (minute !== ages.minute) ages = { minute, getTimeAgo: (timestamp, zone) => getTimeAgo(timestamp, zone) }
  return ages.getTimeAgo
}

/** For components, which would go on showing the answer that `today` gave when they were first drawn. */
export const useToday = () => useSyncExternalStore(everyMinute, today)

/** The time of day, "HH:mm", as it passes. */
export const useClock = () => useSyncExternalStore(everyMinute, () => format(now(), 'HH:mm'))

export function useTime() {
  const translate = useT()
  const getFreshTimeAgo = useSyncExternalStore(everyMinute, freshTimeAgo)
  return {
    formatTime,
    formatDate,
    getTimeAgo: getFreshTimeAgo,
    formatTimestamp,
    formatExpiry,
    getTimeNow,
    getTimeDifference: measureWith(translate),
  }
}
