// Where a notification leads, by its type.
import { constants, useUserSettingsContext } from '@/api'
import type { Notification } from '@/api/notifications'
import type { ChangeRequestPage } from '@/app/routes'
import { useBookingChangeRequests, type ChangeRequestNavigators } from '@/features/shift-changes'
import { t } from '@/i18n'
import { navigate } from '@/platform/navigation'

const events = constants.notificationEvents

/**
 * Both numbers are passed on as `request_type`, and the tests expect them literally.
 */
const SWAP = 1
const TRANSFER = 2

type Props = ChangeRequestPage['props']

/** All other news of swaps and transfers leads to their review. */
const CHANGES: [types: string[], navigator: keyof ChangeRequestNavigators, props: Props][] = [
  [['swap-created-to-original-talent'], 'showBookingChangeRequests', { request_type: SWAP }],
  [
    [
      'swap-accepted-to-original-talent',
      'swap-counter-offer-to-original-talent',
      'swap-auto-approve-to-original-talent',
      'swap-approved-to-original-talent',
    ],
    'showBookingChangeRequests',
    { request_type: SWAP, activeTab: 1 },
  ],
  [['swap-created-to-colleagues', 'swap-accepted-to-colleagues'], 'showBookingSwapReceiveModal', {}],
  [['swap-counter-offer-to-counter-talent'], 'showBookingSwapReceiveModal', { readonly: true }],
  [
    ['swap-cancelled-to-original-talent', 'swap-cancelled-to-colleagues'],
    'showBookingChangeRequestCancelled',
    { request_type: SWAP, readonly: true },
  ],
  [
    ['transfer-created-to-original-talent', 'transfer-accepted-to-original-talent'],
    'showBookingChangeRequests',
    { request_type: TRANSFER },
  ],
  [['transfer-created-to-colleagues', 'transfer-accepted-to-other-colleagues'], 'showBookingTransferReceiveModal', {}],
  [
    ['transfer-cancelled-to-original-talent', 'transfer-cancelled-to-colleagues'],
    'showBookingChangeRequestCancelled',
    { request_type: TRANSFER, readonly: true },
  ],
]

/** These wait for a decision; other news of leave is there to be read. */
const UNDECIDED = [
  'leave-request-to-customer',
  'leave-request-to-supplier',
  'leave-pending-to-customer',
  'leave-pending-to-supplier',
  'sick-leave-request-to-admin-or-supervisor',
]

/**
 * These two open the historic tab; other booking news handled by `openBookings` goes to the active
 * tab or to the requests.
 */
const CANCELLED = ['booking-cancelled-by-customer', 'booking-cancelled-by-customer-to-supplier']

/**
 * Checked ahead of the normal and group booking events, and opened without a choice of tab.
 */
const REPLACED = [
  'sick-talent-replacement-to-customer',
  'sick-talent-replacement-to-supplier',
  'sick-talent-replacement-found-to-admin-or-supervisor',
]

/**
 * Looks the type up in `CHANGES` and calls the navigator named there, or opens the review if no
 * row has it. For example, `swap-counter-offer-to-counter-talent` finds the receive modal with
 * `readonly: true`, while `swap-request` finds nothing and is reviewed as a swap.
 */
function openChange({ id, type, actioned_at, data }: Notification, navigators: ChangeRequestNavigators) {
  // A notification may come without data; both ids are then undefined.
  const { booking_id, booking_change_request_id } = data ?? {}
  const request = { booking_id, booking_change_request_id }
  const found = CHANGES.find(([types]) => types.includes(type))
  if (!found) {
    // The caller lets in swap and transfer events alone, so whatever isn't a swap here is a
    // transfer. A further family let in there would be taken for a transfer.
    const request_type = events.getSwapBookingEvents.includes(type) ? SWAP : TRANSFER
    return navigators.reviewBookingChangeRequest({ ...request, request_type, notification_id: id })
  }
  const [, navigator, props] = found
  // An id is handed on while the notification is still unsettled; once `actioned_at` is set it is
  // left undefined, so that it isn't settled again. The row's props come after the request's ids
  // and would win over them if they shared a key.
  navigators[navigator]({ ...request, ...props, notification_id: actioned_at ? undefined : id })
}

/**
 * News for the talent leads to their own leaves. Everything else opens the preview, which is
 * read-only unless the type is listed as undecided, so a new type that needs a decision has to be
 * added to `UNDECIDED`.
 */
function openLeave(notification: Notification) {
  const { type } = notification
  if (type === 'leave-request-to-talent') return navigate('TalentLeaves')
  // The flag is set on a copy, because the notification is the caller's object and must stay as it
  // was.
  navigate('NotificationPreview', {
    modalName: 'leaves_review',
    headerTitle: t('brv_label_leave_requests'),
    data: UNDECIDED.includes(type) ? notification : { ...notification, isReadOnly: true },
  })
}

/**
 * Cancellation is checked before the role, so it leads customers and talents alike to the historic
 * tab. A rejected booking leads a talent to the requests but a customer to the active bookings.
 */
function openBookings(type: string, isCustomer: boolean) {
  if (CANCELLED.includes(type)) return navigate('My Bookings', { tab: 'historic' })
  // Customers get no requests.
  if (type === 'booking-rejected' && !isCustomer) return navigate('NotificationsTab', { tab: 'requests' })
  navigate('My Bookings', { tab: 'active' })
}

export function useNotificationPreview(notification: Notification) {
  const { isCustomer } = useUserSettingsContext()
  const navigators = useBookingChangeRequests()
  const { type } = notification
  // Takes several lists and is true as soon as one of them contains the type.
  const isOneOf = (...families: (readonly string[])[]) => families.some((family) => family.includes(type))
  return {
    /** Opens what the notification is about. Some are there to be read alone. */
    parseNotification() {
      // The first family that matches wins, so the order matters for a type that is in more than
      // one. A type in none of them does nothing on a tap.
      if (isOneOf(events.getSwapBookingEvents, events.getTransferBookingEvents)) openChange(notification, navigators)
      else if (isOneOf(events.getLeaveEvents)) openLeave(notification)
      else if (isOneOf(REPLACED)) navigate('My Bookings')
      else if (isOneOf(events.getNormalBookingEvents, events.getGroupBookingEvents)) openBookings(type, isCustomer)
    },
  }
}
