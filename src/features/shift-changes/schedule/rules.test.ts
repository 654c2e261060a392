/*
 * Pins down which actions a shift's menu offers, until when a swap or withdrawal may be asked for,
 * and which requests and banner words concern a given user. The menu cases start from one shift
 * that Anna holds in her active department, and each row lays over it the few fields that matter.
 * User, role, department and policy are plain arguments, so no context has to be set up; only the
 * clock is faked, for the time limits.
 */
import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import { t } from '@/i18n'
import type { BookingEvent } from './events'
import { changeInProgress, requestsAbout, shiftActions, whyNoChange, whyNoWithdrawal, type Policy } from './rules'

const [CUSTOMER, TALENT] = [2, 3]
const ANNA = 102
const BEN = 103

/**
 * By default Anna asks Ben. The rows use type 1 for swaps and type 2 for transfers. Each number in
 * `answers` becomes one colleague's reply, so [3, 3] means that two were asked and both declined.
 */
const request = (request_type: number, status_id: number, answers: number[] = [1]) =>
  ({
    request_type,
    status_id,
    requester_user_id: ANNA,
    assigned_user_id: BEN,
    booking_change_request_users: answers.map((answer) => ({ status_id: answer })),
  }) as BookingChangeRequest

/**
 * 86,400,000 ms are 24 hours. The row that uses it has a shift still ahead in a booking whose
 * first shift is past, and expects the first one to decide.
 */
const TOMORROW = new Date(Date.now() + 86_400_000)
const ALL: Policy = { activate_swap: true, activate_transfer: true, can_cancel_shift: true }
/**
 * The order counts: heldBy(BEN, ANNA) puts Anna second, so a check of the first assignment alone
 * would miss her.
 */
const heldBy = (...ids: number[]) =>
  ({ assigned_booking_talents: ids.map((talent_id) => ({ talent_id })) }) as BookingEvent['booking']
/**
 * Turns a request round, so that Ben asks Anna. The spread comes first because the request already
 * has both ids.
 */
const ofBen = (changed: BookingChangeRequest) => ({ ...changed, requester_user_id: BEN, assigned_user_id: ANNA })

// Each row gives a name, the policy, the fields laid over the shift, and the titles in their exact
// order. A live swap takes away 'Swap Booking' but not the transfer, while a rejected transfer
// takes away neither.
test.each<[string, Policy, Partial<BookingEvent>, string[]]>([
  ['an assigned one', ALL, {}, ['Details', 'Swap Booking', 'Transfer Booking', 'Withdraw Booking']],
  ['one under another policy', { activate_swap: true }, {}, ['Details', 'Swap Booking']],
  ['a started one', ALL, { status: { id: 3 } }, ['Details']],
  [
    'one of several, once the first has begun',
    ALL,
    { start_date: '2024-05-01 08:00:00', startDate: TOMORROW },
    ['Details'],
  ],
  ['one that another department of the talent has', ALL, { elsewhere: 'Oak Ward' }, ['Details']],
  ["another department's", ALL, { department_id: 2 }, ['Details', 'Withdraw Booking']],
  ["a middleman's", ALL, { is_created_by_middleman: true }, ['Details', 'Withdraw Booking']],
  ["a colleague's", { can_cancel_shift: true }, { booking: heldBy(BEN) }, ['Details']],
  [
    'one that others share',
    { can_cancel_shift: true },
    { booking: heldBy(BEN, ANNA) },
    ['Details', 'Withdraw Booking'],
  ],
  [
    'one with a live swap',
    ALL,
    { change_requests: [request(1, 1)], swap_requests_count: 2 },
    ['Details', 'View offers - 2', 'Swap requests', 'Transfer Booking', 'Withdraw Booking'],
  ],
  [
    'one whose colleagues have all declined',
    { activate_swap: true },
    { change_requests: [request(1, 1, [3, 3])] },
    ['Details', 'Swap requests'],
  ],
  [
    'one that came by a swap',
    ALL,
    { change_requests: [ofBen(request(1, 2, [2]))] },
    ['Details', 'Transfer Booking', 'Withdraw Booking'],
  ],
  [
    'one of whose booking somebody else hands over a part',
    ALL,
    { change_requests: [ofBen(request(2, 4))] },
    ['Details', 'Swap Booking', 'Withdraw Booking'],
  ],
  [
    'one whose transfer was rejected',
    ALL,
    { change_requests: [request(2, 5)] },
    ['Details', 'Swap Booking', 'Transfer Booking', 'Withdraw Booking'],
  ],
])('the menu of a shift: %s', (_, policy, known, titles) => {
  // No start is set here, so only the row that gives a start_date tests the time.
  const event = { type: 'booking', status: { id: 2 }, department_id: 1, booking: heldBy(ANNA), change_requests: [] }
  const shift = { ...event, ...known }
  const actions = shiftActions(t, shift as unknown as BookingEvent, policy, { userId: ANNA, departmentId: 1 })
  expect(actions.map(({ title }) => title)).toEqual(titles)
})

