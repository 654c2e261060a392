/*
 * Feeds sheets and leave requests through the event functions and compares the durations, marks,
 * tags and order that come out. Small builders supply the usual fields, so a case states just what
 * it is about. The last tests join both kinds in one list and pick from it what can be approved or
 * reviewed.
 */
import type { HolidayRequest } from '@/api/holidays'
import type { Timesheet } from '@/api/timesheets'
import { t } from '@/i18n'
import { approvable, isReviewable, leaveEvents, listEvents, workEvent, type TimesheetEvent } from './events'

/**
 * Status 1 is the pending one. What a case passes is spread last and wins over these values.
 */
const sheet = (known: object) =>
  ({
    id: 1,
    date: '2027-03-01',
    tags: [],
    over_time: 0,
    short_time: 0,
    approval_status_id: 1,
    ...known,
  }) as unknown as Timesheet

const worked = (from: string, to: string | null) => ({
  check_in_time: `2027-03-01 ${from}:00`,
  check_out_time: to && `2027-03-01 ${to}:00`,
})
/** Of several days: the server alone knows what one of them should have lasted. */
const booking = { booked_minutes: 2400 }

// The margin of 15 minutes must be exceeded: short_time 15 gives no mark, over_time 16 does. An
// open sheet gets none even with over_time 60, because marks wait for a check-out or hours.
test.each([
  [worked('08:00', '16:00'), '8 hrs', null],
  [{ ...worked('08:00', '16:00'), booking }, '8 hrs', null],
  [{ ...worked('08:00', '15:20'), booking, short_time: 15 }, '7 hrs 20 mins', null],
  [{ ...worked('08:00', '15:00'), booking, short_time: 60 }, '7 hrs', 'Short-time'],
  [worked('08:00', '08:45'), '45 mins', null],
  [{ ...worked('08:00', null), booking, over_time: 60 }, '---', null],
  [{ hours: 7.5, mode_id: 3, booking }, '7.5 hrs', null],
  [{ ...worked('08:00', '16:00'), over_time: 16 }, '8 hrs', 'Overtime'],
  [{ check_in_time: '2027-03-01 22:00:00', check_out_time: '2027-03-02 06:30:00' }, '8 hrs 30 mins', null],
])('a time sheet of %j lasted %s and is marked %s', (known, duration, timeMark) =>
  expect(workEvent(sheet(known), t)).toMatchObject({ duration, timeMark }),
)

test('the mark is among the tags once, whatever language it was saved in', () => {
  // Both saved marks are dropped, and the one worked out from over_time 30 is put last.
  const known = { ...worked('08:00', '16:00'), over_time: 30, tags: ['Night', 'Övertid', 'Short-time'] }
  expect(workEvent(sheet(known), t).tags).toEqual(['Night', 'Overtime'])
})

const leave = (from: string, to: string, known: Partial<HolidayRequest> = {}) =>
  ({ id: 9, request_status: 1, request_from_date: from, request_to_date: to, ...known }) as HolidayRequest

const MONDAY = '2027-03-01'
const WEDNESDAY = '2027-03-03'

// A night counts for the date on which it starts, so Monday 22:00 to Wednesday 06:00 gives two
// rows and none for Wednesday.
test.each([
  ['one day', leave(`${MONDAY} 08:00:00`, `${MONDAY} 16:30:00`), ['2027-03-01 8 hrs 30 mins']],
  [
    'each of three days',
    leave(`${MONDAY} 08:00:00`, `${WEDNESDAY} 16:30:00`),
    ['2027-03-01 8 hrs 30 mins', '2027-03-02 8 hrs 30 mins', '2027-03-03 8 hrs 30 mins'],
  ],
  ['a whole day', leave(`${MONDAY} 00:00:00`, `${MONDAY} 23:59:00`), ['2027-03-01 1 day']],
  [
    'a day that had begun, and the next one',
    leave(`${MONDAY} 14:30:00`, '2027-03-02 23:59:00'),
    ['2027-03-01 1 day', '2027-03-02 1 day'],
  ],
  [
    'whole days after a shift that was broken off',
    leave(`${MONDAY} 09:25:00`, `${WEDNESDAY} 15:30:00`),
    ['2027-03-01 1 day', '2027-03-02 1 day', '2027-03-03 15 hrs 30 mins'],
  ],
  ['two nights', leave(`${MONDAY} 22:00:00`, `${WEDNESDAY} 06:00:00`), ['2027-03-01 8 hrs', '2027-03-02 8 hrs']],
  [
    'a day with the morning after it',
    leave(`${MONDAY} 17:00:00`, `${WEDNESDAY} 08:00:00`),
    ['2027-03-01 1 day', '2027-03-02 1 day'],
  ],
])('leave shows %s with its own length', (_, request, shown) =>
  expect(leaveEvents(request, t).map(({ date, duration }) => `${date} ${duration}`)).toEqual(shown),
)

test('the latest day comes first', () => {
  const sheets = [1, 2, 3].map((id) => sheet({ id, date: `2027-03-0${id}` }))
  // Sheet 2 and the leave, id 9, share a date. The sort is stable and sheets go in before leave,
  // so 2 stays ahead of 9.
  const events = listEvents(sheets, [leave('2027-03-02 08:00:00', '2027-03-02 16:00:00')], t)
  expect(events.map(({ id }) => id)).toEqual([3, 2, 9, 1])
})

test('a review is about work that is over, and approves what waits for it', () => {
  const sheets = [
    { id: 1, ...worked('08:00', '16:00') },
    { id: 2, ...worked('08:00', '16:00'), approval_status_id: 2 },
    { id: 3, ...worked('08:00', '16:00'), approval_status_id: 3 },
    { id: 4, ...worked('08:00', null) },
    { id: 5, hours: 0, mode_id: 3 },
    { id: 6, ...worked('08:00', '16:00'), approval_status_id: 4 },
  ]
  // This leave is over and has status 1 too, so it is the check on type that keeps id 9 out of
  // both results.
  const requests = [leave('2027-03-01 08:00:00', '2027-03-01 16:00:00')]
  const events = listEvents(sheets.map(sheet), requests, t)
  // Sheet 5 has no check-in, so it can't be running and qualifies even with 0 hours. Sheet 6, with
  // status 4, is neither pending nor decided: reviewable, but not approvable.
  expect(approvable(events).map(({ id }) => id)).toEqual([1, 5])
  const isSelectable = (event: TimesheetEvent) => event.type === 'Work' && isReviewable(event)
  expect(events.filter(isSelectable).map(({ id }) => id)).toEqual([1, 5, 6])
})
