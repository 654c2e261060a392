import { add, format, listDays, startOf, type Time } from '@/api/helpers/time'
import type { DayRange } from '@/ui'

export type Dates = DayRange & { startDate: string }

export function weekRange(day: Time): Dates {
  const monday = startOf(day, 'week')
  return { startDate: format(monday, 'YYYY-MM-DD'), endDate: format(add(monday, 6, 'days'), 'YYYY-MM-DD') }
}

/** The first press begins a range, the second one ends it. One before the start begins it anew. */
export const pressDay = ({ startDate, endDate }: Dates, day: string): Dates =>
  endDate || day < startDate ? { startDate: day, endDate: null } : { startDate, endDate: day }

/** Until its end is chosen, the range is its first day alone. */
export const whole = ({ startDate, endDate }: Dates) => ({ startDate, endDate: endDate ?? startDate })

/** "Jan 02 - 08" */
export function labelOf(dates: Dates) {
  const { startDate, endDate } = whole(dates)
  return `${format(startDate, 'MMM DD')} - ${format(endDate, 'DD')}`
}

export function daysOf(dates: Dates) {
  const { startDate, endDate } = whole(dates)
  return ['', ...listDays(startDate, endDate).map((day) => format(day, 'ddd DD'))]
}