const change: Policy = {
  can_initiate_change_request_before: true,
  can_initiate_change_request_before_value: 2,
  can_initiate_change_request_before_unit: 'hours',
  cancel_shift_value: 30,
  cancel_shift_unit: 'minutes',
}

// With these limits a swap needs a start after 10:00 and a withdrawal one after 08:30. A start
// exactly on the limit is still refused, and one second later is allowed. What begins at this very
// moment already counts as old.
test.each([
  ['08:00:00', 'You cannot request a booking swap for older bookings', 'You cannot cancel an old bookings'],
  ['08:30:00', 'You can swap until 2 hours before the shift', 'You can withdraw until 30 minutes before the shift'],
  ['08:30:01', 'You can swap until 2 hours before the shift', null],
  ['10:00:00', 'You can swap until 2 hours before the shift', null],
  ['10:00:01', null, null],
])('at 08:00, what begins at %s', (time, noSwap, noWithdrawal) => {
  // This is 06:00 UTC, while `start` names no zone, so the expected results hold only if it is
  // read as two hours ahead of UTC.
  jest.useFakeTimers({ now: new Date('2024-05-02T08:00:00+02:00') })
  const start = `2024-05-02 ${time}`
  expect(whyNoChange(t, start, 'swap', change)).toBe(noSwap)
  expect(whyNoWithdrawal(t, start, change)).toBe(noWithdrawal)
  jest.useRealTimers()
})

test('of two shifts in a booking, a transfer concerns the one that the talent got by it', () => {
  // `day` is when Ben was given the slot, not when he works it.
  const slot = (id: number, day: number) => ({ id, talent_id: BEN, assigned_at: `2024-05-0${day} 08:00:00` })
  // Made on 2 May, between the two assignments: slot 1 was Ben's on 1 May already, so only slot 2,
  // assigned on 3 May, can have come by it.
  const taken = { ...request(2, 2, [2]), created_at: '2024-05-02 08:00:00' }
  const booking = { id: 7, timeslots: [slot(1, 1), slot(2, 3)] }
  const about = (key: string) =>
    requestsAbout({ type: 'booking', key, booking, change_requests: [taken] } as unknown as BookingEvent, BEN)
  expect([about('7-1'), about('7-2')]).toEqual([[], [taken]])
})

// The first row lists a transfer before a swap and still expects 'swap', so the order of the list
// doesn't decide. Ben's acceptance shows no banner at status 4, only at status 2. Once all have
// refused, the requester's banner goes but a customer's stays.
test.each([
  ['the requester', ANNA, TALENT, [request(2, 1), request(1, 1)], 'swap'],
  ['the colleague who took it', BEN, TALENT, [request(2, 2, [2])], 'transferred'],
  ['the colleague, before the manager agrees', BEN, TALENT, [request(2, 4, [2])], undefined],
  ['a requester whom all have refused', ANNA, TALENT, [request(1, 1, [3])], undefined],
  ['a customer, even then', 1, CUSTOMER, [request(1, 1, [3])], 'swap'],
  ['anybody, of a rejected one', ANNA, TALENT, [request(1, 5)], undefined],
])('the banner for %s', (_, userId, role, requests, word) =>
  expect(changeInProgress(requests, userId, role)).toBe(word),
)
