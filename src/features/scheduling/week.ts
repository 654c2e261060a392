import { add, format, listDays, startOf, type Time } from '@/api/helpers/time'

export type DateRange = { startDate: Date; endDate: Date }

/** Monday to Sunday. */
export function weekOf(day: Time): DateRange {
  const startDate = startOf(day, 'week')
  return { startDate, endDate: add(startDate, 6, 'days') }
}

/** The range in all the ways in which the board writes it. Its words are English everywhere. */
export function datesOf({ startDate, endDate }: DateRange) {
  const fullDatesArr = listDays(startDate, endDate)
  return {
    /** "Mar 03-09" */
    displayedDate: `${format(startDate, 'MMM DD')}-${format(endDate, 'DD')}`,
    /** "2025-03-03" */
    fullDatesArr,
    /** "Mon 03", behind an empty one for the column of the talents. */
    headerDatesArr: ['', ...fullDatesArr.map((date) => format(date, 'ddd DD'))],
  }
}
