// The names that the server gives to the events of notifications and push messages, by family. They are matched
// exactly; the server itself writes both "auto-approve" and "auto-approved".

export const getLeaveEvents: readonly string[] = [
  'leave-request-to-customer',
  'leave-request-to-talent',
  'leave-approved-to-customer',
  'leave-approved-to-talent',
  'leave-rejected-to-customer',
  'leave-rejected-to-talent',
  'leave-partially-approved-to-customer',
  'leave-partially-approved-to-talent',
  'leave-partially-rejected-to-customer',
  'leave-partially-rejected-to-talent',
  'leave-pending-to-customer',
  'sick-leave-auto-approved-to-customer',
  'sick-leave-auto-approved-to-talent',
  'sick-leave-request-to-admin-or-supervisor',
  'leave-pending-to-supplier',
  'leave-request-to-supplier',
  'leave-approved-to-supplier',
  'leave-rejected-to-supplier',
  'leave-partially-approved-to-supplier',
  'leave-partially-rejected-to-supplier',
  'sick-leave-auto-approved-to-supplier',
  'leave-applied-on-behalf-to-talent',
  'leave-applied-on-behalf-to-supplier',
  'leave-applied-on-behalf-to-customer',
]

/** Replacements during a sick leave. */
export const getLeaveSettingsEvents: readonly string[] = [
  'sick-talent-replacement-to-customer',
  'sick-auto-reassign-notification-to-customer',
  'sick-manual-reassign-notification-to-customer',
  'sick-auto-reassign-notification-to-supplier',
  'sick-manual-reassign-notification-to-supplier',
  'sick-talent-replacement-to-supplier',
  'sick-talent-replacement-found-to-admin-or-supervisor',
]

/**
 * `leavesType` hands on this very array, whereas it cuts its own shorter lists from the two leave
 * families above. A name that is added or removed here therefore changes what both modules offer.
 */
export const getNormalBookingEvents: readonly string[] = [
  'booking-assigned',
  'supplier-assigned',
  'booking-force-assigned-to-talent',
  'booking-accepted-to-talent',
  'supplier-assigned-talent-to-customer',
  'supplier-assigned-booking-to-talent',
  'supplier-assigned-booking-to-supplier',
  'booking-rejected',
  'booking-cancelled-by-customer',
  'booking-cancelled-by-customer-to-supplier',
  'supplier-created-booking',
  'booking-assigned-to-supplier',
]

/**
 * Names here often contain one of the single bookings: "group-booking-assigned" ends in
 * "booking-assigned". A search for part of a name would mix the two families up, while a
 * comparison of whole names keeps them apart, since no name is in both lists. Cancellations by the
 * customer are only in the list of single bookings.
 */
export const getGroupBookingEvents: readonly string[] = [
  'group-booking-assigned',
  'group-booking-accepted-to-talent',
  'group-booking-assigned-to-supplier',
  'supplier-assigned-group-booking',
  'supplier-assigned-group-booking-to-talent',
  'supplier-assigned-group-booking-to-supplier',
  'group-booking-rejected',
  'group-booking-force-assigned-to-talent',
  'supplier-created-group-booking',
]

/**
 * The names can't be put together from parts. "swap-auto-approved" stands alone, but with a
 * recipient it becomes "swap-auto-approve-to-original-talent", without the "d". A name built by
 * appending the recipient to the first form would match nothing in this list.
 */
export const getSwapBookingEvents: readonly string[] = [
  'swap-created-to-original-talent',
  'swap-created-to-colleagues',
  'swap-counter-offer-to-original-talent',
  'swap-counter-offer-to-counter-talent',
  'swap-request',
  'swap-accepted-to-original-talent',
  'swap-accepted-to-counter-talent',
  'swap-accepted-to-colleagues',
  'swap-approved',
  'swap-approved-to-original-talent',
  'swap-approved-to-counter-talent',
  'swap-auto-approved',
  'swap-auto-approve-to-original-talent',
  'swap-auto-approve-to-counter-talent',
  'swap-rejected',
  'swap-rejected-to-original-talent',
  'swap-rejected-to-counter-talent',
  'swap-cancelled-to-original-talent',
  'swap-cancelled-to-colleagues',
]

/**
 * Not the swap list with another prefix: there are no counter-offers, the auto-approved names keep
 * their "d" before a recipient, and "transfer-accepted-to-other-colleagues" has an "other" that
 * its swap counterpart lacks. Replacing "swap" by "transfer" in a name would thus miss some of
 * these.
 */
export const getTransferBookingEvents: readonly string[] = [
  'transfer-created-to-original-talent',
  'transfer-created-to-colleagues',
  'transfer-request',
  'transfer-accepted-to-original-talent',
  'transfer-accepted-to-counter-talent',
  'transfer-accepted-to-other-colleagues',
  'transfer-approved',
  'transfer-approved-to-original-talent',
  'transfer-approved-to-counter-talent',
  'transfer-auto-approved',
  'transfer-auto-approved-to-original-talent',
  'transfer-auto-approved-to-counter-talent',
  'transfer-rejected',
  'transfer-rejected-to-original-talent',
  'transfer-rejected-to-counter-talent',
  'transfer-cancelled-to-original-talent',
  'transfer-cancelled-to-colleagues',
]
