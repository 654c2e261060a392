/*
 * Pins down how a form becomes a record and back: on which date a bare clock time falls, which
 * breaks and hours are accepted, when a mark is set and how a colleague's changes are merged. Most
 * tests combine a partly filled form with circumstances, that is mode, booked shift, stored entry
 * and whether breaks are allowed. The constants at the top are such circumstances, and the helpers
 * shorten dates to day and time, all within March 2025.
 */
import { TIMESHEET_STATUS } from '@/api/constants/timesheets'
import type { Timesheet } from '@/api/timesheets'
import { isOnDay } from '@/api/helpers/time'
import { t } from '@/i18n'
import {
  breakErrors,
  EMPTY,
  formOf,
  isNoTime,
  markOf,
  momentsOf,
  problemsOf,
  readHours,
  recordOf,
  sheetOfSameTime,
  shiftFor,
  withEndedBreaks,
  withNews,
  type EntryForm,
} from './rules'

/**
 * `span('04 22:00', '05 06:00')` is a booked night from the 4th to the 5th.
 */
const span = (start: string, end: string) => ({ start_date: `2025-03-${start}:00`, end_date: `2025-03-${end}:00` })

/**
 * Eight booked hours, entered as times with breaks allowed. The circumstances below are copies of
 * this with one property replaced, so a change here reaches nearly all tables.
 */
const DAY = {
  mode: 'mode2',
  isBreakAllowed: true,
  shift: span('04 08:00', '04 16:00'),
} as const
const NIGHT = { ...DAY, shift: span('04 22:00', '05 06:00') }
const NOT_BOOKED = { ...DAY, shift: undefined }
const EVENING = { ...DAY, shift: span('04 15:00', '04 23:00') }
/**
 * Start and end have the same clock time, so only the booking tells 24 hours from none.
 */
const ALL_DAY = { ...DAY, shift: span('04 08:00', '05 08:00') }
/**
 * Goes from the 7th to the 9th, longer than two clock times alone can express.
 */
const WEEKEND = { ...DAY, shift: span('07 16:00', '09 18:00') }
/**
 * Asks for hours instead of times, measured against the same eight booked hours.
 */
const HOURS = { ...DAY, mode: 'mode3' } as const
/**
 * What a record needs beyond the form. `mark` is null where no tag is to be added.
 */
const OWNER = { talent_id: 110, department_id: 1, booking_id: null, mark: null }

/**
 * The date stands before the spread, so a row may bring its own day; otherwise it is the 4th.
 */
const filled = (form: Partial<EntryForm>): EntryForm => ({ ...EMPTY, date: '2025-03-04', ...form })
const SHIFT = { checkIn: '08:00', checkOut: '16:00' }

test('a night shift and its breaks go on into the next day', () => {
  // Only clock times are given. 23:45 lies after the start at 22:00 and stays on the 4th; 00:15
  // and 03:00 fall on the 5th. The third break is empty and must be missing from the record.
  const breaks = [
    { from: '23:45', to: '00:15' },
    { from: '03:00', to: '03:10' },
    { from: '', to: '' },
  ]
  expect(recordOf(filled({ checkIn: '22:00', checkOut: '06:00', breaks }), NIGHT, OWNER)).toMatchObject({
    date: '2025-03-04',
    check_in_time: '2025-03-04 22:00',
    check_out_time: '2025-03-05 06:00',
    time_sheet_breaks: [
      { from: '2025-03-04 23:45', to: '2025-03-05 00:15' },
      { from: '2025-03-05 03:00', to: '2025-03-05 03:10' },
    ],
  })
})

/**
 * The day is read from the first two characters of `from`. A null `to` stays null and makes an
 * entry that still runs. `known` comes last and can add or replace any field.
 */
const sheet = (from: string, to: string | null, known: object = {}) =>
  ({
    date: `2025-03-${from.slice(0, 2)}`,
    check_in_time: `2025-03-${from}:00`,
    check_out_time: to && `2025-03-${to}:00`,
    ...known,
  }) as Timesheet

