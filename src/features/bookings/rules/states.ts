// What state a booking is in, where it stands in its group, and whose it is.
import {
  ASSIGNED,
  BOOKING_STATUS_BY_ID,
  BOOKING_STATUS_COLORS,
  CANCELLED,
  COMPLETED,
  EXPIRED,
  IN_PROGRESS,
  INTERVIEWING,
  OPEN_STATUSES,
  PENDING,
  REJECTED,
  STARTED,
  WITHDRAWN,
} from '@/api/constants/bookings'
import { assignmentsOf, firstAssignment, isSameId, type GivenBooking } from './record'

const hasStatus =
  (...statuses: number[]) =>
  (booking: GivenBooking) =>
    booking?.status_id !== undefined && statuses.includes(booking.status_id)

export const isBookingActive = hasStatus(PENDING, ASSIGNED, STARTED, IN_PROGRESS, INTERVIEWING)
export const isBookingCancellable = hasStatus(PENDING, ASSIGNED)
export const isBookingEditable = hasStatus(PENDING)
/** It still looks for somebody. */
export const isBookingOpen = hasStatus(...OPEN_STATUSES)
/** Talents and suppliers apply for it, or did so before others are asked to stand in. */
export const isOnMarketplace = (booking: GivenBooking) => Boolean(booking?.accepts_proposals || booking?.for_proposal)
/** Whoever is asked answers with a proposal. Where a server doesn't say so, what the booking began as tells it. */
export const seeksProposals = (booking: GivenBooking) => Boolean(booking?.for_proposal ?? booking?.accepts_proposals)
export const isBookingCompleted = hasStatus(COMPLETED)
export const isBookingSettled = hasStatus(COMPLETED, CANCELLED, EXPIRED)
/** Nobody works on it. */
export const isBookingOff = hasStatus(CANCELLED, EXPIRED, REJECTED, WITHDRAWN)
export const isGroupBookingActive = hasStatus(PENDING, ASSIGNED, IN_PROGRESS)

/** "pending", "inprogress" ...; "" when the record tells none. */
export const getBookingStatus = (booking: GivenBooking) =>
  booking?.status?.key ?? BOOKING_STATUS_BY_ID[booking?.status_id ?? 0] ?? ''

/** The ground on which calendars show a booking; "" when its status has none. */
export const getBookingStatusColorByStatusID = (statusId: unknown) =>
  (typeof statusId === 'number' && BOOKING_STATUS_COLORS[statusId]) || ''

export const isGroupBooking = (booking: GivenBooking) => Boolean(booking?.booking_group_id)
export const isGroupBookingChild = (booking: GivenBooking) => Boolean(booking?.is_group_child)
export const isGroupBookingRoot = (booking: GivenBooking) => isGroupBooking(booking) && !isGroupBookingChild(booking)
export const isNonGroupRootBooking = (booking: GivenBooking) =>
  Boolean(booking) && !isGroupBooking(booking) && !isGroupBookingChild(booking)

/** Who has the booking; for a group, who has any of its days that aren't off. */
export function talentsOf(booking: GivenBooking) {
  const days = isGroupBookingRoot(booking) ? booking?.booking_group?.bookings : undefined
  const ofDays = days?.filter((day) => !isBookingOff(day)).flatMap(assignmentsOf) ?? []
  return ofDays.length ? ofDays : assignmentsOf(booking)
}

/** The bookings of a large group are made one after the other. */
export const hasAllBookingsCreated = (booking: GivenBooking) =>
  Boolean(booking?.all_bookings_created || booking?.booking_group?.all_bookings_created)

/** Of the booking's department, or of the supplier's that booked for it. */
export const isBookingDepartmentAdmin = (booking: GivenBooking, managedDepartmentIds: readonly number[] = []) =>
  [booking?.department_id, booking?.middleman_department_id].some((id) => id && managedDepartmentIds.includes(id))

export const isActiveDepartmentBooking = (booking: GivenBooking, activeDepartmentId: number | null | undefined) =>
  !booking?.is_created_by_middleman && isSameId(booking?.department_id, activeDepartmentId)

const isEmpty = (value: object | null | undefined) => !value || Object.keys(value).length === 0

/** The booking went to nobody but the talent who has it. */
export function hasNoBatches(booking: GivenBooking) {
  if (!booking) return false
  const { internal_pool: internalPool, pools_config: config } = booking.batches_settings ?? {}
  if (!internalPool || isEmpty(internalPool)) return true
  const order = config?.order ?? []
  const isInternalAlone = order.length === 1 && order[0] === 'internal_pool'
  return isInternalAlone && internalPool.talents?.length === 1 && Boolean(firstAssignment(booking))
}
