/*
 * Checks which shifts are offered for recording time, in what order, and for which department.
 * Short texts such as "01 08:00-01 16:00" are built into bookings and time sheets, which run
 * through `openShifts`; its result is compared directly or passed on to `nowFirst`, `wardOfNow` or
 * `bookingOptions`. The current time is handed in as a text, so no case depends on the real clock.
 */
import type { Booking } from '@/api/bookings'
import type { Timesheet } from '@/api/timesheets'
import { t } from '@/i18n'
import { bookingOptions } from './bookingOptions'
import { nowFirst, openShifts, wardOfNow } from './shifts'

const ANNA = 102
const BEN = 103

/** "04 22:00-05 06:00", of March 2027. */
const slot = (span: string, index: number, talent_id = ANNA) => {
  // Days are written without a month, so the only dash is the one between start and end. "04
  // 22:00-05 06:00" runs from 2027-03-04 22:00:00 to 2027-03-05 06:00:00.
  const [start, end] = span.split('-')
  return { id: index + 1, start_date: `2027-03-${start}:00`, end_date: `2027-03-${end}:00`, talent_id }
}

/**
 * The booking spans from its first start to its last end. `known` is spread last, so a case can
 * replace any field, even the timeslots.
 */
const booking = (spans: string[], known: object = {}) => {
  const timeslots = spans.map((span, index) => slot(span, index))
  const span = { start_date: timeslots[0]?.start_date, end_date: timeslots.at(-1)?.end_date }
  return { id: 7, status_id: 2, ...span, timeslots, ...known } as unknown as Booking
}

/** "04 22:00" for a sheet with times, "04" for hours alone. */
const sheets = (starts: string[]) =>
  starts.map((start, index) => ({
    id: index + 1,
    booking_id: 7,
    date: `2027-03-${start.slice(0, 2)}`,
    check_in_time: start.length > 2 ? `2027-03-${start}:00` : null,
  })) as Timesheet[]

const THREE_DAYS = ['01 08:00-01 16:00', '02 08:00-02 16:00', '03 08:00-03 16:00']
const NIGHTS = ['01 22:00-02 06:00', '02 22:00-03 06:00']
/**
 * The two shifts touch at 12:00, so shortly before noon one still runs while the other is about to
 * begin.
 */
const SPLIT = ['01 08:00-01 12:00', '01 12:00-01 16:00']
const LATE = ['01 08:00-01 12:00', '02 00:00-02 08:00']
const TWICE = ['01 07:00-01 11:00', '01 17:00-01 21:00']

// Sheets with times go to the shift they fit: 00:30 on the 2nd belongs to the night that began on
// the 1st at 22:00. Hours alone have just a day, so they take a shift that no timed sheet has
// claimed: with a sheet for 07:00, the hours go to 17:00 and nothing is left.
test.each([
  ['nothing', THREE_DAYS, [], ['01 08:00', '02 08:00', '03 08:00']],
  ['the second of three days', THREE_DAYS, ['02 08:10'], ['01 08:00', '03 08:00']],
  ['hours of the second of three days', THREE_DAYS, ['02'], ['01 08:00', '03 08:00']],
  ['a night begun after midnight', NIGHTS, ['02 00:30'], ['02 22:00']],
  ['hours of the first night', NIGHTS, ['01'], ['02 22:00']],
  ['the first of two shifts on a day', TWICE, ['01 07:30'], ['01 17:00']],
  ['the second of two shifts on a day', TWICE, ['01 16:50'], ['01 07:00']],
  ['hours of one of two shifts on a day', TWICE, ['01'], ['01 17:00']],
  ['times of one and hours of the other', TWICE, ['01', '01 07:00'], []],
  ['one long shift', ['01 08:00-04 17:00'], ['02 08:00'], []],
])('what has no sheet is offered, here where there is one for %s', (_, spans, starts, offered) => {
  const left = openShifts([booking(spans)], sheets(starts), ANNA)
  // Cuts day and time out of the full text: "2027-03-01 08:00:00" gives "01 08:00".
  expect(left.map(({ start_date }) => start_date.slice(8, 16))).toEqual(offered)
})