/** Both times without year and month. */
const placed = (form: EntryForm, circumstances: Parameters<typeof momentsOf>[1]) => {
  // Cuts the eight characters of '2025-03-', so '2025-03-05 06:00' is compared as '05 06:00'. A
  // time that isn't set is an empty string and stays one.
  const { date, check_in_time, check_out_time } = momentsOf(form, circumstances)
  return [date, check_in_time, check_out_time].map((time) => time.slice('2025-03-'.length))
}

// Each row expects date, start and end. With a booked shift the clock times are placed near it:
// for the night from 22:00 on the 4th, a start at 00:30 falls on the 5th and one at 21:30 on the
// 4th. The date follows the start, so 23:50 before a shift from midnight is dated the 3rd. An end
// at 08:10 for a shift until 07:00 on the 5th is that day's, not ten minutes after the start. An
// end that carries its own date is taken as it is.
test.each([
  ['on the day of its end', { date: '2025-03-05', checkIn: '22:00' }, NIGHT, ['04', '04 22:00', '']],
  ['begun late', { checkIn: '00:30', checkOut: '06:00' }, NIGHT, ['05', '05 00:30', '05 06:00']],
  ['begun early', { checkIn: '21:30', checkOut: '02:00' }, NIGHT, ['04', '04 21:30', '05 02:00']],
  [
    'from midnight, begun early',
    { checkIn: '23:50', checkOut: '08:00' },
    { ...DAY, shift: span('04 00:00', '04 08:00') },
    ['03', '03 23:50', '04 08:00'],
  ],
  [
    'from midnight, whose early start doesn’t count',
    { date: '2025-03-03', checkIn: '00:00', checkOut: '08:00' },
    { ...DAY, shift: span('04 00:00', '04 08:00') },
    ['04', '04 00:00', '04 08:00'],
  ],
  ['without times yet', { date: '2025-03-05' }, NIGHT, ['04', '', '']],
  ['in hours alone', { date: '2025-03-05', hours: '8' }, { ...NIGHT, mode: 'mode3' }, ['04', '', '']],
  ['that nobody has booked', { checkIn: '22:00', checkOut: '06:00' }, NOT_BOOKED, ['04', '04 22:00', '05 06:00']],
  ['after an evening', { checkIn: '15:00', checkOut: '00:30' }, EVENING, ['04', '04 15:00', '05 00:30']],
  ['of 24 hours, begun early', { checkIn: '07:50', checkOut: '08:00' }, ALL_DAY, ['04', '04 07:50', '05 08:00']],
  [
    'of 23 hours, ended late',
    { checkIn: '08:00', checkOut: '08:10' },
    { ...DAY, shift: span('04 08:00', '05 07:00') },
    ['04', '04 08:00', '05 08:10'],
  ],
  [
    'of 24 hours, ended early',
    { checkIn: '08:00', checkOut: '2025-03-04 20:00' },
    ALL_DAY,
    ['04', '04 08:00', '04 20:00'],
  ],
  [
    'and a weekend',
    { date: '2025-03-07', checkIn: '16:00', checkOut: '18:00' },
    WEEKEND,
    ['07', '07 16:00', '09 18:00'],
  ],
] as const)('a night %s', (_, form, circumstances, times) => {
  expect(placed(filled(form), circumstances)).toEqual(times)
})

// On the 7th the entry covers the whole booking and ends on the 9th. On the 8th the same clock
// times stay within that one day.
test.each([
  ['its first day, as a whole', '07', ['07', '07 08:00', '09 17:00']],
  ['a later day, by itself', '08', ['08', '08 08:00', '08 17:00']],
])('a weekend is recorded on %s', (_, day, times) => {
  const date = `2025-03-${day}`
  // The booking has to be fitted to the day first. Placed after the spread below, this result
  // replaces the whole weekend; in the other order the later day would be measured against the
  // full booking.
  const shift = shiftFor(date, WEEKEND.shift)
  expect(placed(filled({ date, checkIn: '08:00', checkOut: '17:00' }), { ...WEEKEND, shift })).toEqual(times)
})

