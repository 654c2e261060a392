/*
 * Checks the rules of the lists on small records: what number, period, status and stars a row
 * shows, which bookings of a group belong in a tab, and how filters, sort keys and open groups
 * work out. Nothing is rendered or fetched, and the dates are fixed, so the day of the run doesn't
 * matter.
 */
import type { Booking } from '@/api/bookings'
import type { ShownBooking } from '../rules'
import * as rules from './rules'

/** Records in tests hold what the rule at hand reads. */
const booking = (fields: object) => fields as ShownBooking

const OWN = { id: 812, start_date: '2024-03-05 08:00:00', end_date: '2024-03-05 16:00:00' }
/**
 * Wider than OWN at both ends, so the expected text tells whose dates were used. Without listed
 * bookings the group runs from 1 March to 1 April; with two of them listed it shrinks to 3 to 5
 * March.
 */
const GROUP = { first_start_date: '2024-03-01 08:00:00', last_end_date: '2024-04-01 16:00:00', booking_group_id: 40 }

test.each([
  ['a single booking', OWN, '812: 05 Mar, 2024 @ 08:00 to 05 Mar, 2024 @ 16:00'],
  ['a group', { ...OWN, ...GROUP }, '40: 01 Mar, 2024 @ 08:00 to 01 Apr, 2024 @ 16:00'],
  ['one of a group', { ...OWN, ...GROUP, isSubBooking: true }, '812: 05 Mar, 2024 @ 08:00 to 05 Mar, 2024 @ 16:00'],
  [
    'a group of which two belong in the list',
    {
      ...OWN,
      ...GROUP,
      listed: [OWN, { start_date: '2024-03-03 08:00:00', end_date: '2024-03-03 16:00:00' }],
    },
    '40: 03 Mar, 2024 @ 08:00 to 05 Mar, 2024 @ 16:00',
  ],
  [
    'a group of which one was worked and one cancelled',
    {
      ...OWN,
      ...GROUP,
      listed: [
        { ...OWN, status_id: 4 },
        { start_date: '2024-03-06 08:00:00', end_date: '2024-03-06 16:00:00', status_id: 5 },
      ],
    },
    '40: 05 Mar, 2024 @ 08:00 to 05 Mar, 2024 @ 16:00',
  ],
  ['without dates', { id: 7, start_date: ' ', end_date: null }, '7: -- to --'],
])('the row of %s', (_, fields, expected) => {
  const { start, end } = rules.getRowPeriod(booking(fields))
  expect(`${rules.getRowId(booking(fields))}: ${start} to ${end}`).toBe(expected)
})

// The rank of a status counts, not its number or place: 7 goes before 4, and 9 before 2 and 3.
// When no status is ranked the first listed booking stands for the group, and with none listed the
// row keeps its own status, 8.
test.each([
  [[2, 1, 4], 1],
  [[4, 7], 7],
  [[3, 2, 9], 9],
  [[4, 3], 3],
  [[5, 4], 4],
  [[6, 5], 6],
  [[], 8],
])('of bookings with the statuses %j a group shows %d', (statuses, expected) => {
  // These records have no ids, so all of them match the row's undefined id. That merely puts the
  // list before itself, and the outcome rests on the statuses alone.
  const listed = statuses.map((status_id) => ({ status_id }))
  expect(rules.standingFor(booking({ status_id: 8, listed })).status_id).toBe(expected)
})

test('a group opens on the day that was searched for, unless another one is less settled', () => {
  // The ids are 24, 25 and 26. Row 24 has status 2 and yields to 25, the first with status 1; row
  // 26 has status 1 itself and is looked at before 25, so it stays.
  const days = [2, 1, 1].map((status_id, index) => ({ id: 24 + index, status_id }))
  const opened = days.map((day) => rules.standingFor(booking({ ...day, listed: days })).id)
  expect(opened).toEqual([25, 25, 26])
})

