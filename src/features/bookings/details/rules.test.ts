/*
 * Checks which actions a viewer is offered for a booking, and which bookings go when a group is
 * cancelled. Each row of the first table runs a partial booking through `bookingActions` and
 * compares the names of the allowed actions, joined by spaces. The order of the names therefore
 * counts: it is the order of the keys in the object that `bookingActions` returns.
 */
import type { Booking } from '@/api/bookings'
import { bookingActions, cancelledWithGroup } from './rules'

const [CUSTOMER, TALENT] = [2, 3]
const NOBODY = { role: CUSTOMER, isOwner: false, isAuthor: false, isDepartmentAdmin: false }
const OWNER = { ...NOBODY, isOwner: true, isAuthor: true }
const ADMIN = { ...NOBODY, isDepartmentAdmin: true }
const OWNING_ADMIN = { ...OWNER, isDepartmentAdmin: true }

const [PENDING, ASSIGNED, COMPLETED, EXPIRED] = [1, 2, 4, 6].map((status_id) => ({ status_id }))
/**
 * Spread after a status, so that one record carries both. A row can still override a field, as the
 * group in the making does with `all_bookings_created`.
 */
const ROOT = { booking_group_id: 8, all_bookings_created: true }
const CHILD = { booking_group_id: 8, is_group_child: true }
const BIDS = { accepts_proposals: true, talent_proposals_count: 2 }
/**
 * With this the owner's feedback is no longer due, while the talent's still is, as the last two
 * rows show.
 */
const RATED = { feedbacks: [{ review_from_type: 2, review_to_type: 3 }] }

test.each<[string, typeof NOBODY, object | undefined, string]>([
  ['owner, pending', OWNER, PENDING, 'matchingResources duplicate edit cancel'],
  ['owner, assigned', OWNER, ASSIGNED, 'print duplicate cancel'],
  ['owner, expired', OWNER, EXPIRED, 'print duplicate'],
  ['customer for whom somebody else booked', { ...OWNER, isAuthor: false }, PENDING, 'print duplicate edit cancel'],
  ['owner, root of a group', OWNER, { ...PENDING, ...ROOT }, 'matchingResources cancelGroup'],
  [
    'owner, root of a group in the making',
    OWNER,
    { ...PENDING, ...ROOT, all_bookings_created: false },
    'matchingResources',
  ],
  ['owner, inside a group', OWNER, { ...PENDING, ...CHILD }, 'matchingResources edit cancel'],
  ['owner who manages the department, assigned', OWNING_ADMIN, ASSIGNED, 'print duplicate edit cancel'],
  ['manager, pending', ADMIN, PENDING, 'print cancel'],
  ['manager, completed and rated', ADMIN, { ...COMPLETED, ...RATED }, 'print cancel'],
  ['manager, proposals waiting', ADMIN, { ...PENDING, ...BIDS }, 'proposals cancel'],
  ['owner, completed', OWNER, COMPLETED, 'print feedback duplicate'],
  ['owner, completed and rated', OWNER, { ...COMPLETED, ...RATED }, 'print duplicate'],
  ['talent, completed', { ...NOBODY, role: TALENT }, { ...COMPLETED, ...RATED }, 'print feedback'],
])('%s', (_, viewer, booking, expected) => {
  const actions = Object.entries(bookingActions(booking as Partial<Booking>, viewer))
  expect(
    actions
      .filter(([, isAllowed]) => isAllowed)
      .map(([name]) => name)
      .join(' '),
  ).toBe(expected)
})

// The manager's list also has 3, 4 and 7, since an admin is held to another rule than an owner.
test.each([
  ['owner', OWNER, [1, 2]],
  ['manager', ADMIN, [1, 2, 3, 4, 7]],
])('with the group the %s cancels the bookings that can be cancelled', (_, viewer, expected) => {
  // One booking for each status id from 1 to 7, so the ids left over tell exactly which statuses
  // pass.
  const bookings = [1, 2, 3, 4, 5, 6, 7].map((status_id) => ({ status_id }))
  const gone = cancelledWithGroup({ booking_group: { bookings } } as Partial<Booking>, viewer)
  expect(gone.map(({ status_id }) => status_id)).toEqual(expected)
})