// What is untouched keeps its stored date, what is changed is a bare clock time and is placed
// anew. So an entry from 08:00 on the 4th to 09:00 on the 6th ends on the 4th when 16:00 is
// entered, while one begun at 14:00 and changed to end at 00:15 still ends on the 5th. A moved
// start can move the date as well: 23:50 instead of 00:10 puts the entry on the 3rd.
test.each([
  ['of three days', sheet('04 08:00', '06 09:00'), {}, ['04', '04 08:00', '06 09:00']],
  [
    'of three days, with its right end',
    sheet('04 08:00', '06 09:00'),
    { checkOut: '16:00' },
    ['04', '04 08:00', '04 16:00'],
  ],
  [
    'whose end was forgotten for a day',
    sheet('04 08:00', '05 16:00'),
    { checkOut: '16:00' },
    ['04', '04 08:00', '04 16:00'],
  ],
  ['that ran past midnight', sheet('04 14:00', '05 00:30'), { checkOut: '00:15' }, ['04', '04 14:00', '05 00:15']],
  ['of a night, begun late', sheet('04 22:00', '05 06:00'), { checkIn: '00:30' }, ['05', '05 00:30', '05 06:00']],
  ['from midnight, begun early', sheet('04 00:10', '04 06:00'), { checkIn: '23:50' }, ['03', '03 23:50', '04 06:00']],
  ['that runs since yesterday', sheet('04 21:00', null), { checkOut: '05:00' }, ['04', '04 21:00', '05 05:00']],
] as const)('an entry %s keeps what isn’t changed', (_, entry, changes, times) => {
  // The changes are spread over the stored form as the user's edits would be. No shift is given,
  // so the placement rests on the entry alone.
  expect(placed({ ...formOf(entry), ...changes }, { ...NOT_BOOKED, entry })).toEqual(times)
})

test('a break that runs ends with the shift, unless it is given an earlier end', () => {
  // Neither the shift nor its break has an end yet.
  const entry = sheet('04 08:00', null, { time_sheet_breaks: [{ id: 1, from: '12:00:00', to: null }] })
  const form = { ...formOf(entry), checkOut: '16:00' }
  // `withEndedBreaks` runs before the record is built: it gives the open break the check-out at
  // 16:00 as its end. A break that was already given 12:30 keeps that.
  const sent = (ended: EntryForm) => recordOf(withEndedBreaks(ended), { ...DAY, entry }, OWNER).time_sheet_breaks
  expect(sent(form)).toEqual([{ from: '2025-03-04 12:00', to: '2025-03-04 16:00' }])
  const earlier = form.breaks.map((pause) => ({ ...pause, to: '12:30' }))
  expect(sent({ ...form, breaks: earlier })).toEqual([{ from: '2025-03-04 12:00', to: '2025-03-04 12:30' }])
})

// A night touches two days and is offered on both, but not on the days around them.
test.each([
  ['its own day', '2025-03-04', true],
  ['the day on which it ends', '2025-03-05', true],
  ['the day after', '2025-03-06', false],
  ['the day before', '2025-03-03', false],
])('a night is offered on %s: %s', (_, day, isOffered) => {
  expect(isOnDay(NIGHT.shift, day)).toBe(isOffered)
})

test('a shift until midnight is not offered on the next day', () => {
  // The end itself doesn't count: a shift that stops at 00:00 on the 5th has no time on that day.
  expect(isOnDay(span('04 16:00', '05 00:00'), '2025-03-05')).toBe(false)
})

test('hours are sent without times, and breaks only where they are allowed', () => {
  // The form has times as well, yet in 'mode3' they must not reach the record, nor may breaks
  // while they are not allowed. '7,5' is sent as the number 7.5, and the mark is put after the
  // chosen tags.
  const record = recordOf(
    filled({ ...SHIFT, hours: '7,5', tags: ['Travel'] }),
    { ...HOURS, isBreakAllowed: false, entry: { date: '2025-03-04' } as Timesheet },
    { ...OWNER, mark: 'Short-time' },
  )
  expect(record).toEqual({
    date: '2025-03-04',
    description: '',
    is_manual: true,
    booking_id: null,
    talent_id: 110,
    department_id: 1,
    projects: [],
    tags: ['Travel', 'Short-time'],
    hours: 7.5,
    check_in_type: 'work',
  })
})

