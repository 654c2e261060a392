/*
 * Checks how a booking's batches become rows, and what is sent to repeat a request. The helpers
 * build batches with few fields, and `rowsOf` passes them to `parseBatches` with its default
 * translation, so pools and names are compared as English text.
 */
import type { Booking } from '@/api/bookings'
import { parseBatches, resendBody } from './rules'

type Sent = { will_send_at?: string; sent_at?: string }

/** Records in tests hold what the rule at hand reads. */
const talents = (ids: number[], sent: Sent = {}, recipient_pool_type?: string) => ({
  ...sent,
  recipient_pool_type,
  entries: ids.map((id) => ({ talent: id ? { id, name: `Talent ${id}` } : null, sending_history: [], sendable: true })),
})
/**
 * Suppliers are a batch each, whereas `talents` puts several people into one.
 */
const supplier = (id: number, sent: Sent = {}, is_from_marketplace = false) => ({
  ...sent,
  is_from_marketplace,
  department: { id, name: `Supplier ${id}` },
  sending_history: [{ user_id: 1, user_name: 'Anna' }],
})
const rowsOf = (fields: object) => parseBatches(fields as Partial<Booking>)

/**
 * The order compares these times as text, which works because they run from year to second with
 * padded digits.
 */
const EARLY = { will_send_at: '2027-03-01 08:00:00', sent_at: '2027-03-01 08:05:00' }
const LATE = { will_send_at: '2027-03-02 08:00:00' }

// The id 0 stands for an account that is gone: its entry has no talent and gives no row.
test('rows stand by pool from Z to A, then by time; those without a time last', () => {
  const rows = rowsOf({
    internal_batches: [talents([1]), talents([2, 0, 3], LATE), talents([4], EARLY), talents([5], EARLY, 'company')],
    external_batches: [supplier(6, EARLY, true), supplier(7)],
  })
  // Talent 4 has the earlier time. Talents 2 and 3 share a batch, so they tie and keep their
  // order, and 1 has no time.
  expect(rows.map(({ pool, provider_id }) => `${pool} ${provider_id}`)).toEqual([
    'Talent 4',
    'Talent 2',
    'Talent 3',
    'Talent 1',
    'Supplier 7',
    'Recipient pool 5',
    'Marketplace 6',
  ])
  expect(rows[0]).toMatchObject({
    scheduled_at_date: 'Mar 01, 2027',
    sent_at_date: 'Mar 01, 2027',
    sent_at_time: '08:05',
  })
  expect(rows[1]).toMatchObject({ scheduled_at_time: '08:00', sent_at_date: '', sending_history: undefined })
  expect(rowsOf({})).toEqual([])
})

// Talents and suppliers share the numbers 1 and 7 on purpose. In the first case supplier 7 stays
// unmarked, since talent 1 was asked directly; in the second talent 9 is in no batch, so the
// supplier counts.
test.each([
  ['a talent who was asked directly', 1, 7, ['Talent 1', 'Talent 1']],
  ['a talent who came through a supplier', 9, 7, ['Supplier 7']],
  ['a talent from elsewhere', 9, undefined, []],
])('the booking of %s is marked', (_, talentId, supplierId, expected) => {
  const rows = rowsOf({
    internal_batches: [talents([1]), talents([1, 7])],
    external_batches: [supplier(7), supplier(1)],
    assigned_booking_talents: [{ talent: { id: talentId }, external_department: supplierId && { id: supplierId } }],
  })
  expect(rows.filter((row) => row.assigned_talent).map((row) => row.provider_name)).toEqual(expected)
})

// Supplier 7 doesn't have the booking, yet its text comes from the only assignment. Without a
// `created_by` the talent's name fills in, with the usual wording.
test.each([
  [{ id: 1, name: 'Anna' }, 'Taken by Anna'],
  [{ id: 2, name: 'Clara' }, 'Assigned by Clara'],
  [undefined, 'Assigned by Anna'],
])('assigned by %j', (created_by, expected) => {
  const assignment = { talent: { id: 1, name: 'Anna' }, created_by }
  const [row] = rowsOf({ external_batches: [supplier(7)], assigned_booking_talents: [assignment] })
  expect(row?.assigned_by).toBe(expected)
})

const talent = { type: 'internal_pool', provider_id: 4 } as const
const agency = { type: 'external_pool', provider_id: 5 } as const

// Without a row both lists are empty, which means everybody.
test.each([
  ['send_normal', talent, { sending_intensity: 'normal', override_dnd: false, talents: [4] }],
  [
    'send_intense',
    agency,
    { sending_intensity: 'intense', override_dnd: true, suppliers: [5], include_unavailable: true },
  ],
  ['send_normal', undefined, { sending_intensity: 'normal', override_dnd: false, suppliers: [], talents: [] }],
] as const)('%s to %j', (option, row, expected) => {
  expect(resendBody(7, option, row)).toEqual({ id: 7, ...expected })
})
