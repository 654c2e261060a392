/*
 * Checks the time helpers against Luxon and against tables of worked examples. Texts without a
 * zone are taken as the time in Stockholm, so many cases lie at the changes of its clocks. Where
 * the device's own zone could matter, a script runs in child processes that are started in other
 * zones. The rest covers days of leave, lengths of shifts, texts of the wire and repeated events.
 */
import { execFileSync } from 'node:child_process'
import { DateTime } from 'luxon'
import * as time from './time'

const { add, difference, endOf, format, listDays, startOf, toDate, withTime } = time
const FULL = 'YYYY-MM-DD HH:mm:ss'
const zone = 'Europe/Stockholm'

const HOUR = 3_600_000
/**
 * Gives 200 quarter hours for each day, from 24 hours before its midnight in UTC to 25 hours 45
 * minutes after it, so the change is covered from both sides.
 */
const momentsAround = (days: string[]) =>
  days.flatMap((day) =>
    Array.from({ length: 200 }, (_, i) => Date.parse(`${day}T00:00:00Z`) - 24 * HOUR + i * (HOUR / 4)),
  )
const AT_CLOCK_CHANGES = momentsAround([
  '1980-04-06',
  '1995-09-24',
  '2024-03-31',
  '2024-10-27',
  '2027-03-28',
  '2040-10-28',
])
/**
 * Steps of 61 hours move the hour of the day by 13, so every hour has its turn; 10,000 of them
 * reach from 1960 into 2029.
 */
const OVER_THE_YEARS = Array.from({ length: 10_000 }, (_, i) => Date.parse('1960-01-01T00:00:00Z') + i * 61 * HOUR)

test('shows and reads the time like an independent library, at every clock change', () => {
  const shown = (moment: number) => DateTime.fromMillis(moment, { zone }).toFormat('yyyy-MM-dd HH:mm:ss')
  const all = [...AT_CLOCK_CHANGES, ...OVER_THE_YEARS]
  expect(all.map((moment) => format(moment, FULL))).toEqual(all.map(shown))

  // On 2024-10-27 the text 02:30 stands for both 00:30 and 01:30 UTC. `toDate` takes the earlier,
  // so just the later one is misread, and its text equals that of an hour before.
  const misread = all.filter((moment) => toDate(shown(moment)).getTime() !== moment)
  // Only the second of two like hours can't be told from its text.
  expect(misread.every((moment) => shown(moment) === shown(moment - HOUR))).toBe(true)
})

test('reckons with days, weeks and months like an independent library', () => {
  // The hour from two to three is left out: in spring it is skipped and in autumn it comes twice.
  // Adding days or months keeps the hour of the clock, so no sum lands in it.
  const moments = AT_CLOCK_CHANGES.filter((moment) => format(moment, 'HH') !== '02')
  for (const moment of moments) {
    const there = DateTime.fromMillis(moment, { zone })
    // 40 days and 5 hours is no whole number of days or months, so the differences must be cut
    // towards zero: 40 days forwards, and -1 month backwards.
    const later = there.plus({ days: 40, hours: 5 })
    expect([
      add(moment, 1, 'days'),
      add(moment, -1, 'months'),
      startOf(moment, 'week'),
      endOf(moment, 'month'),
      difference(moment, later.toMillis(), 'days'),
      difference(later.toMillis(), moment, 'months'),
    ]).toEqual([
      there.plus({ days: 1 }).toJSDate(),
      there.minus({ months: 1 }).toJSDate(),
      there.startOf('week').toJSDate(),
      there.endOf('month').toJSDate(),
      Math.trunc(later.diff(there, 'days').days),
      Math.trunc(there.diff(later, 'months').months),
    ])
  }
})

