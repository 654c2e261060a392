/*
 * Checks which days lie between two moments, how a calendar marks them, and in which time zone the
 * current year is taken.
 */
import { currentYearRange, enumerateDaysBetweenDates, getCalendarPlots } from './calendar'

// 47 hours hold one whole step, which makes two days; 49 hours hold two, which makes three.
// Swapped ends still give ascending days.
test.each([
  ['2024-03-01 08:00', '2024-03-03 07:00', ['2024-03-01', '2024-03-02']],
  ['2024-03-01 08:00', '2024-03-03 09:00', ['2024-03-01', '2024-03-02', '2024-03-03']],
  ['2024-04-01', '2024-03-30', ['2024-03-30', '2024-03-31', '2024-04-01']],
])('the days from %s to %s', (from, to, days) => expect(enumerateDaysBetweenDates(from, to)).toEqual(days))

test('calendar marks know the first and the last day', () => {
  const marks = getCalendarPlots('2024-03-30', '2024-04-01', { color: 'blue' })
  const ends = Object.entries(marks).map(([day, { startingDay, endingDay }]) => [day, startingDay, endingDay])
  expect(ends).toEqual([
    ['2024-03-30', true, false],
    ['2024-03-31', false, false],
    ['2024-04-01', false, true],
  ])
  expect(marks['2024-03-31']).toMatchObject({ color: 'blue', textColor: 'white', marked: true, dotColor: 'red' })
  // Here swapped ends are not put in order: they give no marks.
  expect(getCalendarPlots('2024-04-01', '2024-03-30')).toEqual({})
})

test('the year in force is that of Stockholm', () => {
  // 23:30 UTC is 00:30 on New Year's Day in Stockholm.
  jest.useFakeTimers({ now: new Date('2024-12-31T23:30:00Z') })
  expect(currentYearRange()).toEqual(['2025-01-01', '2025-12-01'])
  jest.useRealTimers()
})