test.each([
  ['shared with a colleague offers the talent’s own shift', {}, 1],
  [
    'in which no shift names its talent offers all of it as one',
    { timeslots: THREE_DAYS.map((span, index) => slot(span, index, 0)) },
    1,
  ],
  ['that was cancelled offers nothing', { status_id: 5 }, 0],
  ['that has expired offers nothing', { status_id: 6 }, 0],
  ['that was rejected offers nothing', { status_id: 8 }, 0],
  ['that was withdrawn offers nothing', { status_id: 11 }, 0],
])('a booking %s', (_, known, count) => {
  // Only the first of the three shifts is the talent's own, though the booking names the colleague
  // as assigned. The cases with a status keep that shift, so their zero comes from the status
  // alone.
  const timeslots = THREE_DAYS.map((span, index) => slot(span, index, index ? BEN : ANNA))
  const shared = { timeslots, assigned_booking_talent: { talent_id: BEN }, ...known }
  expect(openShifts([booking(THREE_DAYS, shared)], [], ANNA)).toHaveLength(count)
})

test('a shared booking shows the picture of whose time it is', () => {
  // The colleague stands first, so taking the first assigned talent would show the wrong picture.
  const assigned_booking_talents = [BEN, ANNA].map((id) => ({ talent_id: id, talent: { id, avatar_url: `${id}.png` } }))
  const timeslots = [slot('01 08:00-01 16:00', 0, BEN), slot('02 08:00-02 16:00', 1, ANNA)]
  const shifts = openShifts([booking([], { timeslots, assigned_booking_talents })], [], ANNA)
  expect(bookingOptions(shifts, t).map(({ talent }) => talent?.avatar_url)).toEqual([`${ANNA}.png`])
})

// At 07:50 the hour ahead reaches 08:50, so a shift at 08:00 counts as now. At 05:00 it reaches
// only 06:00, and the next shift of the day, at 07:00, is taken instead. With nothing running or
// ahead today, a shift of today that is over still comes first.
test.each([
  ['today’s', '02 07:50', ['02 08:00', '01 08:00', '03 08:00'], '02 08:00', THREE_DAYS],
  ['today’s that has begun and ended', '02 17:00', ['02 08:00', '01 08:00', '03 08:00'], '02 08:00', THREE_DAYS],
  ['none, the day before', '01 12:00', ['04 08:00'], undefined, ['04 08:00-04 16:00']],
  ['the morning’s of two on one day', '01 05:00', ['01 07:00', '01 17:00'], '01 07:00', TWICE],
  ['none of two that follow each other', '01 11:50', ['01 08:00', '01 12:00'], undefined, SPLIT],
  ['the one at midnight, not today’s that is over', '01 23:50', ['02 00:00', '01 08:00'], '02 00:00', LATE],
  ['the evening’s once the morning’s is over', '01 16:50', ['01 17:00', '01 07:00'], '01 17:00', TWICE],
  ['last night’s that runs', '02 00:30', ['01 22:00', '02 22:00'], '01 22:00', NIGHTS],
  ['tonight’s once last night’s is over', '02 21:50', ['02 22:00', '01 22:00'], '02 22:00', NIGHTS],
])('who begins to work gets %s', (_, now, listed, chosen, spans) => {
  const { shifts, only, several } = nowFirst(openShifts([booking(spans)], [], ANNA), `2027-03-${now}:00`)
  expect(shifts.map(({ start_date }) => start_date.slice(8, 16))).toEqual(listed)
  expect(only?.start_date.slice(8, 16)).toBe(chosen)
  // Compared by reference: `SPLIT` is the one fixture here with two shifts of now.
  expect(several).toBe(spans === SPLIT)
})

test.each([
  ['the other one', [2], 2],
  ['none, with a shift here as well', [2, 1], undefined],
  ['none, with a shift that came through a supplier', [4], undefined],
  ['none without a shift', [], undefined],
])('who works in departments 1 and 2 is asked about %s', (_, departments, ward) => {
  const bookings = departments.map((department_id) => booking(['01 08:00-01 16:00'], { department_id }))
  const others = [{ id: 2, name: 'Oak Ward', company_id: 10 }]
  // This evening shift in department 1 isn't of now at 07:50, so it doesn't keep the other ward
  // from being found. Where it is the only shift, it is the next one today and the answer is none.
  bookings.push(booking(['01 18:00-01 22:00'], { department_id: 1 }))
  expect(wardOfNow(openShifts(bookings, [], ANNA), others, '2027-03-01 07:50:00')?.id).toBe(ward)
  // On the day before there is no shift of now at all, so no ward is named.
  expect(wardOfNow(openShifts(bookings, [], ANNA), others, '2027-02-28 12:00:00')).toBeUndefined()
})