// A text with "Z" or an offset is a fixed moment and is moved to Stockholm: 23:30 at +02:00 is
// 21:30 UTC, shown as 22:30 in winter. Words in square brackets are kept as they are. What is no
// date, such as 30 February, gives an empty text.
test.each([
  ['2024-03-05 14:07:09', 'dddd ddd D DD MM MMM MMMM YYYY', 'Tuesday Tue 5 05 03 Mar March 2024'],
  ['2024-03-05 14:07:09', 'H HH h hh mm ss A a', '14 14 2 02 07 09 PM pm'],
  ['2024-03-05 00:07', 'D MMM YYYY [at] hh:mm', '5 Mar 2024 at 12:07'],
  ['2024-03-05T23:30:00.000000Z', 'YYYY-MM-DD @ HH:mm', '2024-03-06 @ 00:30'],
  ['2024-03-05T23:30:00+02:00', 'HH:mm', '22:30'],
  // An hour that the clocks skip is still shown as somebody wrote it.
  ['2024-03-31 02:30', 'HH:mm', '02:30'],
  ['2024-02-30', 'DD', ''],
  ['nonsense', 'DD', ''],
  [null, 'DD', ''],
])('%s by %s is "%s"', (value, pattern, text) => expect(format(value, pattern)).toBe(text))

// The pattern decides how much is read: text after its end is ignored, and parts that the text
// lacks count as zero. An unknown month makes the whole date invalid, which is shown as an empty
// text.
test.each([
  ['9:05 pm', 'h:mm a', 'HH:mm', '21:05'],
  ['12:00 AM', 'hh:mm A', 'HH:mm', '00:00'],
  ['05-03-2024 7:30:00', 'DD-MM-YYYY H:mm:ss', FULL, '2024-03-05 07:30:00'],
  ['05 Mar, 2024 @ 07:30', 'DD MMM, YYYY @ HH:mm', FULL, '2024-03-05 07:30:00'],
  ['2024-03-05 07:30 and more', 'YYYY-MM-DD', FULL, '2024-03-05 00:00:00'],
  ['2024-03-05 07:30', FULL, FULL, '2024-03-05 07:30:00'],
  ['5 Foo 2024', 'D MMM YYYY', FULL, ''],
])('"%s" is read by %s', (text, pattern, shownBy, shown) => expect(format(toDate(text, pattern), shownBy)).toBe(shown))

test('days and times', () => {
  // Both end days count, whatever their hours: 26 hours over the leap day make three days.
  expect(listDays('2024-02-28 23:00', '2024-03-01 01:00')).toEqual(['2024-02-28', '2024-02-29', '2024-03-01'])
  expect(listDays('2024-03-02', '2024-03-01')).toEqual([])
  // By 08:15 the clocks have gone forward, so Stockholm is two hours ahead of UTC.
  expect(withTime('2024-03-31 23:00', '08:15')).toEqual(new Date('2024-03-31T06:15:00Z'))
  // From noon to noon is 23 hours here, since one hour is skipped in the night.
  expect(difference('2024-03-30 12:00', '2024-03-31 12:00', 'hours')).toBe(23)
  expect(time.isSame('2024-03-31 23:59', '2024-04-01 00:00', 'day')).toBe(false)
  // 25 March is a Monday and 31 March the Sunday after it: weeks begin on Monday.
  expect(time.isSame('2024-03-31', '2024-03-25', 'week')).toBe(true)
})

