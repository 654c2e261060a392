/*
 * Renders bookings with `bookingPage` and reads the table cells back out of the HTML, so that most
 * expectations are plain pairs of label and value. They cover missing values, whose rating and
 * which recipients are shown, the dates of a series, and escaping.
 */
import type { Booking } from '@/api/bookings'
import { t } from '@/i18n'
import { bookingPage } from './bookingPage'

const feedback = (review_from_id: number, rating: number) => ({ review_from_id, rating })
const print = (fields: object, service = 'Nurse') => {
  const booking = { id: 7, customer_id: 1, created_at: '2026-03-01 10:00:00', ...fields } as Booking
  const page = bookingPage({ status: 'cancelled', id: 7, service: { name: service }, booking }, t)
  // Collects both tables into one object by label; a label that came twice would keep its last
  // value.
  const rows = [...page.matchAll(/<td>(.*?)<\/td><td>(.*?)<\/td>/g)].map(([, label, value]) => [label, value])
  return { page, rows: Object.fromEntries(rows) }
}

test('a booking is told on one page', () => {
  // Two numbers for sms are joined in one row, while "push" has no row and must not turn up.
  const reached = ['sms 070', 'email a@b.se', 'sms 071', 'push x'].map((entry) => entry.split(' '))
  const { rows } = print({
    start_date: '2026-03-02 08:00:00',
    feedbacks: [feedback(2, 1), feedback(1, 5)],
    notification_types: reached.map(([type, recipient]) => ({ type, recipient })),
  })
  expect(rows).toEqual({
    Status: 'cancelled',
    'Booking ID': '7',
    Service: 'Nurse',
    'Booking Date': '2026-03-01',
    'Start date': '2026-03-02',
    'End date': '---',
    Rating: '★★★★★',
    Phone: '070, 071',
    Email: 'a@b.se',
  })
  // User 2 isn't the customer, who has ID 1, so that rating of 1 is passed over for the usual
  // three stars.
  expect(print({ feedbacks: [feedback(2, 1)] }).rows).toMatchObject({ Rating: '★★★☆☆', Phone: '---', Email: '---' })
})

test('a series is printed from its first to its last day, and one of its days alone', () => {
  const day = { booking_group_id: 3, start_date: '2026-03-02 08:00:00', end_date: '2026-03-02 16:00:00' }
  const series = { ...day, first_start_date: day.start_date, last_end_date: '2026-03-23 16:00:00' }
  expect(print(series).rows).toMatchObject({ 'Start date': '2026-03-02', 'End date': '2026-03-23' })
  // The same fields plus `is_group_child`: the day's own end counts, not `last_end_date`.
  expect(print({ ...series, is_group_child: true }).rows).toMatchObject({ 'End date': '2026-03-02' })
})

test('what people typed stays text', () => {
  const { page } = print({ notification_types: [{ type: 'email', recipient: '<img src=x>' }] }, '<script>"&\'')
  expect(page).not.toMatch(/<script|<img/)
})
