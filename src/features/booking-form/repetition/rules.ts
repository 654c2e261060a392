import { format, type Time } from '@/api/helpers/time'
import { NO_REPETITION, WEEKDAYS, type RepeatOptions, type Weekday } from '../form'

export const UNITS = { day: 'daily', week: 'weekly', month: 'monthly' } as const
export type Unit = keyof typeof UNITS

const unitOf = (frequency = 'daily') =>
  (Object.keys(UNITS) as Unit[]).find((unit) => frequency.startsWith(unit) || frequency === UNITS[unit]) ?? 'day'

/** A stored repetition; older ones say "week" for "weekly", and name the days in their pattern alone. */
export function readRepetition(stored: Partial<RepeatOptions>): RepeatOptions {
  const { days_pattern = [] } = stored
  const selected_days = Object.fromEntries(WEEKDAYS.map((day) => [day, days_pattern.includes(day)]))
  const repeat_frequency = UNITS[unitOf(stored.repeat_frequency)]
  return { ...NO_REPETITION, selected_days, ...stored, repeat_frequency }
}

/** "05" or "tuesday": the same day of each month. */
const monthlyPattern = (start: Time, isWeekday: boolean) => [
  isWeekday ? format(start, 'dddd').toLowerCase() : format(start, 'DD'),
]

/** Whether a monthly booking keeps to a weekday ("2nd Tuesday") and not to a date. */
export const isOnWeekday = ({ days_pattern = [] }: RepeatOptions) => Number.isNaN(Number(days_pattern[0] ?? 0))

/** The day of the month is always that of the start. */
export const followStart = (options: RepeatOptions, start: Time): RepeatOptions =>
  options.repeat_frequency === 'monthly'
    ? { ...options, days_pattern: monthlyPattern(start, isOnWeekday(options)) }
    : options

const daysIn = (selected: RepeatOptions['selected_days']) => WEEKDAYS.filter((day) => selected[day])

/** Weekly begins with the start's weekday, unless days were chosen before. */
export function chooseUnit(options: RepeatOptions, unit: Unit, start: Time): RepeatOptions {
  const repeat_frequency = UNITS[unit]
  if (unit === 'day') return { ...options, repeat_frequency, days_pattern: [] }
  if (unit === 'month') return { ...options, repeat_frequency, days_pattern: monthlyPattern(start, false) }
  const hasDays = daysIn(options.selected_days).length > 0
  const selected_days = hasDays ? options.selected_days : { ...options.selected_days, [format(start, 'ddd')]: true }
  return { ...options, repeat_frequency, selected_days, days_pattern: daysIn(selected_days) }
}

export function toggleDay(options: RepeatOptions, day: Weekday): RepeatOptions {
  const selected_days = { ...options.selected_days, [day]: !options.selected_days[day] }
  return { ...options, selected_days, days_pattern: daysIn(selected_days) }
}

/** The unit in which the booking repeats. */
export const unitOfOptions = ({ repeat_frequency }: RepeatOptions) => unitOf(repeat_frequency)

export const chooseMonthly = (options: RepeatOptions, start: Time, isWeekday: boolean): RepeatOptions => ({
  ...options,
  days_pattern: monthlyPattern(start, isWeekday),
})

const ORDINALS: Record<number, string> = { 1: '1st', 2: '2nd', 3: '3rd' }

/** How often the day's weekday has come in its month by then: "2nd". The server repeats a booking by the same count. */
export function weekOfTheMonth(date: Time) {
  const week = Math.ceil(Number(format(date, 'D')) / 7)
  return ORDINALS[week] ?? `${week}th`
}