// Comma and point both work as decimal separator, and spaces around the number are ignored. A
// sign, a unit, a second separator or an empty text gives NaN and not 0, so that unreadable input
// can't pass for no hours.
test.each([
  ['7', 7],
  ['7,5', 7.5],
  ['7.25', 7.25],
  [' 8 ', 8],
  [',5', 0.5],
  ['-3', NaN],
  ['7h', NaN],
  ['1.2.3', NaN],
  ['', NaN],
])('"%s" are %d hours', (text, hours) => {
  // `toBe` compares with `Object.is`, by which NaN equals NaN; with `===` those rows could not
  // pass.
  expect(readHours(text)).toBe(hours)
})

/**
 * The message for the shift itself. A break in the wrong order has a text of its own, so the two
 * can be told apart in the lists below.
 */
const END_FIRST = 'brv_label_end_time_must_be_greater_than_start_time'

// Each row expects the full list of problems, in order. An untouched form has none. An end at
// 07:59 after a start at 08:00 is wrong for the booked day, while 22:00 to 06:00 is right for a
// booked night. Of the four breaks the first three give one message each and the last gives none.
// Breaks are not looked at where they aren't allowed, since the user could not correct them.
test.each([
  ['all well', SHIFT, DAY, []],
  ['nothing filled in', {}, DAY, []],
  ['the end first', { checkIn: '08:00', checkOut: '07:59' }, DAY, [END_FIRST]],
  ['the end first, at night', { checkIn: '22:00', checkOut: '06:00' }, NIGHT, []],
  ['no number', { hours: 'abc' }, HOURS, ['brv_label_hours_must_be_number']],
  [
    'each wrong break',
    {
      breaks: [
        { from: '12:00', to: '' },
        { from: '', to: '13:00' },
        { from: '14:00', to: '13:00' },
        { from: '14:00', to: '14:10' },
      ],
    },
    DAY,
    ['Break End Time is required', 'Break Start Time is required', 'End time must be greater than start time'],
  ],
  [
    'a break before the start',
    { checkIn: '00:10', checkOut: '06:00', breaks: [{ from: '23:45', to: '00:15' }] },
    NIGHT,
    [],
  ],
  ['breaks that nobody sees', { breaks: [{ from: '12:00', to: '' }] }, { ...DAY, isBreakAllowed: false }, []],
])('%s', (_, form, circumstances, problems) => {
  expect(problemsOf(filled(form), circumstances)).toEqual(problems)
})

// Up to 15 minutes of difference are tolerated. Against eight booked hours 08:00 to 16:15 has no
// mark, 16:16 is a minute too much, and 15:44 is 16 minutes short. Typed hours follow the same
// rule: 7.5 is 30 minutes less. Nothing is marked while the end is missing, the hours can't be
// read or no shift is booked. The night to 30 March is the one in which EU clocks go forward;
// equal times must give no mark there either.
test.each([
  [{ checkIn: '08:00', checkOut: '16:15' }, DAY, null],
  [{ checkIn: '08:00', checkOut: '16:16' }, DAY, 'Overtime'],
  [{ checkIn: '08:00', checkOut: '15:44' }, DAY, 'Short-time'],
  [{ checkIn: '22:00', checkOut: '06:00' }, NIGHT, null],
  [{ checkIn: '08:00' }, DAY, null],
  [{ hours: '7,5' }, HOURS, 'Short-time'],
  [{ hours: '9' }, HOURS, 'Overtime'],
  [{ hours: 'x' }, HOURS, null],
  [{ checkIn: '22:00', checkOut: '06:00' }, { ...NIGHT, shift: span('29 22:00', '30 06:00') }, null],
  [{ checkIn: '08:00', checkOut: '20:00' }, { ...DAY, shift: undefined }, null],
])('%j against the hours of the shift: %s', (form, circumstances, mark) => {
  // `t` is the real translation function, so the marks are compared as the translated words.
  expect(markOf(filled(form), circumstances, t)).toBe(mark)
})

