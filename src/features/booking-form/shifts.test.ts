/*
 * Checks which shifts a booking form ends up with, for new and for stored bookings. Cases are
 * written as short texts, which span turns into dates and short turns back, so expected lists stay
 * readable. The tables change a stored booking in one go, with or without slots reckoned by the
 * server. The last group chains several actions on one form, feeding the result of each into the
 * next, because cancelled and changed shifts have to survive later choices of days.
 */
import type { Booking } from '@/api/bookings'
import { combineDateAndTime, listDays, toDate } from '@/api/helpers/time'
import { initialForm, NO_REPETITION, type BookingForm, type Span } from './form'
import { layOver } from './layOver'
import { editOf } from './loading'
import { cancelShift, changeShift } from './repetition/exceptions'
import { changeDays, moveTo, reschedule } from './schedule/rules'
import { shiftsOf } from './shifts'

/**
 * A Friday; the shifts in the cases start on Monday the 17th, so nothing has begun by this time.
 */
const NOW = toDate('2027-05-14 10:00')

/** "17 08:00-16:00" is of that day in May, and "17 22:00-18 06:00" a night. */
function span(text: string): Span {
  // For "17 22:00-18 06:00" the end part reversed is 06:00, 18. For "17 08:00-16:00" it is 16:00
  // alone, and lastDay falls back to 17.
  const [from = '', to = ''] = text.split('-')
  const [day = '', start] = from.split(' ')
  const [end, lastDay = day] = to.split(' ').reverse()
  return { start_date: `2027-05-${day} ${start}:00`, end_date: `2027-05-${lastDay} ${end}:00` }
}

/**
 * The inverse of span: the last day is written out just when it differs from the first.
 */
const short = ({ start_date, end_date }: Span) => {
  const [day, lastDay] = [start_date.slice(8, 10), end_date.slice(8, 10)]
  return `${start_date.slice(8, 16)}-${lastDay === day ? '' : `${lastDay} `}${end_date.slice(11, 16)}`
}

/**
 * Shifts get the ids 70, 71 and so on in the order given, and cases rely on these as keys of
 * exceptions. They have to be passed in order of time, since the first start and the last end
 * become those of the booking. Whatever is in more overrides the flags.
 */
const booking = (shifts: string[], more: object = {}) => {
  const timeslots = shifts.map((shift, index) => ({ id: 70 + index, ...span(shift) }))
  const start_date = timeslots[0]?.start_date
  const end_date = timeslots.at(-1)?.end_date
  const flags = { is_urgent: false, is_single_timeslot: false, is_repeat_timeslot: false }
  return { id: 7, status_id: 1, start_date, end_date, timeslots, repeat_options: null, ...flags, ...more } as Booking
}

const MON_WED = ['17 08:00-16:00', '19 08:00-16:00']
/**
 * The 16th comes first, so slice(1, 5) gives the 17th to the 20th.
 */
const EACH_DAY = [16, 17, 18, 19, 20, 21, 22].map((day) => `${day} 08:00-16:00`)
const weekly = (...days_pattern: string[]) => ({
  is_repeat_timeslot: true,
  repeat_options: { repeat_frequency: 'weekly', repeat_interval: 1, days_pattern, repeat_until: null },
})
/** One of a series that has shifts on these days, too, or had them. */
const among = (...others: [day: string, status_id?: number][]) => ({
  booking_group_id: 9,
  booking_group: {
    bookings: others.map(([day, status_id = 1], id) => ({ id, status_id, start_date: `2027-05-${day} 08:00:00` })),
  },
})

/**
 * Without slots the server hasn't answered yet; the result is null where the stored shifts alone
 * can't settle the question.
 */
const shiftsAfter = (stored: Booking, changes: Partial<BookingForm>, slots?: string[]) =>
  shiftsOf({ ...editOf(stored, NOW), ...changes }, stored, slots?.map(span))?.map(short) ?? null

/**
 * The optional last entry is what the server would reckon for the changed form.
 */
type Case = [name: string, Booking, changed: Partial<BookingForm>, shifts: string[] | null, slots?: string[]]
const NIGHT = ['17 22:00-18 06:00']
const TWO_ON_A_DAY = ['17 08:00-12:00', '17 13:00-16:30', '18 08:00-12:00']