// A day of leave counts for each 24 hours begun, reckoned from the start. Monday 22:00 to
// Wednesday 06:00 is 32 hours and so two days, while exactly 24 hours are one. A leave without
// length still has its day; one without an end has none.
test.each([
  ['one day', '2024-03-04 08:00:00', '2024-03-04 17:00:00', ['2024-03-04']],
  ['a moment at midnight', '2024-03-04 00:00:00', '2024-03-04 00:00:00', ['2024-03-04']],
  ['three days', '2024-03-04 08:00:00', '2024-03-06 17:00:00', ['2024-03-04', '2024-03-05', '2024-03-06']],
  ['until midnight', '2024-03-04 00:00:00', '2024-03-06 00:00:00', ['2024-03-04', '2024-03-05']],
  ['an evening', '2024-03-04 08:00:00', '2024-03-05 00:00:00', ['2024-03-04']],
  [
    'three days until midnight',
    '2024-03-04 08:00:00',
    '2024-03-07 00:00:00',
    ['2024-03-04', '2024-03-05', '2024-03-06'],
  ],
  ['24 hours', '2024-03-04 08:00:00', '2024-03-05 08:00:00', ['2024-03-04']],
  ['two nights', '2024-03-04 22:00:00', '2024-03-06 06:00:00', ['2024-03-04', '2024-03-05']],
  ['two times 24 hours', '2024-03-04 08:00:00', '2024-03-06 08:00:00', ['2024-03-04', '2024-03-05']],
  ['noon until back at work', '2024-03-04 12:00:00', '2024-03-06 07:00:00', ['2024-03-04', '2024-03-05']],
  ['the spring change of the clocks', '2024-03-30 08:00:00', '2024-03-31 07:30:00', ['2024-03-30']],
  ['no end', '2024-03-04 08:00:00', null, []],
])('leave of %s', (_, from, to, days) =>
  expect(time.daysOfLeave(from, to).map(({ start }) => time.dayOf(start))).toEqual(days),
)

test.each(['America/New_York', 'Asia/Tokyo', 'Pacific/Kiritimati'])('on a device in %s it is all the same', (place) => {
  // The zone comes from the `TZ` that a process is started with, hence a child process for each
  // place. It prints its answers as JSON, where dates become texts in UTC.
  const script = `
    const time = require('./time.ts')
    const { enumerateDaysBetweenDates } = require('./calendar.ts')
    const { minutesBetween } = require('./hours.ts')
    console.log(JSON.stringify([
      new Date(0).getTimezoneOffset(),
      time.makeSingleDateValid('2024-07-01 08:00'),
      time.startOf('2024-07-03', 'week'),
      time.format(new Date('2024-06-30T22:30:00Z'), 'ddd DD MMM HH:mm'),
      time.formatDate('2024-07-01', true),
      time.formatTimeWithTotalHours('08:00', '16:30', '2024-03-31'),
      enumerateDaysBetweenDates('2024-03-10 00:00', '2024-03-11 00:00'),
      minutesBetween('2024-03-09 22:00', '2024-03-10 06:00'),
      minutesBetween('2024-03-30 22:00', '2024-03-31 06:00'),
    ]))`
  const options = { cwd: __dirname, env: { ...process.env, TZ: place }, encoding: 'utf8' } as const
  // The `tsx/cjs` hook lets Node load the TypeScript helpers, and `cwd` makes their relative paths
  // lead to this folder.
  const [offset, ...answers] = JSON.parse(
    execFileSync(process.execPath, ['--require', 'tsx/cjs', '-e', script], options),
  )
  // Stockholm would give -60 here. Another number proves that the child really runs in a foreign
  // zone, without which the test would show nothing.
  expect(offset).not.toBe(-60)
  // New York changes its clocks on 10 March, yet that night stays at 480 minutes. On 31 March
  // Stockholm skips an hour, which leaves 420.
  expect(answers).toEqual([
    '2024-07-01T06:00:00.000Z',
    '2024-06-30T22:00:00.000Z',
    'Mon 01 Jul 00:30',
    '01 Jul, 2024',
    { formatted: '08:00 - 16:30', totalHours: '8 hours' },
    ['2024-03-10', '2024-03-11'],
    480,
    420,
  ])
})

const day = '2024-03-01'

// Seconds are rounded to the minute: 08:00:00 to 15:59:40 gives 8 hours. Zero takes the singular,
// and an end before the start gives negative hours, not a shift over midnight.
test.each([
  ['08:00:00', '16:30:00', false, '8 hours 30 minutes'],
  ['08:00:00', '16:30:00', true, '8 hr 30 min'],
  ['08:00:00', '08:45:00', false, '0 hour 45 minutes'],
  ['08:00:00', '09:01:00', false, '1 hour 1 minute'],
  ['08:00:00', '15:59:40', false, '8 hours 0 minute'],
  ['16:00:00', '08:00:00', true, '-8 hr 0 min'],
])('from %s to %s, short %s, it is %s', (start, end, short, text) =>
  expect(time.getTotalTimeDiff(`${day} ${start}`, `${day} ${end}`, day, short)).toBe(text),
)

