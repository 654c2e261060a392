import { currentYearRange, enumerateDaysBetweenDates, getCalendarPlots } from './calendar'
import { handleMultipleItemsSelection, handleSingleItemSelection } from './selection'
import { sortTimeslots } from './timeslots'

const slot = (start: number, end: number) => ({ start: `2024-03-01 ${start}:00:00`, end: `2024-03-01 ${end}:00:00` })

test('timeslots are put in runs without overlaps', () => {
  const [early, late, noon, evening] = [slot(10, 12), slot(11, 14), slot(12, 15), slot(15, 17)]
  expect(sortTimeslots(early, [early, late, noon, evening])).toEqual([early, evening, late, noon])
  expect(sortTimeslots(undefined, [])).toEqual([])
})

test('equal timeslots all stay', () => {
  const slots = [slot(10, 12), slot(10, 12), slot(13, 14), slot(10, 12)]
  expect(sortTimeslots(slots[0], slots)).toEqual([slot(10, 12), slot(13, 14), slot(10, 12), slot(10, 12)])
})

const [anna, bo] = [
  { id: 1, name: 'Anna' },
  { id: 2, name: 'Bo' },
]

test('several items are chosen and given up one by one', () => {
  const both = handleMultipleItemsSelection(bo, { 1: anna })
  expect(both).toEqual({ 1: anna, 2: bo })
  expect(handleMultipleItemsSelection(anna, both)).toEqual({ 2: bo })
  expect(handleMultipleItemsSelection(anna, {}, 'name', 'id')).toEqual({ Anna: 1 })
  expect(handleMultipleItemsSelection(anna, { 1: null })).toEqual({ 1: anna })
})

test('a single choice replaces another and ends when repeated', () => {
  expect(handleSingleItemSelection(bo, { 1: anna })).toEqual({ 2: bo })
  expect(handleSingleItemSelection(anna, { 1: anna })).toEqual({})
  expect(handleSingleItemSelection(anna, { 1: 1 }, 'id', 'id')).toEqual({})
})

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
  expect(getCalendarPlots('2024-04-01', '2024-03-30')).toEqual({})
})

test('the year in force is that of Stockholm', () => {
  jest.useFakeTimers({ now: new Date('2024-12-31T23:30:00Z') })
  expect(currentYearRange()).toEqual(['2025-01-01', '2025-12-01'])
  jest.useRealTimers()
})
