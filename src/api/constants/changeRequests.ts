// Requests to swap shifts or to hand them over, as the server numbers them.
export const SWAP_REQUEST = 1
export const TRANSFER_REQUEST = 2
export const SWAP_REQUEST_NAME = 'swap'
export const TRANSFER_REQUEST_NAME = 'transfer'

/** Of a request, and of each colleague who was asked. */
export const PENDING_CHANGE_REQUEST = 1
export const APPROVED_CHANGE_REQUEST = 2
export const DECLINED_CHANGE_REQUEST = 3
export const PENDING_FOR_APPROVAL_CHANGE_REQUEST = 4
export const REJECTED_CHANGE_REQUEST = 5
export const PENDING_TO_RECEIVE_SWAPPABLE_BOOKING_REQUEST = 6
export const CANCELLED_REQUEST = 7
/** The key of that last status. */
export const CANCEL = 'cancel'

/** The status' names; the texts of their labels are found by them. */
export const CHANGE_REQUEST_STATUSES: Readonly<Record<number, string>> = {
  [PENDING_CHANGE_REQUEST]: 'pending',
  [APPROVED_CHANGE_REQUEST]: 'approved',
  [DECLINED_CHANGE_REQUEST]: 'declined',
  [PENDING_FOR_APPROVAL_CHANGE_REQUEST]: 'customer_review',
  [REJECTED_CHANGE_REQUEST]: 'rejected',
  [PENDING_TO_RECEIVE_SWAPPABLE_BOOKING_REQUEST]: 'pending to receive swappable shift',
  [CANCELLED_REQUEST]: 'cancelled',
}

/** What a talent's schedule shows. */
export const BOOKINGS = '1'
export const INTERVIEWS = '2'
export const HOLIDAYS = '3'
