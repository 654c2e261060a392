/*
 * Checks what managers read of a leave request and what their decisions send. Most cases build on
 * one request for 4 to 6 March whose days get states as needed, from which the day helpers derive
 * the rows. The later cases choose some of those rows and compare the resulting bodies and
 * messages.
 */
import type { HolidayRequest, LeaveStatus } from '@/api/holidays'
import type { CalendarEntry } from '@/features/bookings'
import { t } from '@/i18n'
import { daysApart, getDateRange, getLeaveStatus, isDecided, reasonOf, statusOf } from '../days'
import { approvalOf, cancellationOf, isAsShown, newsOf, rejectionOf, shiftsMet, shiftsOn } from './rules'

const [PENDING, APPROVED, REJECTED, CANCELLED] = [1, 2, 3, 4] as const

/** Leave from 4 to 6 March, with a state for each day that has one. */
function leaveOf(statuses: (LeaveStatus | null)[], isSplit = false) {
  // A null leaves the entry out, which is how a day without a state of its own is made. Ids follow
  // the position, so the three days are 11, 12 and 13 even when one between them is missing.
  const date_statuses = statuses.flatMap((status, index) =>
    status ? { id: 11 + index, start_date: `2024-03-0${4 + index} 08:00:00`, status, reason: '' } : [],
  )
  return {
    id: 9,
    request_from_date: '2024-03-04 08:00:00',
    request_to_date: '2024-03-06 17:00:00',
    requester: { name: 'Ben' },
    date_statuses,
    children: isSplit ? [{}] : [],
  } as HolidayRequest
}

// A day without an entry takes the state of the request, here rejected, unless the request is
// split; then it has none.
test.each<[string, (LeaveStatus | null)[], boolean, (LeaveStatus | undefined)[]]>([
  ['each day its own', [PENDING, APPROVED, CANCELLED], false, [PENDING, APPROVED, CANCELLED]],
  ['the request where the day has none', [REJECTED, null, PENDING], false, [REJECTED, REJECTED, PENDING]],
  ['nothing for such a day of a split request', [REJECTED, null, PENDING], true, [REJECTED, undefined, PENDING]],
])('the state shown is that of %s', (_, statuses, isSplit, shown) => {
  const request = leaveOf(statuses, isSplit)
  expect(getDateRange(request).map((day) => statusOf(request, day))).toEqual(shown)
})

// One pending day is enough to leave the request undecided, and so is having no states at all.
test.each<[(LeaveStatus | null)[], boolean]>([
  [[APPROVED, CANCELLED, REJECTED], true],
  [[APPROVED, PENDING, REJECTED], false],
  [[], false],
])('whether days with the states %j are decided: %s', (statuses, expected) => {
  expect(isDecided(leaveOf(statuses))).toBe(expected)
})

test.each([
  [false, [false, false, false, true]],
  [true, [false, true, true, true]],
])('cancelled days are always locked; decided ones where one may only read (%s)', (isReadOnly, locked) => {
  // Builds leave with a single state, so the first day is the one that carries it.
  const isLocked = (status: LeaveStatus) => {
    const request = leaveOf([status])
    const [day] = getDateRange(request)
    return day && getLeaveStatus(request, day, isReadOnly, t)?.isReadOnly
  }
  expect(([PENDING, APPROVED, REJECTED, CANCELLED] as const).map(isLocked)).toEqual(locked)
})

// The last column counts the days that are told apart: none when they agree, but all three as soon
// as one differs, not just the odd one.
test.each<[string, (LeaveStatus | null)[], boolean, number]>([
  ['its days were decided alike', [APPROVED, APPROVED, APPROVED], true, 0],
  ['somebody has rejected a day', [APPROVED, REJECTED, APPROVED], false, 3],
])('a request that was approved as a whole, when %s', (_, statuses, isSame, told) => {
  const now = leaveOf(statuses)
  expect(isAsShown(leaveOf([APPROVED, APPROVED, APPROVED]), now)).toBe(isSame)
  expect(daysApart(now)).toHaveLength(told)
})

test('each day is told where days were refused for reasons of their own', () => {
  const refusedFor = (...reasons: string[]) => {
    const leave = leaveOf(reasons.map(() => REJECTED))
    // Changes the days in place, which is fine because `leaveOf` builds new ones on each call.
    leave.date_statuses?.forEach((day, index) => Object.assign(day, { reason: reasons[index] }))
    return daysApart(leave).map((day) => reasonOf(leave, day))
  }
  expect(refusedFor('Full', 'Full', 'Full')).toEqual([])
  expect(refusedFor('Full', 'Training', 'Full')).toEqual(['Full', 'Training', 'Full'])
})

