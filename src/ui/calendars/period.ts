// The week or the month that a calendar shows.
import { add, endOf, format, now, startOf, withTime, type Time } from '@/api/helpers/time'

export type PeriodMode = 'week' | 'month'
export type Period = { start: Date; end: Date }

/** Of a week, both ends carry the present time of day, so that whole days lie between them. */
export function periodOf(date: Time, mode: PeriodMode): Period {
  const [start, end] = [startOf(date, mode), endOf(date, mode)]
  if (mode === 'month') return { start, end }
  const time = now()
  return { start: withTime(start, time), end: withTime(end, time) }
}

/** "Jun 15 - 21", "Jun 29 - Jul 5", "March"; with the year in front where it is asked for. */
export function titleOf(date: Time, mode: PeriodMode, hasYear = false) {
  const [start, end] = [startOf(date, mode), endOf(date, mode)]
  const year = hasYear ? format(start, 'YYYY ') : ''
  if (mode === 'month') return year + format(start, 'MMMM')
  const endPattern = format(start, 'MM') === format(end, 'MM') ? 'D' : 'MMM D'
  return `${year}${format(start, 'MMM D')} - ${format(end, endPattern)}`
}

export const stepFrom = (date: Time, mode: PeriodMode, step: -1 | 1) => add(date, step, `${mode}s`)