// Hours are cut to whole ones towards zero: 1:59:59 is 1 hour, and half an hour backwards is 0. If
// a time or the date is missing or incomplete, both texts are empty.
test.each([
  ['08:00', '16:30', day, '08:00 - 16:30', '8 hours'],
  ['08:00:00', '09:59:59', `${day} 00:00:00`, '08:00 - 09:59', '1 hour'],
  ['22:00', '06:00', day, '22:00 - 06:00', '-16 hours'],
  ['08:00', '07:30', day, '08:00 - 07:30', '0 hours'],
  ['08:00', null, day, '', ''],
  ['08', '09:00', day, '', ''],
  ['08:00', '16:00', '2024-03', '', ''],
  ['08:00', `${day} 16:00:00`, day, '', ''],
])('%s to %s on %s shows "%s" and "%s"', (start, end, date, formatted, totalHours) =>
  expect(time.formatTimeWithTotalHours(start, end, date)).toEqual({ formatted, totalHours }),
)

test.each([
  ['09:30', '17:00', '09:30 AM - 05:00 PM', '7 hours'],
  ['12:00', '13:00', '00:00 PM - 01:00 PM', '1 hour'],
  ['09:30', '', '09:30 AM - __ ', '   0 hours'],
  ['', '17:00', '__ - 05:00 PM', '   0 hours'],
  ['', '', '__  - __ ', '   0 hours'],
])('the range %s to %s', (start, end, range, hours) => {
  // The spaces are part of the expected texts, since `toBe` compares them exactly. A missing time
  // is shown as underscores and makes the difference 0.
  expect(time.WithTotalHours(start, end, day)).toBe(range)
  expect(time.getDifferenceInHour(start, end, day)).toBe(hours)
})

test('texts of the wire are split and joined', () => {
  expect(time.splitDateAndTime(`${day} 14:30:00`)).toEqual({ date: day, time: '14:30:00' })
  expect(time.splitDateAndTime(`${day} 14:30:00`, true)).toEqual({ date: day, time: '14:30' })
  expect(time.combineDateAndTime(`${day} 14:30:00`, '08:00')).toBe(`${day} 08:00`)
  // Without a time, midnight is added.
  expect(time.combineDateAndTime(day)).toBe(`${day} 00:00:00`)
  expect(time.formatDate('2024-03-05 10:00:00')).toBe('Mar 05')
  // Month 00 has the form of a date but is none, so it gives null like an empty value.
  expect(['', null, '2024-00-01 08:00'].map(time.makeSingleDateValid)).toEqual([null, null, null])
})

test('day events repeat by days or by chosen weekdays of some weeks', () => {
  const starts = (events: { start: Date }[]) => events.map(({ start }) => format(start, 'ddd DD'))
  // The range crosses the spring change of the clocks, so every second day must be found by the
  // calendar and not by adding 48 hours.
  const everySecond = time.getDaysArray('2024-03-29', '2024-04-02', '08:00', '16:00', false, 2)
  expect(everySecond[0]).toMatchObject({ title: '08:00 - 16:00', startTime: '08:00', endTime: '16:00' })
  expect(starts(everySecond)).toEqual(['Fri 29', 'Sun 31', 'Tue 02'])
  expect(new Set(everySecond.map(({ id }) => id)).size).toBe(3)

  // A weekday set to false counts like one that isn't named.
  const chosen = { Mon: true, Wed: true, Fri: false }
  const weekly = time.generateEventsBySelectedDays('2024-03-20', '2024-04-08', '08:00', '16:00', chosen, 2)
  // 20 March is a Wednesday. Its week counts, the next one is skipped, and the week of 1 April
  // counts again; Monday 8 April is in range but falls into a skipped week.
  expect(starts(weekly)).toEqual(['Wed 20', 'Mon 01', 'Wed 03'])
})