// The shift is 08:00 to 16:00 and a break must lie wholly inside it. 07:30 to 08:10 begins too
// early, and 15:50 to 16:10 ends ten minutes too late. An empty break is right, as is any break
// where breaks aren't allowed. 07:30 to 08:00 is right once the booking runs until 08:00 the next
// morning.
test.each([
  [{ from: '12:00', to: '12:30' }, DAY, true],
  [{ from: '16:30', to: '17:00' }, DAY, false],
  [{ from: '07:30', to: '08:10' }, DAY, false],
  [{ from: '15:50', to: '16:10' }, DAY, false],
  [{ from: '23:45', to: '00:15' }, DAY, false],
  [{ from: '', to: '' }, DAY, true],
  [{ from: '07:30', to: '08:00' }, ALL_DAY, true],
  [{ from: '16:30', to: '17:00' }, { ...DAY, isBreakAllowed: false }, true],
])('a break of %j is right: %s', (pause, circumstances, isRight) => {
  // There is one result per break, in the same order, and an empty string stands for no error.
  const [error] = breakErrors(filled({ ...SHIFT, breaks: [pause] }), circumstances)
  expect(error === '').toBe(isRight)
})

/**
 * A night as the server's format has it: times with seconds, breaks as clock times without a date,
 * and null for hours. Two of its tags are the overtime mark in different languages. The last test
 * uses it again as the sheet that is already recorded.
 */
const stored = {
  date: '2025-03-04',
  check_in_time: '2025-03-04 22:00:00',
  check_out_time: '2025-03-05 06:00:00',
  hours: null,
  time_sheet_breaks: [{ id: 1, from: '23:45:00', to: '00:15:00' }],
  booking_id: 50,
  projects: ['Training'],
  tags: ['Travel', 'Övertid', 'Overtime'],
  description: 'Busy',
} as Timesheet

test('an edit begins with what is stored, without the mark of any language', () => {
  // Check-in and check-out keep their dates, which is how an untouched time stays on its day;
  // breaks have none to keep. Seconds are cut off and null hours become an empty text. Both marks
  // are dropped, so that an outdated one isn't saved again as if it were a chosen tag.
  expect(formOf(stored)).toEqual({
    date: '2025-03-04',
    checkIn: '2025-03-04 22:00',
    checkOut: '2025-03-05 06:00',
    hours: '',
    breaks: [{ from: '23:45', to: '00:15' }],
    projects: ['Training'],
    tags: ['Travel'],
    description: 'Busy',
  })
})

// Equal times can mean no time or a full day, and the booking decides: 08:00 to 08:00 is nothing
// against eight booked hours but 24 hours against `ALL_DAY`. Hours alone or an empty form don't
// count as no time.
test.each([
  ['24 hours by their times alone', { checkIn: '08:00', checkOut: '08:00' }, DAY, true],
  ['24 hours that are booked', { checkIn: '08:00', checkOut: '08:00' }, ALL_DAY, false],
  ['hours alone', { hours: '8' }, HOURS, false],
  ['nothing yet', {}, DAY, false],
])('%s would be recorded as no time: %s', (_, form, circumstances, isNone) => {
  expect(isNoTime(filled(form), circumstances)).toBe(isNone)
})

test('who checked out within the minute may say why', () => {
  // Stored with equal times and left as it is, the entry must pass, or its description could not
  // be edited.
  const entry = sheet('04 08:00', '04 08:00')
  expect(isNoTime(formOf(entry), { ...DAY, entry })).toBe(false)
  // The same equal times are refused here, because it is the edit that makes them equal.
  const opened = sheet('04 08:00', '04 16:00')
  expect(isNoTime({ ...formOf(opened), checkOut: '08:00' }, { ...DAY, entry: opened })).toBe(true)
})

