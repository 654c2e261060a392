/*
 * Checks how server records become calendar events, which days a record covers, whose shifts of a
 * shared booking flash, and which interview times are shown. The records hold only a few fields
 * and are cast to their types, so the cases lean on the fallbacks for what is left out.
 */
import type { Booking } from '@/api/bookings'
import type { HolidayRequest } from '@/api/holidays'
import type { InterviewSchedule } from '@/api/interviews'
import { applyEventsSchema, getEventsByDate, interviewsOf, withFlashing } from './events'

const booking = (known: object) => ({ id: 1, start_date: '2024-05-02 22:00:00', ...known }) as Booking

test('records become events, whatever they leave out', () => {
  const leave = { holiday_type_id: 4, holiday_type: { name: 'Vacation', icon_name: 'mdi-beach' }, status_id: 1 }
  // Ill within a shift, and on all of the next day.
  const span = { request_from_date: '2024-05-02 11:20:00', request_to_date: '2024-05-03 23:59:00' }
  // Keyed by id, the other shape that changeRequestsOf accepts besides a list.
  const requests = { 7: { id: 7 }, 9: { id: 9 } }
  const records = [booking({ booking_change_requests: requests }), { id: 2, ...span, ...leave } as HolidayRequest]
  // toMatchObject ignores unlisted fields but not the length of the array, so the leave must give
  // exactly two events.
  expect(applyEventsSchema(records, { selectable: true })).toMatchObject([
    { type: 'booking', label: 'N/A', color: '#f9f3fb', change_requests: [{ id: 7 }, { id: 9 }], selectable: true },
    {
      type: 'leave',
      label: 'Vacation',
      icon: 'beach',
      date: { start: '2024-05-02', end: '2024-05-02' },
      time: { start: '11:20', end: '23:59' },
      selectable: true,
    },
    { type: 'leave', date: { start: '2024-05-03' }, time: { start: '00:00', end: '23:59' } },
  ])
})

// The end is compared strictly: 00:00 on 3 May isn't later than the start of that day, but 00:01
// is.
test.each([
  ['2024-05-03 00:00:00', ['2024-05-02']],
  ['2024-05-03 00:01:00', ['2024-05-02', '2024-05-03']],
])('a shift from 22:00 to %s covers %j', (end_date, days) => {
  const covered = ['2024-05-01', '2024-05-02', '2024-05-03'].filter(
    (day) => getEventsByDate([booking({ end_date })], day).length,
  )
  expect(covered).toEqual(days)
})

test('a talent has their own shifts of a booking, and sees those of a colleague flash among them', () => {
  const [ANNA, BEN] = [102, 103]
  // The id doubles as the day of the month: slot(3, ANNA) is Anna's shift on 3 May.
  const slot = (id: number, talent_id?: number) => ({
    id,
    start_date: `2024-05-0${id} 08:00:00`,
    end_date: `2024-05-0${id} 16:00:00`,
    talent_id,
  })
  const shared = booking({ status_id: 1, timeslots: [slot(2), slot(3, ANNA), slot(4, BEN), slot(5, ANNA)] })
  const own = applyEventsSchema([shared], {}, ANNA)
  // It still looks for somebody, but not for Anna.
  const deadline = { id: 1, start_date: '2024-05-03 08:00:00', assignee: ANNA, status: { id: 2 } }
  expect(own).toMatchObject([
    { date: { start: '2024-05-03' }, ...deadline },
    { date: { start: '2024-05-05' }, ...deadline },
  ])
  const daysOf = (events: typeof own) => events.map(({ date, highlighted }) => `${date.start}${highlighted ? '!' : ''}`)
  const flashing = (holderId: number) => daysOf(withFlashing(own, { booking: shared, holderId }))
  // Ben's shift has a key that Anna's schedule lacks, so it is added at the end.
  expect(flashing(BEN)).toEqual(['2024-05-03', '2024-05-05', '2024-05-04!'])
  // Anna's flashing shifts have the keys of her own, so they replace them: two events, not four.
  expect(flashing(ANNA)).toEqual(['2024-05-03!', '2024-05-05!'])
})

// Suggested times keep the order they came in. Only accepted ones are sorted, so of 7 and 8 the
// earlier remains.
test.each([
  ['all that were suggested', [], [7, 6, 8]],
  ['the agreed one alone', [7, 8], [7]],
])('of an interview, the schedule shows %s', (_, accepted, shown) => {
  const schedules = [7, 6, 8].map((day) => ({
    id: day,
    start_date: `2024-05-0${day} 10:00:00`,
    accepted_by_talent: accepted.some((each) => each === day),
  }))
  expect(interviewsOf({ schedules: schedules as InterviewSchedule[] }).map(({ id }) => id)).toEqual(shown)
})
