/*
 * Checks the wording of ages and time differences, and that a mounted hook keeps up with the
 * clock. Fake timers start each test at the same noon, from which ages are subtracted and which
 * the hook's present-time answers show. The hook's minute timer runs on them too, so a test can
 * let minutes pass at once.
 */
import { act, renderHook } from '@testing-library/react-native'
import { getTimeAgo } from './timeAgo'
import { getTimeDifference, useTime, useToday } from './useTime'

const NOON = new Date('2024-06-15T12:00:00+02:00').getTime()
const SECOND = 1000
const MINUTE = 60 * SECOND
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR

beforeEach(() => jest.useFakeTimers({ now: NOON }))
afterEach(() => jest.useRealTimers())

// The pairs sit on either side of each limit, where rounding tips over: 21.4 hours round to 21 and
// stay hours, 21.5 round to 22, which is the limit, and become a day. Negative ages are times to
// come.
test.each([
  [44 * SECOND, 'Now'],
  [44.5 * SECOND, '1m'],
  [89 * SECOND, '1m'],
  [90 * SECOND, '2m'],
  [44 * MINUTE, '44m'],
  [44.5 * MINUTE, '1h'],
  [89 * MINUTE, '1h'],
  [90 * MINUTE, '2h'],
  [21.4 * HOUR, '21h'],
  [21.5 * HOUR, '1d'],
  [36 * HOUR, '2d'],
  [25.4 * DAY, '25d'],
  [25.5 * DAY, '1M'],
  [100 * DAY, '3M'],
  [330 * DAY, 'a year ago'],
  [800 * DAY, '2 years ago'],
  [-44 * SECOND, 'Now'],
  [-5 * MINUTE, 'in 5 minutes'],
  [-DAY, 'in a day'],
])('%d ms ago is "%s"', (age, text) => expect(getTimeAgo(NOON - age)).toBe(text))

test('the age of a text of the wire', () => {
  expect(getTimeAgo('2024-06-15 11:30:00')).toBe('30m')
  expect([undefined, 'nonsense'].map((text) => getTimeAgo(text))).toEqual(['', ''])
})

// One span goes through all five units. In "hours.minutes" the part after the point is minutes
// without padding, so 8 h 5 min is "8.5". An end 30 minutes before the start is -30 minutes, but
// wraps round the day to 23 hrs 30 mins.
test.each([
  ['10:00:00', '18:00:00', [480, '8.00', '8.0', '8 hrs ', 1]],
  ['10:00:00', '18:30:59', [510, '8.50', '8.30', '8 hrs 30 mins', 1]],
  ['10:00:00', '18:05:00', [485, '8.08', '8.5', '8 hrs 05 mins', 1]],
  ['10:00:00', '10:00:00', [0, '0.00', '0.0', '', 1]],
  ['10:00:00', '09:30:00', [-30, '-0.50', '0.30', '23 hrs 30 mins', 1]],
  ['10:00:00', 'nonsense', [NaN, null, null, null, NaN]],
] as const)('from %s to %s', (start, end, expected) => {
  const units = ['minutes', 'hours', 'hours.minutes', 'hours&minutes', 'days'] as const
  expect(units.map((unit) => getTimeDifference(`2024-03-01 ${start}`, `2024-03-01 ${end}`, unit))).toEqual(expected)
})

test('days and missing times', () => {
  // The clocks go forward on 31 March, so only 71 hours pass, yet the wall clock counts 3 days.
  expect(getTimeDifference('2024-03-30 12:00', '2024-04-02 12:00')).toBe(3)
  expect(getTimeDifference('2024-03-05', '2024-03-01')).toBe(-4)
  expect(getTimeDifference('01-03-2024', '04-03-2024', 'days', 'DD-MM-YYYY')).toBe(3)
  expect(getTimeDifference(null, undefined, 'minutes')).toBe(false)
  expect(getTimeDifference('2024-03-05', null, 'minutes')).toBeNaN()
})

test('ages grow and days change on an open screen', () => {
  jest.setSystemTime(new Date('2024-06-15T23:58:30+02:00'))
  const { result } = renderHook(() => [useTime().getTimeAgo('2024-06-15 23:50:00'), useToday()])
  expect(result.current).toEqual(['9m', '2024-06-15'])
  // The age goes from 8.5 minutes, rounded to 9, to 10.5, rounded to 11, and midnight is passed on
  // the way. `act` lets the timers' updates render before the result is read.
  act(() => jest.advanceTimersByTime(2 * MINUTE))
  expect(result.current).toEqual(['11m', '2024-06-16'])
})

test('what the hook answers beside', () => {
  const { formatTime, formatDate, formatTimestamp, formatExpiry, getTimeNow } = renderHook(useTime).result.current
  expect([formatTime('14:30:59', 'HH:mm:ss'), formatTime(null)]).toEqual(['14:30:00', ''])
  expect([formatDate('2024-06-03', 'dddd DD MMM'), formatDate(undefined)]).toEqual(['Monday 03 jun', '2024-06-15'])
  expect([formatTimestamp('2024-06-03 08:00:00'), formatTimestamp(null)]).toEqual(['2024-06-03 @ 08:00', ''])
  expect([formatExpiry('2024-06-03'), formatExpiry('')]).toEqual(['Jun 03, 2024 @ 00:00', { isExpired: null }])
  // Noon in Stockholm in June is 19:00 in Tokyo, and the 5 added minutes make it 19:05.
  expect([getTimeNow(), getTimeNow('HH:mm', 5, 'Asia/Tokyo')]).toEqual(['12:00:00', '19:05'])
})