test('a group stands in each tab for what belongs there', () => {
  // One booking for each status from 1 to 9. Together the two expected lists hold every one of
  // them once, so none is lost or shown in both tabs.
  const bookings = [1, 2, 3, 4, 5, 6, 7, 8, 9].map((status_id) => ({ status_id }))
  const listed = (['upcoming', 'historic'] as const).map((tab) =>
    rules.listedIn(tab, booking({ booking_group: { bookings } }))?.map(({ status_id }) => status_id),
  )
  expect(listed).toEqual([
    [1, 2, 3, 7, 9],
    [4, 5, 6, 8],
  ])
})

/**
 * Its review_to_id equals the customer_id 101 used below, so it is found first for either kind of
 * viewer, even when it comes second in the list.
 */
const toCustomer = { rating: 4, review_to_id: 101, review_from_type: 3, review_to_type: 2 }
/**
 * Addressed to 102, not to the customer, so it counts only through the fallback for customers: 2
 * stars for them, undefined for others.
 */
const toTalent = { rating: 2, review_to_id: 102, review_from_type: 2, review_to_type: 3 }

test.each([
  [[toTalent, toCustomer], true, 4],
  [[toTalent, toCustomer], false, 4],
  [[toTalent], true, 2],
  [[toTalent], false, undefined],
  [undefined, true, undefined],
])('of the feedback %j a row shows, to a customer (%s), %s stars', (feedbacks, isCustomer, stars) => {
  expect(rules.getRowFeedback(booking({ customer_id: 101, feedbacks }), isCustomer)?.rating).toBe(stars)
})

// Both 'all' and undefined leave their key out. A day is widened to its edges: 5 March starts at
// 00:00:00 as a first day and ends at 23:59:59 as a last one.
test.each([
  [['all', undefined, undefined, 'all'], {}],
  [[], {}],
  [[3, '2024-03-05', undefined, 'all'], { service_id: 3, after_date: '2024-03-05 00:00:00' }],
  [['all', undefined, '2024-03-05', '4'], { before_date: '2024-03-05 23:59:59', status_id: '4' }],
] as [Parameters<typeof rules.toFilters>, object][])('the choice %j filters by %j', (choice, filters) => {
  expect(rules.toFilters(...choice)).toEqual(filters)
})

test('an order belongs to one key', () => {
  const keys = ['id', 'created_by_id', 'service_id', 'start_date', 'end_date', 'dateRange']
  // Joins all keys that claim the order, so a second match would show up as "id,created_by_id".
  // The order '-created_at' belongs to no key and gives an empty text.
  const sortedBy = (order: string) => keys.filter((key) => rules.isSortedBy(order, key)).join()
  expect(['-created_at', 'id', '-id', 'created_by_id', '-service_id', '-end_date'].map(sortedBy)).toEqual([
    '',
    'id',
    'id',
    'created_by_id',
    'service_id',
    'end_date',
  ])
})

test('open groups are followed by their bookings in their order, others are not', () => {
  const list = [{ id: 1, booking_group_id: 40 }, { id: 9, booking_group_id: 41 }, { id: 5 }] as Booking[]
  // Given with the later day first, so the expected rows also show the sorting by start. Booking 1
  // appears twice, once for the group and once inside it, told apart by isSubBooking.
  const bookings = [
    { id: 2, start_date: '2024-03-12 08:00:00' },
    { id: 1, start_date: '2024-03-05 08:00:00' },
  ] as Booking[]
  // Only group 40 is open: booking 9 of group 41 and booking 5, which has no group, are followed
  // by nothing.
  const rows = rules.withOpenGroups(list, [{ id: 40, bookings }])
  expect(rows.map(({ id, isSubBooking }) => `${id}${isSubBooking ? ' in group' : ''}`)).toEqual([
    '1',
    '1 in group',
    '2 in group',
    '9',
    '5',
  ])
})
