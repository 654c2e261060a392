/*
 * Checks the label, the dates and the day names of a week, also across the end of a month, of a
 * year and a change of clocks.
 */
import { datesOf, weekOf } from './week'

test.each([
  ['2025-03-09', 'Mar 03-09', '2025-03-03', '2025-03-09'],
  ['2025-01-27', 'Jan 27-02', '2025-01-27', '2025-02-02'],
  ['2026-01-01', 'Dec 29-04', '2025-12-29', '2026-01-04'],
  // The clocks change on its Sunday.
  ['2025-03-26 23:30', 'Mar 24-30', '2025-03-24', '2025-03-30'],
])('the week of %s', (day, label, first, last) => {
  const { displayedDate, fullDatesArr, headerDatesArr } = datesOf(weekOf(day))
  expect([displayedDate, fullDatesArr[0], fullDatesArr[6], fullDatesArr.length]).toEqual([label, first, last, 7])
  // The join begins with a comma because the first header is empty.
  expect(headerDatesArr.map((date) => date.slice(0, 3)).join()).toBe(',Mon,Tue,Wed,Thu,Fri,Sat,Sun')
})
