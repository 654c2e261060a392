/*
 * Pins the wording of rowText and timeText on events built by workEvent and leaveEvents, as the
 * app's code builds them. The two write the same times but differ in how they give the length and
 * an end that is still open.
 */
import type { HolidayRequest } from '@/api/holidays'
import type { Timesheet } from '@/api/timesheets'
import { t } from '@/i18n'
import { leaveEvents, workEvent } from '../events'
import { rowText, timeText } from './texts'

/**
 * The cast lets a case name only the fields it is about.
 */
const sheet = (date: string, known: object) =>
  workEvent({ date, mode_id: 1, over_time: 0, short_time: 0, ...known } as Timesheet, t)

// Lengths go by the minutes shown: 08:00:40 to 16:20:10 counts as 500 minutes, so 8.33 hours,
// though 30 seconds less have passed. The two nights when clocks change last 7 and 9 hours between
// the same times, which needs a time zone that changes on those dates.
test.each([
  ['a day', '2027-03-05 08:00:40', '2027-03-05 16:20:10', '08:00 - 16:20', '8.33 hours', '8 hrs 20 mins'],
  ['a night', '2027-03-05 22:00:00', '2027-03-06 06:00:00', '22:00 - 6 Mar 06:00', '8 hours', '8 hrs'],
  ['the short night', '2027-03-27 22:00:00', '2027-03-28 06:00:00', '22:00 - 28 Mar 06:00', '7 hours', '7 hrs'],
  ['the long night', '2027-10-30 22:00:00', '2027-10-31 06:00:00', '22:00 - 31 Oct 06:00', '9 hours', '9 hrs'],
  [
    'a forgotten check-out',
    '2027-03-05 08:00:00',
    '2027-03-07 07:30:00',
    '08:00 - 7 Mar 07:30',
    '47.5 hours',
    '47 hrs 30 mins',
  ],
])('%s lasts as long in a list as elsewhere', (_, check_in_time, check_out_time, times, inList, elsewhere) => {
  // The sheet belongs to the day of its check-in, so an end on another day is written with its
  // date.
  const event = sheet(check_in_time.slice(0, 10), { check_in_time, check_out_time })
  expect([rowText(event, t), timeText(event, t)]).toEqual([`${times}  •  ${inList}`, `${times}  •  ${elsewhere}`])
})

// Without a check-out, rowText leaves the end empty where timeText writes "--".
test.each([
  ['hours alone', { hours: 7.5 }, '7.5 hours', '7.5 hours'],
  ['what still runs', { check_in_time: '2027-03-05 08:00:00' }, '08:00 -   •  ---', '08:00 - --  •  ---'],
])('%s', (_, known, inList, elsewhere) => {
  const event = sheet('2027-03-05', known)
  expect([rowText(event, t), timeText(event, t)]).toEqual([inList, elsewhere])
})

test('leave among the hours of a talent says what it is', () => {
  const request = { request_from_date: '2027-03-05 08:00:00', request_to_date: '2027-03-05 17:00:00' } as HolidayRequest
  const holiday_type = { name: 'Vacation' } as HolidayRequest['holiday_type']
  const whole = { ...request, request_to_date: '2027-03-05 23:59:00' }
  // The last morning joins the day before: from 17:00 on the 5th to 07:00 on the 7th makes two
  // rows, not three.
  const withMorning = { ...request, request_from_date: '2027-03-05 17:00:00', request_to_date: '2027-03-07 07:00:00' }
  const rows = [request, { ...request, holiday_type }, whole, withMorning].flatMap((each) => leaveEvents(each, t))
  expect(rows.map((event) => rowText(event, t))).toEqual([
    'Leave  •  08:00 - 17:00  •  9 hours',
    'Vacation  •  08:00 - 17:00  •  9 hours',
    'Leave  •  08:00 - 23:59  •  1 day',
    'Leave  •  17:00 - 23:59  •  1 day',
    'Leave  •  00:00 - 7 Mar 07:00  •  1 day',
  ])
})
