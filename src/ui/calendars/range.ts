// From one day to another.
import { listDays } from '@/api/helpers/time'
import type { Theme } from '../theme/theme'
import type { DayMark } from './DayPicker'

export type DayRange = { startDate: string | null; endDate: string | null }

/** The days may come in either order. */
export function rangeOf(days: readonly string[]): DayRange {
  const [startDate = null, endDate = startDate] = [...days].sort()
  return { startDate, endDate }
}

/** Marks for a month of buttons: the ends stand out, the days between them join them. */
export function marksOf({ startDate, endDate }: DayRange, { colors }: Theme): Record<string, DayMark> {
  const { blue1, blue3, white } = colors.palettes
  const markOf = (day: string): DayMark => {
    const [startingDay, endingDay] = [day === startDate, day === endDate]
    return startingDay || endingDay ? { startingDay, endingDay, color: blue3, textColor: white } : { color: blue1 }
  }
  return Object.fromEntries(listDays(startDate, endDate).map((day) => [day, markOf(day)]))
}
