/*
 * Checks by tables how a shift is judged against its booking and how its length is worded. `at`
 * puts every time on one date, so a night shift, 22:00 to 06:00, ends before it begins as written.
 * No case hands in a `t`, so the expected words are the default one's.
 */
import { calculateDuration, handleShortOverTime } from './timesheets'

const at = (time: string) => `2024-03-01 ${time}`

// A gap of exactly 15 minutes still passes: 08:00 to 16:15 is 495 minutes, 15 over 480, and 16:16
// is the first to earn a word.
test.each([
  [480, '08:00', '16:15', null],
  [480, '08:00', '16:16', 'Overtime'],
  [480, '07:45', '15:45', null],
  [480, '08:00', '15:45', null],
  [480, '08:00', '15:44', 'Short-time'],
  ['480', '08:00', '16:16', 'Overtime'],
  [0, '08:00', '16:16', null],
  [undefined, '08:00', '16:16', null],
])('%s minutes booked, worked from %s to %s: %s', (booked, start, end, word) =>
  expect(handleShortOverTime(booked, { check_in_time: at(start), check_out_time: at(end) })).toBe(word),
)

// In mode 3, 7.99 hours become 479 whole minutes, 1 short and within the margin; 7.5 become 450,
// 30 short.
test.each([
  ['an open shift', { check_in_time: at('08:00') }, null],
  ['no times', {}, null],
  ['hours in mode 3', { mode_id: 3, hours: 7.99 }, null],
  ['few hours in mode 3', { mode_id: 3, hours: '7.5' }, 'Short-time'],
  ['hours in another mode', { mode_id: 2, hours: 7.5 }, null],
  ['its own flag', { isShortTime: true }, 'Short-time'],
  ['both flags', { isShortTime: true, isOverTime: true }, 'Overtime'],
])('8 hours booked, %s', (_, timesheet, word) => expect(handleShortOverTime(480, timesheet)).toBe(word))

test('flags can be left aside', () => expect(handleShortOverTime(480, { isOverTime: true }, true)).toBeNull())

test.each([
  ['mode3', { hours: 1 }, '1 hour'],
  ['mode3', { hours: 7.5 }, '7.5 hours'],
  ['mode1', { hours: 7.5 }, '7.5 hours'],
  ['mode1', { hours: 0 }, '--'],
  ['mode1', { check_in_time: at('09:00') }, '40 min'],
  ['mode1', { check_in_time: at('08:00:50'), check_out_time: at('16:00:10') }, '8 hours'],
  ['mode1', { check_in_time: at('08:00'), check_out_time: at('16:20') }, '8.33 hours'],
  ['mode1', { check_in_time: at('08:00'), check_out_time: at('09:00') }, '1 hour'],
  ['mode1', { check_in_time: at('08:00'), check_out_time: at('09:30') }, '1.5 hours'],
  ['mode1', { check_in_time: at('08:00'), check_out_time: at('16:00') }, '8 hours'],
  ['mode1', { check_in_time: at('22:00'), check_out_time: at('06:00') }, '8 hours'],
  ['mode3', { hours: 0, check_in_time: at('08:00'), check_out_time: at('16:00') }, '8 hours'],
])('in %s %j lasts "%s"', (mode, timesheet, text) => {
  // An open shift is measured up to now, so the clock must stand still: 09:00 to 09:40 gives the
  // 40 min.
  jest.useFakeTimers({ now: new Date('2024-03-01T09:40:00+01:00') })
  expect(calculateDuration(timesheet, mode)).toBe(text)
  jest.useRealTimers()
})