test('each shift stands by the first day of leave that it meets', () => {
  const shift = (start_date: string, end_date: string) =>
    ({ start_date, end_date, booking: { service: { name: 'Nurse' } } }) as CalendarEntry
  // The third shift touches both the 5th and the 6th and must be listed once, by the 5th. The
  // fourth ends at the very moment leave begins and the fifth starts as it ends; touching a
  // boundary doesn't count as meeting.
  const shifts = [
    shift('2024-03-03 23:00:00', '2024-03-04 09:00:00'),
    shift('2024-03-05 08:00:00', '2024-03-05 16:00:00'),
    shift('2024-03-05 22:00:00', '2024-03-06 06:00:00'),
    // Over before the leave begins at 08:00, or after it has ended at 17:00.
    shift('2024-03-04 04:00:00', '2024-03-04 08:00:00'),
    shift('2024-03-06 17:00:00', '2024-03-06 22:00:00'),
    shift('2024-03-06 12:00:00', '2024-03-08 17:00:00'),
  ]
  const days = getDateRange(leaveOf([PENDING, PENDING, PENDING]))
  // A start carries its date only when it isn't the row's day, as with 3 March at 23:00. An end on
  // the next morning stays a bare time, while one two days later is dated.
  expect(days.map((day) => shiftsOn(day, days, shifts, t))).toEqual([
    ['Assigned shift: Nurse, 3 Mar 23:00 - 09:00'],
    ['Assigned shift: Nurse, 08:00 - 16:00', 'Assigned shift: Nurse, 22:00 - 06:00'],
    ['Assigned shift: Nurse, 12:00 - 8 Mar 17:00'],
  ])
  // Without a row to stand by, each start is dated, even 5 March.
  expect(shiftsMet(days, shifts, t).slice(0, 2)).toEqual([
    'Assigned shift: Nurse, 3 Mar 23:00 - 09:00',
    'Assigned shift: Nurse, 5 Mar 08:00 - 16:00',
  ])

  // The morning after the last night is no day of its own.
  const twoNights = { request_from_date: '2024-03-04 22:00:00', request_to_date: '2024-03-06 06:00:00' }
  // Two nights give two rows, for the 4th and the 5th. A shift at 05:00 on the 6th still meets the
  // leave, which lasts until 06:00, and falls to the last row; one at 13:00 comes too late and is
  // dropped.
  const nights = getDateRange(twoNights as HolidayRequest)
  const onLastDay = ['05:00', '13:00'].map((time) => shift(`2024-03-06 ${time}:00`, '2024-03-06 15:00:00'))
  expect(nights.map((day) => shiftsOn(day, nights, onLastDay, t))).toEqual([
    [],
    ['Assigned shift: Nurse, 6 Mar 05:00 - 15:00'],
  ])
})

/** The choice of these days, by their place. */
function choiceOf(request: HolidayRequest, ...places: number[]) {
  // Keeps the order of the given places, and skips a place that has no day.
  const days = getDateRange(request)
  return { request, days, chosen: places.flatMap((place) => days[place] ?? []), reviewer_id: 1 }
}

const all_dates = ['2024-03-04', '2024-03-05', '2024-03-06']
const common = { id: 9, reviewer_id: 1, all_dates }
/**
 * The dates are the same for each decision, but the field names differ, so they are passed in.
 */
const span = (from: string, to: string) => ({ [from]: '2024-03-04 08:00:00', [to]: '2024-03-06 17:00:00' })

test('a decision says which days it is about', () => {
  const fresh = leaveOf([PENDING, PENDING, PENDING])
  // The cancelled third day is no longer open, so choosing the first two counts as choosing
  // everything.
  const split = leaveOf([PENDING, APPROVED, CANCELLED], true)
  // Two of three open days make a custom choice: no span is sent, and the dates keep the order in
  // which they were chosen.
  expect(approvalOf(choiceOf(fresh, 2, 0))).toEqual({
    ...common,
    approval_type: 'custom',
    approval_dates: ['2024-03-06', '2024-03-04'],
    approval_ids: null,
    reason: '',
    reject_other: false,
  })
  // With all open days chosen the type becomes a range, and the span of the request is sent along
  // with the dates.
  expect(rejectionOf(choiceOf(fresh, 0, 1, 2), 'Full')).toEqual({
    ...common,
    approval_type: 'range',
    rejected_dates: all_dates,
    rejected_ids: null,
    reason: 'Full',
    approve_other: false,
    ...span('reject_from_date', 'reject_to_date'),
  })
  // Unlike the other two decisions, a cancellation leaves the ids out instead of sending null.
  expect(cancellationOf(choiceOf(fresh, 0))).toEqual({
    ...common,
    approval_type: 'custom',
    cancelled_dates: ['2024-03-04'],
  })
  // Being split takes precedence over being complete: the type is child although every open day is
  // chosen, and both ids and span are sent.
  expect(cancellationOf(choiceOf(split, 0, 1))).toEqual({
    ...common,
    approval_type: 'child',
    cancelled_dates: all_dates.slice(0, 2),
    cancelled_ids: [11, 12],
    ...span('cancelled_from_date', 'cancelled_to_date'),
  })
})

// Choosing all three days gives the text with dates. Otherwise the rest is counted as ignored: one
// chosen of three leaves 2, two leave 1.
test.each([
  ['approve', [0, 1, 2], 'Holiday request(s) from 2024-03-04 to 2024-03-06 are accepted'],
  ['reject', [0], '1 holiday request(s) are rejected, and 2 are ignored'],
  ['cancel', [0, 1, 2], 'Leave from 2024-03-04 to 2024-03-06 is cancelled'],
  ['cancel', [1, 2], '2 leave day(s) of Ben are cancelled, and 1 are ignored'],
] as const)('the user is told: %s %j', (decision, places, told) => {
  const { text, values } = newsOf(decision, choiceOf(leaveOf([PENDING, PENDING, PENDING]), ...places), t)
  // The text is translated with its values, so a value whose name doesn't match the placeholder
  // would show up here.
  expect(t(text, values)).toBe(told)
})