// Days already covered by the stored schedule gain no shifts when it grows: from 17 and 19,
// stretched to the 20th, the 18th stays free although the server reckons it, and the 20th is
// added. If no stored shift lies on the chosen days, as with the 18th alone, the reckoned ones are
// taken. When both ends move by the same number of days, the shifts move along and no slots are
// needed.
test.each<Case>([
  ['nothing', booking(MON_WED), {}, MON_WED],
  ['the end time', booking(MON_WED), span('17 08:00-19 13:00'), ['17 08:00-13:00', '19 08:00-13:00']],
  [
    'the times that some of its shifts have',
    booking(TWO_ON_A_DAY),
    span('17 07:00-18 11:30'),
    ['17 07:00-11:30', '17 13:00-16:30', '18 07:00-11:30'],
  ],
  ['the week', booking(MON_WED), span('24 08:00-26 16:00'), ['24 08:00-16:00', '26 08:00-16:00']],
  [
    'the day, with two shifts on one',
    booking(TWO_ON_A_DAY),
    span('18 08:00-19 12:00'),
    ['18 08:00-12:00', '18 13:00-16:30', '19 08:00-12:00'],
  ],
  ['to fewer days', booking(MON_WED), span('18 08:00-19 16:00'), ['19 08:00-16:00']],
  ['to a day between its shifts', booking(MON_WED), span('18 08:00-18 16:00'), ['18 08:00-16:00'], ['18 08:00-16:00']],
  ['to more days, not known yet', booking(MON_WED), span('17 08:00-20 16:00'), null],
  ['to more days', booking(MON_WED), span('17 08:00-20 16:00'), [...MON_WED, '20 08:00-16:00'], EACH_DAY.slice(1, 5)],
  [
    'to more days of a repetition',
    booking(MON_WED, weekly('Mon', 'Wed')),
    span('17 08:00-24 16:00'),
    [...MON_WED, '24 08:00-16:00'],
    [...MON_WED, '24 08:00-16:00'],
  ],
  [
    'to days on which its series has shifts, or had one',
    booking(['17 08:00-16:00'], among(['18'], ['19', 5], ['20'])),
    span('17 08:00-21 16:00'),
    ['17 08:00-16:00', '19 08:00-16:00', '21 08:00-16:00'],
    EACH_DAY.slice(1, 6),
  ],
  [
    'one of a weekly series, to another weekday',
    booking(['17 08:00-16:00'], { ...weekly('Mon'), ...among(['24']) }),
    span('18 08:00-18 16:00'),
    ['18 08:00-16:00'],
  ],
  [
    'the end of a single one of a series',
    booking(NIGHT, { ...weekly(), ...among(['24']), is_single_timeslot: true }),
    span('17 22:00-18 07:00'),
    ['17 22:00-18 07:00'],
  ],
  [
    'a single one, to more than a day',
    booking(NIGHT, { is_single_timeslot: true }),
    span('17 22:00-18 23:30'),
    ['17 22:00-18 23:30'],
  ],
  [
    'single ones that repeat',
    booking(['17 22:00-18 06:00', '24 22:00-25 06:00'], { ...weekly(), is_single_timeslot: true }),
    span('18 21:00-19 06:00'),
    ['18 21:00-19 06:00', '25 21:00-26 06:00'],
  ],
  ['a night, to the evening', booking(NIGHT, { status_id: 2 }), span('17 22:00-18 23:30'), ['17 22:00-23:30']],
  [
    'three days of a talent',
    booking(['17 08:00-20 17:00'], { status_id: 2, is_single_timeslot: true }),
    span('17 08:00-20 18:00'),
    ['17 08:00-20 18:00'],
  ],
  ['an end before the start', booking(MON_WED), span('17 08:00-19 07:00'), ['17 08:00-07:00', '19 08:00-07:00']],
  [
    'another kind of schedule',
    booking(MON_WED),
    { is_single_timeslot: true },
    ['17 08:00-19 16:00'],
    ['17 08:00-19 16:00'],
  ],
  [
    'another repetition',
    booking(MON_WED, weekly('Mon', 'Wed')),
    { repeat_options: { ...NO_REPETITION, repeat_frequency: 'weekly', days_pattern: ['Tue'] } },
    ['18 08:00-16:00'],
    ['18 08:00-16:00'],
  ],
])('a stored booking changes: %s', (_, stored, changed, shifts, ...[slots]) => {
  expect(shiftsAfter(stored, changed, slots)).toEqual(shifts)
})

