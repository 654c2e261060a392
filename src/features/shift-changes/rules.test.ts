/*
 * Checks the rules for change requests on small literal objects: which requests are live or
 * latest, who sees whose answers, which timeslots changed hands, and how a reason is read. The
 * helper fills in just a few fields and casts the result, so a rule that starts to read another
 * field needs it added here. The requester is 42 throughout, which the test on visibility relies
 * on.
 */
import type { Booking } from '@/api/bookings'
import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import * as rules from './rules'

const request = (request_type: number, status_id: number, known: object = {}) =>
  ({ request_type, status_id, requester_user_id: 42, ...known }) as BookingChangeRequest
/**
 * Written out instead of imported, so a changed constant makes these tests fail.
 */
const [SWAP, TRANSFER] = [1, 2]
const [PENDING, APPROVED, REJECTED, CANCELLED] = [1, 2, 5, 7]

test.each([
  ['none', undefined, undefined, undefined, []],
  ['a rejected swap before a pending one', [request(SWAP, REJECTED), request(SWAP, PENDING)], 1, undefined, [1]],
  ['a pending swap before a cancelled one', [request(SWAP, PENDING), request(SWAP, CANCELLED)], 0, undefined, [1]],
  ['one of each kind', [request(TRANSFER, PENDING), request(SWAP, APPROVED)], 1, 0, [1, 0]],
])('of %s, the live and the latest requests are known', (_, requests, swap, transfer, latest) => {
  // The table gives places in the list, which lets toBe check for the very same object; no place
  // means that nothing is found.
  const at = (place?: number) => (place === undefined ? undefined : requests?.[place])
  const booking = { booking_change_requests: requests }
  expect(rules.getExistingSwapRequest(booking)).toBe(at(swap))
  expect(rules.getExistingTransferRequest(booking)).toBe(at(transfer))
  expect(rules.getLatestRequests(requests ?? [])).toEqual(latest.map(at))
})

test('a colleague sees their own answer alone; the requester and customers see all', () => {
  const booking_change_request_users = [7, 8, 9].map((adopter_user_id) => ({ adopter_user_id }))
  const asked = request(SWAP, PENDING, { booking_change_request_users })
  const seen = (userId: number, role: number) =>
    rules.lookupsOf(userId, role).getCurrentUserOfferedBookings(asked).length
  // User 8 sees one entry, requester 42 all three; user 1 sees three in the customer's role and
  // none in the other.
  expect([seen(8, 3), seen(42, 3), seen(1, 2), seen(1, 3)]).toEqual([1, 3, 3, 0])
})

test.each([
  ['asked for', PENDING, [3, 4, 5]],
  ['approved', APPROVED, [3, 5]],
])('of what a colleague has once a transfer is %s, only that shift changed hands', (_, status_id, shown) => {
  const slot = (id: number, talent_id: number, day: number) => ({
    id,
    talent_id,
    assigned_at: `2027-11-0${day} 08:00:00`,
  })
  // Talent 8 got slot 3 an hour after the request and slot 4 the day before it. Slot 5 is just as
  // early but belongs to talent 9, so it stays.
  const booking = { timeslots: [slot(3, 8, 2), slot(4, 8, 1), slot(5, 9, 1)] } as Booking
  const asked = request(TRANSFER, status_id, { created_at: '2027-11-02 07:00:00' })
  expect(rules.withoutEarlier(booking, asked, 8).timeslots?.map(({ id }) => id)).toEqual(shown)
})

test.each([
  ['Too late', 'Too late'],
  [{ reject_reason: 'Too late' }, 'Too late'],
  [null, null],
])('the reason %j reads %j', (reject_reason, text) =>
  expect(rules.getRequestRejectionReason({ reject_reason })).toBe(text),
)
