/*
 * Checks how a day and a shift are guessed from bare times, with the clock fixed on 4 March 2025.
 * Short texts are turned into shifts, forms and time sheets by small helpers, so each table row
 * reads as one situation. The first table covers `meantBy`, the second the search for the same
 * hours a day earlier.
 */
import type { ManualEntry, Timesheet } from '@/api/timesheets'
import type { CalendarEntry } from '@/features/bookings'
import { meantBy, sheetOfDayBefore } from './meant'
import { EMPTY } from './rules'

/** "04 22:00-05 06:00", of March 2025. */
const shiftAt = (span: string) => {
  // Cut at the hyphen, the text above gives 2025-03-04 22:00:00 and 2025-03-05 06:00:00. The text
  // itself becomes the key, by which a row can name the shift it expects.
  const [start, end] = span.split('-')
  return { key: span, start_date: `2025-03-${start}:00`, end_date: `2025-03-${end}:00` } as CalendarEntry
}

/** "22:00-06:00", "8" hours, or nothing yet. */
const typed = (text: string) => {
  // A colon tells times from hours. The date stays that of `EMPTY`, since a chosen day would end
  // the guessing at once.
  const [checkIn = '', checkOut = ''] = text.split('-')
  return { ...EMPTY, ...(text.includes(':') ? { checkIn, checkOut } : { hours: text }) }
}

const LAST_NIGHT = '03 22:00-04 06:00'
const TONIGHT = '04 22:00-05 06:00'
const YESTERDAY = '03 08:00-03 16:00'
const TODAY = '04 08:00-04 16:00'
const LAST_EVENING = '03 15:00-03 23:00'
const EVENING = '04 15:00-04 23:00'
/**
 * Two shifts with a gap between them, so that entered times fit just one.
 */
const TWICE = ['03 07:00-03 11:00', '03 17:00-03 21:00']
/**
 * Two shifts that touch at 12:00, so that times can reach into both.
 */
const SPLIT = ['03 08:00-03 12:00', '03 12:00-03 16:00']
const THREE_DAYS = '02 08:00-04 17:00'

// Columns: clock, what was typed, its meaning, the open shifts, the expected day and shift. For
// 11:50 to 16:10 the first shift of `SPLIT` shares 10 minutes and needs more than 120, while the
// second shares all its 240 and is chosen. For 08:00 to 16:00 both share 240, and both began the
// day before, so none stands out and the result is undefined. At 03:00, 00:00 to 02:30 is already
// over, hence the 4th.
describe('on the 4th, who enters', () => {
  test.each([
    // In the morning.
    ['10:00', '', 'nothing yet', [LAST_NIGHT, TONIGHT], '04', LAST_NIGHT],
    ['10:00', '22:00-06:00', 'last night', [LAST_NIGHT, TONIGHT], '03', LAST_NIGHT],
    ['10:00', '22:00-06:00', 'the later one of two nights', ['02 22:00-03 06:00', LAST_NIGHT], '03', LAST_NIGHT],
    ['10:00', '22:00-06:00', 'a night without a booking', [], '03', undefined],
    ['10:00', '22:00-06:00', 'tonight in advance', [YESTERDAY, TONIGHT], '04', TONIGHT],
    [
      '10:00',
      '16:00-00:00',
      'an evening until midnight',
      ['03 16:00-04 00:00', '04 16:00-05 00:00'],
      '03',
      '03 16:00-04 00:00',
    ],
    ['07:00', '', 'nothing before work', [YESTERDAY, TODAY], '04', TODAY],
    ['07:00', '08:00-16:00', 'the day in advance', [YESTERDAY, TODAY], '04', TODAY],
    ['07:00', '8', 'its hours in advance', [YESTERDAY, TODAY], '04', TODAY],
    // After midnight.
    ['00:20', '', 'nothing after an evening', [LAST_EVENING, EVENING], '03', LAST_EVENING],
    ['00:20', '15:00-23:00', 'an evening', [LAST_EVENING, EVENING], '03', LAST_EVENING],
    ['00:20', '8', 'the hours of an evening', [LAST_EVENING, EVENING], '03', LAST_EVENING],
    ['00:20', '15:00-23:00', 'an evening without a booking, before a day', [TODAY], '03', undefined],
    ['00:20', '15:00-23:00', 'the coming evening, the last one being done', [YESTERDAY, EVENING], '04', EVENING],
    ['00:20', '17:00-21:00', 'the second of two shifts', [...TWICE, TODAY], '03', TWICE[1]],
    ['00:20', '11:50-16:10', 'the second of two in a row', SPLIT, '03', SPLIT[1]],
    ['00:20', '08:00-16:00', 'both of two in a row', [...SPLIT, TODAY], '03', undefined],
    ['03:00', '00:00-02:30', 'what is over', [LAST_EVENING], '04', undefined],
    ['03:00', '22:00-06:00', 'a night that runs', [LAST_NIGHT, TONIGHT], '03', LAST_NIGHT],
    // Of what lasts for days, each day may be entered.
    ['18:00', '08:00-17:00', 'the third day', [THREE_DAYS], '04', THREE_DAYS],
    ['00:20', '08:00-17:00', 'the second day', [THREE_DAYS], '03', THREE_DAYS],
  ])('at %s "%s", %s', (clock, text, _, spans, day, expected) => {
    // Handed in as an argument, so the results don't depend on when the tests run.
    const now = `2025-03-04 ${clock}`
    const meant = meantBy(typed(text), spans.map(shiftAt), now)
    expect([meant.date, meant.likely]).toEqual([`2025-03-${day}`, expected])
  })
})

// In the first row the record lies ahead of 10:00, and one day earlier it equals last night's
// sheet. In the second it has begun already, so nothing is looked up, although the night before it
// is among the sheets. In the last, 08:00 to 16:00 at 07:00 is neither before dawn nor a night, so
// it counts as entered in advance even though yesterday has the same hours.
test.each([
  ['10:00', '22:00-06:00', '04 22:00-05 06:00', true],
  ['10:00', '22:00-06:00', '03 22:00-04 06:00', false],
  ['00:20', '15:00-23:00', '04 15:00-04 23:00', true],
  ['07:00', '08:00-16:00', '04 08:00-04 16:00', false],
])('at %s "%s" for %s may be what the day before has: %s', (clock, text, span, isSame) => {
  const sheetAt = (span: string) => {
    const { start_date: check_in_time, end_date: check_out_time } = shiftAt(span)
    return { check_in_time, check_out_time } as Timesheet
  }
  // Holds a sheet exactly one day before each record of the table, so a false result comes from
  // the conditions and not from a missing sheet.
  const recorded = [LAST_NIGHT, LAST_EVENING, YESTERDAY, '02 22:00-03 06:00'].map(sheetAt)
  const record = sheetAt(span) as ManualEntry
  expect(Boolean(sheetOfDayBefore(typed(text), record, recorded, `2025-03-04 ${clock}`))).toBe(isSame)
})
