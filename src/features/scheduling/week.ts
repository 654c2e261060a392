import { add, format, listDays, startOf, type Time } from '@/api/helpers/time'

/** The week of a day, Monday to Sunday, in all the ways in which the board writes it. Its words are English everywhere. */
export function weekOf(day: Time) {
  const startDate = startOf(day, 'week')
  const endDate = add(startDate, 6, 'days')
  const fullDatesArr = listDays(startDate, endDate)
  return {
    dateRange: { startDate, endDate },
    /** "Mar 03-09" */
    displayedDate: `${format(startDate, 'MMM DD')}-${format(endDate, 'DD')}`,
    /** "2025-03-03" */
    fullDatesArr,
    /** "Mon 03", behind an empty one for the column of the talents. */
    headerDatesArr: ['', ...fullDatesArr.map((date) => format(date, 'ddd DD'))],
  }
}