// The second case moves both ends by a day: 19 and 20 become 20 and 21, while the shift of the
// 17th has begun and keeps its day and times.
test.each([
  ['the end time', span('17 08:00-20 13:00'), ['17 08:00-16:00', '19 08:00-13:00', '20 08:00-13:00']],
  ['the dates', span('18 08:00-21 16:00'), ['17 08:00-16:00', '20 08:00-16:00', '21 08:00-16:00']],
  ['to fewer days', span('19 08:00-19 16:00'), ['17 08:00-16:00', '19 08:00-16:00']],
])('whoever changes %s leaves what was worked as it was', (_, changes, shifts) => {
  // What has begun is measured against the current time and not against NOW, so the clock itself
  // is set, to a moment after the first shift.
  jest.useFakeTimers({ now: toDate('2027-05-18 12:00') })
  const shared = booking(['17 08:00-16:00', '19 08:00-16:00', '20 08:00-16:00'])
  // A shift counts as begun just when it has a talent_id, so each slot needs one here.
  const timeslots = shared.timeslots?.map((slot, index) => ({ ...slot, talent_id: 8 + index }))
  expect(shiftsAfter({ ...shared, timeslots }, changes)).toEqual(shifts)
  jest.useRealTimers()
})

// In much of Europe the clocks go back in the night to 31 October 2027. The end has to stay at
// 06:00, which adding a fixed number of hours would miss.
test('a night stays one by the clock when the clocks change', () => {
  const stored = booking(NIGHT, { status_id: 2 })
  const form = { ...editOf(stored, NOW), ...moveTo(editOf(stored, NOW), toDate('2027-10-30')) }
  const night = { id: '70', start_date: '2027-10-30 22:00:00', end_date: '2027-10-31 06:00:00' }
  expect(shiftsOf(form, stored)).toEqual([night])
})

// Choosing the 24th alone or the 24th to the 25th means the same night, as a night ends on the day
// after. From the 17th to the 19th there are two nights, the last beginning on the 18th.
test.each([
  ['24', '24', ['24 22:00-25 06:00']],
  ['24', '25', ['24 22:00-25 06:00']],
  ['17', '19', ['17 22:00-18 06:00', '18 22:00-19 06:00']],
])('a stored night that is no single booking, from %s to %s', (first, last, shifts) => {
  const stored = booking(NIGHT)
  const days = changeDays(editOf(stored, NOW), `2027-05-${first}`, `2027-05-${last}`)
  expect(shiftsAfter(stored, days, ['17 22:00-18 06:00', '18 22:00-19 06:00'])).toEqual(shifts)
})

test('two people change one booking: days, times and single shifts are kept apart', () => {
  const before = editOf(booking(TWO_ON_A_DAY), NOW)
  // Here the end time changes to 11:30 and shift 72, the one on the 18th, is cancelled: null marks
  // a cancelled shift, an object one with times of its own.
  const mine = { ...before, end_date: '2027-05-18 11:30:00', exceptions: { ...before.exceptions, 72: null } }
  // Meanwhile the stored booking has moved by a week and begins at 07:00. The result has its days
  // and its start, with the 11:30 and the cancellation from mine.
  const stored = booking(['24 07:00-12:00', '24 13:00-17:00', '25 07:00-12:00'])
  expect(shiftsOf(layOver(mine, before, editOf(stored, NOW)), stored)?.map(short)).toEqual([
    '24 07:00-11:30',
    '24 13:00-17:00',
  ])
})

