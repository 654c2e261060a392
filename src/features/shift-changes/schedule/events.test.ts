import type { Booking } from '@/api/bookings'
import type { HolidayRequest } from '@/api/holidays'
import { applyEventsSchema, getEventsByDate } from './events'

const booking = (known: object) => ({ id: 1, start_date: '2024-05-02 22:00:00', ...known }) as Booking

test('records become events, whatever they leave out', () => {
  const leave = { holiday_type_id: 4, holiday_type: { name: 'Vacation', icon_name: 'mdi-beach' }, status_id: 1 }
  const span = { request_from_date: '2024-05-02 08:00:00', request_to_date: '2024-05-03 16:00:00' }
  const requests = { 7: { id: 7 }, 9: { id: 9 } }
  const records = [booking({ booking_change_requests: requests }), { id: 2, ...span, ...leave } as HolidayRequest]
  expect(applyEventsSchema(records, { selectable: true })).toMatchObject([
    { type: 'booking', label: 'N/A', color: '#f9f3fb', change_requests: [{ id: 7 }, { id: 9 }], selectable: true },
    {
      type: 'leave',
      label: 'Vacation',
      icon: 'beach',
      date: { start: '2024-05-02', end: '2024-05-03' },
      time: { start: '08:00', end: '16:00' },
      selectable: true,
    },
  ])
})

test.each([
  ['2024-05-03 00:00:00', ['2024-05-02']],
  ['2024-05-03 00:01:00', ['2024-05-02', '2024-05-03']],
])('a shift from 22:00 to %s covers %j', (end_date, days) => {
  const covered = ['2024-05-01', '2024-05-02', '2024-05-03'].filter(
    (day) => getEventsByDate([booking({ end_date })], day).length,
  )
  expect(covered).toEqual(days)
})
