/*
 * Checks the repetition rules as plain functions: options go in, and the new frequency, pattern
 * and selected days are compared.
 */
import { NO_REPETITION } from '../form'
import * as rules from './rules'

/**
 * The first Tuesday of its month; the expected patterns "Tue", "05" and "tuesday" all derive from
 * it.
 */
const TUESDAY = '2026-05-05 08:00:00'

test('days stay chosen while the unit changes', () => {
  const weekly = rules.chooseUnit(NO_REPETITION, 'week', TUESDAY)
  expect(weekly).toMatchObject({ repeat_frequency: 'weekly', days_pattern: ['Tue'] })
  // Monday is chosen second but comes first, because the pattern follows the order of WEEKDAYS.
  const both = rules.toggleDay(weekly, 'Mon')
  expect(both.days_pattern).toEqual(['Mon', 'Tue'])
  // A daily repetition empties the pattern but leaves selected_days alone, from which the step
  // back to weeks restores both days.
  const daily = rules.chooseUnit(both, 'day', TUESDAY)
  expect(daily).toMatchObject({ repeat_frequency: 'daily', days_pattern: [] })
  expect(rules.chooseUnit(daily, 'week', TUESDAY).days_pattern).toEqual(['Mon', 'Tue'])
})

test('a month repeats on a date or on a weekday', () => {
  const monthly = rules.chooseUnit(NO_REPETITION, 'month', TUESDAY)
  expect(monthly.days_pattern).toEqual(['05'])
  const onWeekday = rules.chooseMonthly(monthly, TUESDAY, true)
  expect(onWeekday.days_pattern).toEqual(['tuesday'])
  expect(rules.followStart(onWeekday, '2026-05-06').days_pattern).toEqual(['wednesday'])
})

// The day of the month divided by 7 and rounded up: 7 gives 1, 8 gives 2 and 31 gives 5.
test.each([
  ['2026-05-05', '1st'],
  ['2026-03-07', '1st'],
  ['2026-03-08', '2nd'],
  ['2026-03-31', '5th'],
])('%s is the %s of its weekday in the month', (day, week) => expect(rules.weekOfTheMonth(day)).toBe(week))

test('a stored repetition is read, whoever wrote it', () => {
  expect(rules.readRepetition({ repeat_frequency: 'week' as 'weekly', days_pattern: ['Wed'] })).toMatchObject({
    repeat_frequency: 'weekly',
    repeat_interval: 1,
    selected_days: { Mon: false, Wed: true },
  })
})
