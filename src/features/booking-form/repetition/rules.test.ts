import { toDate } from '@/api/helpers/time'
import { initialForm, NO_REPETITION, type BookingForm, type Shift } from '../form'
import * as rules from './rules'

const TUESDAY = '2026-05-05 08:00:00'

test('days stay chosen while the unit changes', () => {
  const weekly = rules.chooseUnit(NO_REPETITION, 'week', TUESDAY)
  expect(weekly).toMatchObject({ repeat_frequency: 'weekly', days_pattern: ['Tue'] })
  const both = rules.toggleDay(weekly, 'Mon')
  expect(both.days_pattern).toEqual(['Mon', 'Tue'])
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

const shiftOn = (day: string): Shift => ({
  id: day,
  start_date: `2026-05-${day} 08:00:00`,
  end_date: `2026-05-${day} 16:00:00`,
})
const SHIFTS = ['04', '06', '08'].map(shiftOn)
const form = (changes: Partial<BookingForm> = {}): BookingForm => ({
  ...initialForm(toDate('2026-05-04 08:00')),
  end_date: '2026-05-08 16:00:00',
  ...changes,
})

test.each([
  ['04', { start_date: '2026-05-06 08:00:00' }],
  ['06', {}],
  ['08', { end_date: '2026-05-06 16:00:00' }],
])('without the shift of %s the booking has the others', (day, times) => {
  const bookings = SHIFTS.filter(({ id }) => id !== day)
  expect(rules.cancelShift(form(), SHIFTS, day)).toEqual({ bookings, ...times })
})

test('the last shift stays', () => expect(rules.cancelShift(form(), SHIFTS.slice(0, 1), '04')).toBeNull())

const at = (id: string, from: string, to: string): Shift => ({
  id,
  start_date: `2026-05-${id} ${from}:00`,
  end_date: `2026-05-${id} ${to}:00`,
})

test('one shift changes, or all do on their own days', () => {
  const edited = at('06', '09:00', '12:00')
  expect(rules.changeShift(form(), SHIFTS, edited, false)).toEqual({ bookings: [SHIFTS[0], edited, SHIFTS[2]] })
  expect(rules.changeShift(form(), SHIFTS, edited, true)).toEqual({
    bookings: ['04', '06', '08'].map((day) => at(day, '09:00', '12:00')),
    start_date: '2026-05-04 09:00:00',
    end_date: '2026-05-08 12:00:00',
  })
})

test('a single shift may go on after midnight', () => {
  const shifts = [shiftOn('04')]
  const single = form({ is_single_timeslot: true, end_date: '2026-05-04 16:00:00' })
  const night = { start_date: '2026-05-04 22:00:00', end_date: '2026-05-05 06:00:00' }
  expect(rules.changeShift(single, shifts, at('04', '22:00', '06:00'), false)).toMatchObject({
    bookings: [night],
    ...night,
  })
})
