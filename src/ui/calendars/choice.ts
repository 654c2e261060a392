// Rules of choosing a date and a time: what may be chosen, and what typed texts mean.
import { dayOf, format, isValid, now, toDate, withTime, type Time } from '@/api/helpers/time'
import type { DateChoice, DatePickerMode } from '@/platform/datePicker.shared'

export type Limits = Pick<DateChoice, 'minimumDate' | 'maximumDate'>
/** What the fields hold. */
export type Texts = { day: string; time: string }

const MINUTE = 60_000
const dateOrNone = (time: Time) => (isValid(time) ? toDate(time) : undefined)

/** An end before the start gives way to it. */
export function limitsOf(minimum: Time, maximum: Time): Limits {
  const [minimumDate, end] = [dateOrNone(minimum), dateOrNone(maximum)]
  return { minimumDate, maximumDate: minimumDate && end && end < minimumDate ? minimumDate : end }
}

export function clamp(date: Date, { minimumDate, maximumDate }: Limits) {
  if (minimumDate && date < minimumDate) return minimumDate
  return maximumDate && date > maximumDate ? maximumDate : date
}

/** The time of day, "HH:mm", at which the clock stands on a day until somebody sets it. */
export type TimeOn = (day: string) => string

/** Whoever chooses another day and hasn't set the clock gets the time of that day. */
export function followDay(timeOn: TimeOn, next: Date, before: Date) {
  const [chosen, known] = [textsOf(next), textsOf(before)]
  const isSet = known.time !== timeOn(known.day) || chosen.time !== known.time
  return isSet || chosen.day === known.day ? next : withTime(chosen.day, timeOn(chosen.day))
}

/** Where a picker opens. */
export const startFrom = (date: Time, limits: Limits) => clamp(dateOrNone(date) ?? now(), limits)

export const textsOf = (date: Date): Texts => ({ day: dayOf(date), time: format(date, 'HH:mm') })

/** "20240517" is a day too. Empty while the text isn't one. */
export function readDay(text: string) {
  const [, year, month, day] = /^(\d{4})-?(\d\d)-?(\d\d)$/.exec(text.trim()) ?? []
  return year ? dayOf(`${year}-${month}-${day}`) : ''
}

/** "830" and "8.30" are times too. Empty while the text isn't one. */
export function readTime(text: string) {
  const [, hour, minute] = /^(\d\d?)[:.]?(\d\d)$/.exec(text.trim()) ?? []
  return hour ? format(`${hour}:${minute}`, 'HH:mm') : ''
}

/** Null while a text can't be read, or is beyond the limits. Those count by the day or by the minute. */
export function dateOf({ day, time }: Texts, mode: DatePickerMode, limits: Limits) {
  const date = withTime(readDay(day), readTime(time))
  const nearest = clamp(date, limits)
  const isWithin = mode === 'date' ? dayOf(nearest) === dayOf(date) : Math.abs(Number(nearest) - Number(date)) < MINUTE
  return isValid(date) && isWithin ? nearest : null
}

/** Whether any minute from the one time to the other can be chosen. */
export const isOpenBetween = (day: string, from: string, to: string, { minimumDate, maximumDate }: Limits) =>
  (!minimumDate || Number(withTime(day, to)) > Number(minimumDate) - MINUTE) &&
  (!maximumDate || withTime(day, from) <= maximumDate)
