/*
 * Checks where a tap on a notification leads, by type, role and whether it was settled before.
 * `open` renders the hook for a user of the given role, taps, and hands back the arguments of the
 * first navigation, which the tables compare with the expected route and parameters. Navigation is
 * mocked, while the hooks for changes of shifts run for real, so the expected modals cover their
 * part as well. A last test walks through the known types to find those that lead nowhere.
 */
import { renderHook } from '@testing-library/react-native'
import { constants, UserSettingsContext } from '@/api'
import { CUSTOMER, TALENT } from '@/api/constants/users'
import type { Notification } from '@/api/notifications'
import { navigate } from '@/platform/navigation'
import { useNotificationPreview } from './routing'

// Jest hoists this above the imports, so the routing and the navigators it calls get the mock too.
jest.mock('@/platform/navigation', () => ({ navigate: jest.fn() }))

const { describeUser } = UserSettingsContext

/**
 * The ids 5, 7 and 9 differ from each other so that a mix-up of booking, change request and
 * notification shows in the expectations.
 */
function notificationOf(type: string, actioned_at: string | null = null): Notification {
  const data = { message: '', booking_id: 5, booking_change_request_id: 7 }
  return { id: 9, type, department_id: 1, created_at: '', read_at: null, actioned_at, is_actionable: true, data }
}

/** Where a tap leads. */
function open(notification: Notification, role = TALENT) {
  // The mock is shared by all tests and by repeated calls within one; without clearing, the first
  // call could stem from an earlier tap.
  jest.mocked(navigate).mockClear()
  const user = describeUser({ id: 1, name: 'Anna', email: 'anna@local', roles: [role] }, { department_id: 1 })
  const { result } = renderHook(() => useNotificationPreview(notification), {
    wrapper: ({ children }) => (
      <UserSettingsContext.UserSettingsContext value={user}>{children}</UserSettingsContext.UserSettingsContext>
    ),
  })
  // The tap navigates synchronously, so the mock can be read at once. Without a navigation there
  // is no first call and the result is undefined.
  result.current.parseNotification()
  return jest.mocked(navigate).mock.calls[0]
}

const request = { booking_id: 5, booking_change_request_id: 7, notification_id: 9 }
/**
 * The routing table sets neither `readonly: false` nor `activeTab: 0`; for rows without them,
 * these are the values that arrive with the sheet.
 */
const sent = { ...request, readonly: false, activeTab: 0 }

// Types ending in `-request` and the auto-approved transfer have no row in the routing table and
// so show the fallback to the review, with 1 for a swap and 2 for a transfer.
test.each([
  ['swap-created-to-original-talent', 'shift_request_send_sheet', { ...sent, request_type: 1 }],
  ['swap-accepted-to-original-talent', 'shift_request_send_sheet', { ...sent, request_type: 1, activeTab: 1 }],
  ['swap-created-to-colleagues', 'receive_swap_change_request', { ...request, readonly: false }],
  ['swap-counter-offer-to-counter-talent', 'receive_swap_change_request', { ...request, readonly: true }],
  ['swap-request', 'review_change_request', { ...request, request_type: 1 }],
  ['swap-cancelled-to-colleagues', 'cancelled_change_request', { ...request, request_type: 1, readonly: true }],
  ['transfer-accepted-to-original-talent', 'shift_request_send_sheet', { ...sent, request_type: 2 }],
  ['transfer-created-to-colleagues', 'receive_transfer_change_request', request],
  ['transfer-request', 'review_change_request', { ...request, request_type: 2 }],
  ['transfer-auto-approved-to-counter-talent', 'review_change_request', { ...request, request_type: 2 }],
  [
    'transfer-cancelled-to-original-talent',
    'cancelled_change_request',
    { ...request, request_type: 2, readonly: true },
  ],
])('%s leads to the %s', (type, modal, props) => {
  expect(open(notificationOf(type))).toEqual(['SwapAndTransfer', { modal, props }])
})

// An actioned notification loses its id on the way to a modal from the table, whereas the review
// gets it regardless.
test('what is settled is not settled again, but its review knows where it came from', () => {
  const settled = (type: string) => open(notificationOf(type, 'marked_as_actioned'))?.[1]
  expect(settled('swap-created-to-colleagues')).toHaveProperty('props.notification_id', undefined)
  expect(settled('swap-rejected')).toHaveProperty('props.notification_id', 9)
})

// Where no parameters are expected, navigation must have been called with the route alone: an
// extra undefined argument would make the arrays differ in length.
test.each([
  ['booking-cancelled-by-customer', TALENT, 'My Bookings', { tab: 'historic' }],
  ['booking-cancelled-by-customer-to-supplier', TALENT, 'My Bookings', { tab: 'historic' }],
  ['booking-rejected', TALENT, 'NotificationsTab', { tab: 'requests' }],
  ['booking-rejected', CUSTOMER, 'My Bookings', { tab: 'active' }],
  ['supplier-created-booking', CUSTOMER, 'My Bookings', { tab: 'active' }],
  ['group-booking-rejected', TALENT, 'My Bookings', { tab: 'active' }],
  ['sick-talent-replacement-to-customer', CUSTOMER, 'My Bookings', undefined],
  ['leave-request-to-talent', TALENT, 'TalentLeaves', undefined],
])('%s leads role %d to %s', (type, role, route, params) => {
  expect(open(notificationOf(type), role)).toEqual(params ? [route, params] : [route])
})

test('leave is opened to be decided or to be read; the notification itself stays as it was', () => {
  const preview = (data: object) => [
    'NotificationPreview',
    expect.objectContaining({ modalName: 'leaves_review', data }),
  ]
  // An undecided request is passed on unchanged, without `isReadOnly`.
  const asked = notificationOf('leave-request-to-customer')
  expect(open(asked)).toEqual(preview(asked))
  const approved = notificationOf('leave-approved-to-customer')
  expect(open(approved)).toEqual(preview({ ...approved, isReadOnly: true }))
  // The flag belongs on a copy, since the notification object is shared with whoever passed it in.
  expect(approved).not.toHaveProperty('isReadOnly')
})

test('every known event leads somewhere, except those that have a sheet; an unknown one leads nowhere', () => {
  const known = Object.values(constants.notificationEvents).flat()
  // The list keeps the order of the constants, so moving events there can change the expected
  // order here.
  const withoutPage = known.filter((type) => !open(notificationOf(type)))
  expect(withoutPage).toEqual([
    'sick-auto-reassign-notification-to-customer',
    'sick-manual-reassign-notification-to-customer',
    'sick-auto-reassign-notification-to-supplier',
    'sick-manual-reassign-notification-to-supplier',
  ])
  expect(open(notificationOf(''))).toBeUndefined()
})
