// What the booking sheet lets its viewer do.
import {
  getBookingStatus,
  hasAllBookingsCreated,
  isBookingActive,
  isBookingCancellable,
  isBookingCompleted,
  isBookingEditable,
  isFeedbackDue,
  isGroupBooking,
  isGroupBookingRoot,
  type GivenBooking,
} from '../rules'

/** How the signed-in user stands to the booking. */
type BookingViewer = {
  /** The active role's id. */
  role: number
  isOwner: boolean
  isAuthor: boolean
  /** Of the booking's department. */
  isDepartmentAdmin: boolean
}

/**
 * In these statuses the author is no longer offered matching resources, and gets print unless
 * proposals are waiting.
 */
const SETTLED = ['expired', 'cancelled', 'completed', 'started', 'assigned']

/**
 * The admin's rule comes first and replaces the owner's, even for somebody who is both. A
 * completed booking can thus be cancelled by an admin, but not by a plain owner.
 */
function isCancelAllowed(booking: GivenBooking, { isDepartmentAdmin, isOwner }: BookingViewer) {
  if (isDepartmentAdmin) return isBookingActive(booking) || isBookingCompleted(booking)
  return isOwner && isBookingCancellable(booking)
}

/**
 * Managing the department isn't enough to edit; it only widens what an owner may do. Once a
 * booking is assigned, an owner who is also an admin may still edit it, a plain owner may not.
 */
const isEditAllowed = (booking: GivenBooking, { isDepartmentAdmin, isOwner }: BookingViewer) =>
  isOwner && (isDepartmentAdmin ? isBookingCancellable(booking) : isBookingEditable(booking))

/** What goes with the whole group. */
export const cancelledWithGroup = (booking: GivenBooking, viewer: BookingViewer) =>
  (booking?.booking_group?.bookings ?? []).filter((each) => isCancelAllowed(each, viewer))

export function bookingActions(booking: GivenBooking, viewer: BookingViewer) {
  // A root is never edited or cancelled by itself, only as a group, and that once all its bookings
  // are created.
  const isRoot = isGroupBookingRoot(booking)
  const isFeedbackAsked = isFeedbackDue(booking, viewer.role)
  // For anyone but the author a booking counts as settled in whatever status, so they get print
  // even while it is pending.
  const isSettled = !viewer.isAuthor || SETTLED.includes(getBookingStatus(booking))
  const hasProposals = Boolean(booking?.accepts_proposals && booking.talent_proposals_count) && isBookingActive(booking)
  const mayCancel = isCancelAllowed(booking, viewer)
  return {
    matchingResources: viewer.isOwner && !isSettled && !isFeedbackAsked,
    print: isSettled && !hasProposals,
    proposals: hasProposals,
    feedback: isFeedbackAsked,
    duplicate: viewer.isOwner && !isGroupBooking(booking),
    edit: !isRoot && isEditAllowed(booking, viewer),
    cancel: !isRoot && mayCancel,
    cancelGroup: isRoot && hasAllBookingsCreated(booking) && mayCancel,
  }
}
