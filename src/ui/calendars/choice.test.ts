/*
 * Runs tables of typed texts, limits and day changes through the rules of choosing a date. Most
 * rows are written as short texts that are split or formatted again, so a result is compared as
 * one string. A refused choice appears as an empty text or a dash.
 */
import type { DatePickerMode } from '@/platform/datePicker.shared'
import { format, toDate } from '@/api/helpers/time'
import { dateOf, followDay, limitsOf, readDay, readTime } from './choice'

test.each([
  [readDay, '2024-05-17 20240517 2024-02-30 2024-5-1 17-05-2024', '2024-05-17 2024-05-17 - - -'],
  [readTime, '08:30 830 8.30 0:05 24:00 8:60 8 soon', '08:30 08:30 08:30 00:05 - - - -'],
])('%p understands what people type', (read, typed, expected) => {
  expect(
    typed
      .split(' ')
      .map((text) => read(text) || '-')
      .join(' '),
  ).toBe(expected)
})

/**
 * The start has seconds that typed texts can't carry: 14:05 is read as 14:05:00, 30 seconds early,
 * and is moved to 14:05:30. 14:04 is 90 seconds early and is refused.
 */
const LIMITS = limitsOf('2024-05-17 14:05:30', '2024-05-20 10:00')

test.each<[DatePickerMode, string, string, string]>([
  ['datetime', '2024-05-17', '14:04', ''],
  // The minute in which the limit lies can be chosen, and gives the limit.
  ['datetime', '2024-05-17', '14:05', '17 14:05:30'],
  ['datetime', '2024-05-20', '10:00', '20 10:00:00'],
  ['datetime', '2024-05-20', '10:01', ''],
  ['date', '2024-05-17', '08:00', '17 14:05:30'],
  ['date', '2024-05-16', '23:00', ''],
  ['date', '2024-05-21', '00:00', ''],
  ['time', '2024-05-18', 'x', ''],
])('limits of a %s: %s %s', (mode, day, time, expected) => {
  expect(format(dateOf({ day, time }, mode, LIMITS), 'D HH:mm:ss')).toBe(expected)
})

test.each([
  ['17 14:05', '20 14:05', '20 00:00'],
  ['20 00:00', '17 00:00', '17 14:05'],
  ['it was set: 17 09:00', '20 09:00', '20 09:00'],
  ['it is set: 17 14:05', '17 00:00', '17 00:00'],
])('the time goes with the day until it is set: %s, then %s', (before, next, expected) => {
  const timeOn = (day: string) => (day === '2024-05-17' ? '14:05' : '00:00')
  // The last eight characters, as in "17 14:05", are the day and time; words before them just name
  // the case.
  const [one, other] = [next, before].map((text) => toDate(`2024-05-${text.slice(-8)}`)) as [Date, Date]
  expect(format(followDay(timeOn, one, other), 'DD HH:mm')).toBe(expected)
})