describe('an entry of 08:00 to 16:00 that a colleague has changed', () => {
  // The state in which the form was opened. Against it both sides are compared: what the user
  // changed and what the colleague changed.
  const opened = sheet('04 08:00', '04 16:00', { description: 'Busy', tags: ['Travel'] })
  const PAUSE = [{ from: '12:00', to: '12:30' }]
  // The colleague moved the end by an hour and rewrote the description.
  const LONGER = sheet('04 08:00', '04 17:00', { description: 'Calm', tags: ['Travel'] })
  // Times and words are untouched; only the approval differs.
  const REJECTED = { ...opened, approval_status_id: TIMESHEET_STATUS.DECLINED }
  // Times are untouched, but a break has been added.
  const RESTED = { ...opened, time_sheet_breaks: [{ id: 1, from: '12:00:00', to: '12:30:00' }] }

  // Columns: the user's changes, the latest sheet, the expected end and description, and whether
  // the user has to decide. A field the user left alone takes the latest value; one that was
  // changed keeps the user's. An end of 18:00 against the colleague's 17:00 is contested, while
  // 17:00 on both sides is not. Changed times are also contested by a break added meanwhile, but
  // not by new words. A rejection contests even a mere change of description.
  test.each([
    ['keeps that beside other words', { description: 'Late' }, LONGER, ['17:00', 'Late'], false],
    ['keeps that where the same end was chosen again', { checkOut: '16:00' }, LONGER, ['17:00', 'Calm'], false],
    [
      'keeps that beside an empty break',
      { breaks: [EMPTY.breaks[0], ...EMPTY.breaks] },
      LONGER,
      ['17:00', 'Calm'],
      false,
    ],
    ['is changed alike', { checkOut: '17:00' }, LONGER, ['17:00', 'Calm'], false],
    ['is contested', { checkOut: '18:00' }, LONGER, ['18:00', 'Calm'], true],
    ['is contested for a break', { checkOut: '18:00' }, RESTED, ['18:00', 'Busy'], true],
    [
      'has a new end where only words are others',
      { checkOut: '18:00' },
      { ...opened, description: 'Calm' },
      ['18:00', 'Calm'],
      false,
    ],
    ['is contested once it was rejected', { description: 'Late' }, REJECTED, ['16:00', 'Late'], true],
    ['has the same break twice', { breaks: PAUSE }, RESTED, ['16:00', 'Busy'], false],
  ] as const)('%s', (_, changes, latest, [end, description], isContested) => {
    // `opened` travels inside the form, so the merge has the starting point to compare with. The
    // changes come last and win over the stored values.
    const form = { ...formOf(opened), opened, ...changes } as EntryForm
    const news = withNews(form, latest as Timesheet, { ...DAY, entry: opened })
    expect(news).toMatchObject({ form: { description, tags: ['Travel'] }, isContested })
    // Compared as a full moment, because the form may hold the end either with its date or as a
    // bare clock time.
    expect(momentsOf(news.form, DAY).check_out_time).toBe(`2025-03-04 ${end}`)
  })
})

// The recorded night ends at 06:00 on the 5th. 05:30 to 08:00 overlaps it by half an hour and
// finds it; 06:00 to 08:00 only touches it and does not. A refused sheet doesn't stand in the way
// of entering the same night again. Hours without times are compared by day, except that those of
// another booking belong to a second shift.
test.each([
  ['the end of the night', { checkIn: '05:30', checkOut: '08:00' }, NOT_BOOKED, {}, true],
  ['what follows on it', { checkIn: '06:00', checkOut: '08:00' }, NOT_BOOKED, {}, false],
  ['a night that was refused', { checkIn: '22:00', checkOut: '06:00' }, NIGHT, { approval_status_id: 3 }, false],
  ['more hours of that day', { date: '2025-03-04', hours: '8' }, { ...HOURS, shift: undefined }, {}, true],
  ['the hours of its second shift', { date: '2025-03-04', hours: '8' }, HOURS, {}, false],
])('who enters %s', (_, form, circumstances, known, isSame) => {
  // Differs on purpose from booking 50 of the stored sheet, so rows with a shift are about another
  // booking and rows without one about none.
  const owner = { ...OWNER, booking_id: circumstances.shift ? 51 : null }
  const record = recordOf(filled({ date: '2025-03-05', ...form }), circumstances, owner)
  const sheet = { ...stored, ...known } as Timesheet
  // `toBe` asks for the very object from the list, not for one that looks like it.
  expect(sheetOfSameTime(record, [sheet])).toBe(isSame ? sheet : undefined)
})