describe('single shifts', () => {
  /** What the server reckons for each day from the first to the last, or for a single booking. */
  function slotsOf({ start_date, end_date, is_single_timeslot }: BookingForm) {
    // A single booking is one slot from start to end, however many days it spans.
    if (is_single_timeslot) return [{ start_date, end_date }]
    // Each day gets the start time of the first day and the end time of the last.
    return listDays(start_date, end_date).map((day) => ({
      start_date: combineDateAndTime(day, start_date.slice(11)),
      end_date: combineDateAndTime(day, end_date.slice(11)),
    }))
  }

  /** A form in which one thing is done after the other. */
  function open(first: BookingForm, stored: Booking | null = null) {
    // The actions replace this variable and return the same object, so a chain goes on from the
    // state that the previous call left, even across several expects.
    let form = first
    const shifts = () => shiftsOf(form, stored, slotsOf(form)) ?? []
    // A text that matches no current shift gives an empty id, so a case has to name the shift as
    // it stands after the earlier steps.
    const find = (text: string) => shifts().find((shift) => short(shift) === text) ?? { id: '', ...span(text) }
    const done = {
      shifts: () => shifts().map(short),
      cancel(text: string) {
        form = { ...form, ...cancelShift(form, shifts(), find(text).id) }
        return done
      },
      change(text: string, to: string, isForAll = false) {
        // The shift keeps its id and takes the new span; isForAll hands the new times to the other
        // shifts as well.
        form = { ...form, ...changeShift(form, shifts(), { ...find(text), ...span(to) }, isForAll) }
        return done
      },
      choose(text: string) {
        form = { ...form, ...reschedule({ ...form, bookings: shifts() }, span(text)) }
        return done
      },
    }
    return done
  }
  const week = () => open({ ...initialForm(NOW), ...span('17 08:00-20 16:00') })

  test('that were cancelled or changed stay so, as long as their day is chosen', () => {
    // The shift of the 19th differs in its start alone. After the choice below it therefore keeps
    // 09:00 but takes the new end, 15:00.
    const form = week().cancel('18 08:00-16:00').change('19 08:00-16:00', '19 09:00-16:00')
    expect(form.choose('17 07:00-21 15:00').shifts()).toEqual([
      '17 07:00-15:00',
      '19 09:00-15:00',
      '20 07:00-15:00',
      '21 07:00-15:00',
    ])
    // The first choice leaves out the 18th, which drops its cancellation, so it is back once the
    // 18th is chosen again.
    expect(form.choose('17 07:00-17 15:00').choose('17 07:00-18 15:00').shifts()).toHaveLength(2)
    // With the cancelled day as the sole one chosen, the cancellation no longer counts, and it
    // doesn't return when the 17th is added.
    const alone = week().cancel('18 08:00-16:00').choose('18 08:00-18 16:00')
    expect(alone.shifts()).toEqual(['18 08:00-16:00'])
    expect(alone.choose('17 08:00-18 16:00').shifts()).toHaveLength(2)
  })

  test('of nights: each ends on the day after, and never lasts longer than a day', () => {
    const nights = open({ ...initialForm(NOW), ...span('17 22:00-18 06:00'), is_single_timeslot: true })
    // An end at 23:30 on the 18th would make more than a day, so it falls on the evening of the
    // 17th.
    expect(nights.change(NIGHT[0] ?? '', '17 21:00-18 23:30').shifts()).toEqual(['17 21:00-23:30'])
    // The text puts 05:00 on the 17th, before the start; for a night that means the next morning.
    expect(nights.change('17 21:00-23:30', '17 21:00-05:00').shifts()).toEqual(['17 21:00-18 05:00'])
  })

  test('of a stored booking, cancelled before it moves', () => {
    const stored = booking(TWO_ON_A_DAY)
    const form = open(editOf(stored, NOW), stored).cancel('17 08:00-12:00')
    expect(form.shifts()).toEqual(TWO_ON_A_DAY.slice(1))
    // Both ends move by seven days, and the cancelled first shift stays away on the new days.
    expect(form.choose('24 13:00-25 12:00').shifts()).toEqual(['24 13:00-16:30', '25 08:00-12:00'])
    // Changing all shifts also replaces times of their own: the one of the 24th gives up
    // 13:00-16:30.
    expect(form.change('25 08:00-12:00', '25 09:00-11:00', true).shifts()).toEqual(['24 09:00-11:00', '25 09:00-11:00'])
  })

  test('at the edge take the schedule with them', () => {
    // With the 17th cancelled, the changed shift of the 18th is the first one, so the schedule now
    // begins at its 10:00.
    const form = week().change('18 08:00-16:00', '18 10:00-16:00').cancel('17 08:00-16:00')
    expect(form.shifts()).toEqual(['18 10:00-16:00', '19 08:00-16:00', '20 08:00-16:00'])
    // The chosen start belongs to the first shift, which moves from 10:00 to 11:00, while the 19th
    // and 20th keep 08:00.
    expect(form.choose('18 11:00-20 16:00').shifts()).toEqual(['18 11:00-16:00', '19 08:00-16:00', '20 08:00-16:00'])
  })
})
