// What can be told of requests to swap shifts or to hand them over.
import type { Booking, Timeslot } from '@/api/bookings'
import { CANCELLED } from '@/api/constants/bookings'
import {
  APPROVED_CHANGE_REQUEST,
  CANCELLED_REQUEST,
  CHANGE_REQUEST_STATUSES,
  DECLINED_CHANGE_REQUEST,
  PENDING_CHANGE_REQUEST,
  PENDING_FOR_APPROVAL_CHANGE_REQUEST,
  PENDING_TO_RECEIVE_SWAPPABLE_BOOKING_REQUEST,
  REJECTED_CHANGE_REQUEST,
  SWAP_REQUEST,
  SWAP_REQUEST_NAME,
  TRANSFER_REQUEST,
  TRANSFER_REQUEST_NAME,
} from '@/api/constants/changeRequests'
import { CUSTOMER } from '@/api/constants/users'
import { dayOf, format, isBefore } from '@/api/helpers/time'
import type { BookingChangeRequest, ChangeRequestUser } from '@/api/swapsAndTransfers'
import { calendarEntries } from '@/features/bookings'

export type ChangeType = typeof SWAP_REQUEST_NAME | typeof TRANSFER_REQUEST_NAME

type Request = BookingChangeRequest
type Requests = readonly Request[]
type OfBooking = Pick<Booking, 'booking_change_requests'> | null | undefined

export const isSwapRequest = ({ request_type }: Pick<Request, 'request_type'>) => request_type === SWAP_REQUEST
export const isTransferRequest = ({ request_type }: Pick<Request, 'request_type'>) => request_type === TRANSFER_REQUEST

export const getRequestStatusID = ({ status_id }: Request) => status_id
export const getRequestStatus = ({ status_id }: Pick<Request, 'status_id'>) => CHANGE_REQUEST_STATUSES[status_id]
export const getRequestType = (request: Pick<Request, 'request_type'>): ChangeType =>
  isSwapRequest(request) ? SWAP_REQUEST_NAME : TRANSFER_REQUEST_NAME
export const getRequestTypeAction = (request: Pick<Request, 'request_type'>) =>
  isSwapRequest(request) ? 'swapped' : 'transferred'

export const getAllSwapRequests = (requests: Requests) => requests.filter(isSwapRequest)
export const getAllTransferRequests = (requests: Requests) => requests.filter(isTransferRequest)

/** The last swap and the last transfer, whatever became of them. */
export const getLatestRequests = (requests: Requests) =>
  [getAllSwapRequests(requests).at(-1), getAllTransferRequests(requests).at(-1)].filter((request) => !!request)

const hasStatus =
  (...statuses: number[]) =>
  ({ status_id }: { status_id: number }) =>
    statuses.includes(status_id)

export const isRequestApproved = hasStatus(APPROVED_CHANGE_REQUEST)
export const isRequestRejected = hasStatus(REJECTED_CHANGE_REQUEST)
export const isRequestCancelled = hasStatus(CANCELLED_REQUEST)
/** Only such a request leaves the shift free for another one of its kind. */
export const isAvailableForChange = hasStatus(REJECTED_CHANGE_REQUEST, CANCELLED_REQUEST)
/** A colleague has taken the shift: the manager has the last word. */
export const isAwaitingApproval = hasStatus(PENDING_FOR_APPROVAL_CHANGE_REQUEST)
/** It waits for colleagues or the manager. */
export const isRequestOpen = hasStatus(
  PENDING_CHANGE_REQUEST,
  PENDING_FOR_APPROVAL_CHANGE_REQUEST,
  PENDING_TO_RECEIVE_SWAPPABLE_BOOKING_REQUEST,
)

const isOut = hasStatus(DECLINED_CHANGE_REQUEST, REJECTED_CHANGE_REQUEST, CANCELLED_REQUEST)
/** Is there a colleague who may still say yes, or has? */
export const isStillAsking = ({ booking_change_request_users: users = [] }: Partial<Request>) =>
  users.some((user) => !isOut(user))

/** The request of that kind which keeps the shift from another one. */
const liveRequest = (booking: OfBooking, isOfKind: typeof isSwapRequest) => {
  const requests = booking?.booking_change_requests
  return Array.isArray(requests)
    ? requests.find((request) => isOfKind(request) && !isAvailableForChange(request))
    : undefined
}
export const getExistingSwapRequest = (booking: OfBooking) => liveRequest(booking, isSwapRequest)
export const getExistingTransferRequest = (booking: OfBooking) => liveRequest(booking, isTransferRequest)
export const hasExistingSwapRequest = (booking: OfBooking) => Boolean(getExistingSwapRequest(booking))
export const hasExistingTransferRequest = (booking: OfBooking) => Boolean(getExistingTransferRequest(booking))

export const CHANGES = {
  swap: { request_type: SWAP_REQUEST, other: TRANSFER_REQUEST_NAME },
  transfer: { request_type: TRANSFER_REQUEST, other: SWAP_REQUEST_NAME },
} as const

/**
 * How whoever has a shift may pass it on in one way. An open request of their own is theirs to follow and to take back. Any
 * other, such as the one that brought them the shift, keeps them from that way for good: the server takes no second one.
 */
export function changeOf(requests: Requests, type: ChangeType, userId: number | undefined) {
  const ofKind = requests.filter((request) => getRequestType(request) === type && !isAvailableForChange(request))
  const own = ofKind.find((request) => isRequestOpen(request) && request.requester_user_id === userId)
  return { own, isBlocked: !own && ofKind.length > 0 }
}

/** Somebody has taken the shift. */
export const isRequestAssigned = ({ assigned_user_id }: Request) => Boolean(assigned_user_id)
export const isRequestReviewedByManager = ({ approver_user_id }: Request) => Boolean(approver_user_id)

/** Who has the shift that the request is about. */
export const holderOf = (request: Request) =>
  (isRequestApproved(request) && request.assigned_user_id) || request.requester_user_id
/** Who has what that colleague offers in return. */
export const holderOfOffer = (request: Request, { adopter_user_id }: ChangeRequestUser) =>
  adopter_user_id === holderOf(request) ? request.requester_user_id : adopter_user_id

/** Whether a talent still has a shift of the booking, where that is known. */
export const isHeldBy = (booking: Booking, talentId: number | undefined) =>
  booking.status_id !== CANCELLED &&
  (!booking.timeslots || calendarEntries(booking).some(({ talent_id }) => talent_id === talentId))

/** The booking without what its new holder had of it already: that hasn't changed hands. */
export function withoutEarlier(booking: Booking, request: Request, holderId: number | undefined): Booking {
  const isTheirs = ({ talent_id }: Timeslot) => talent_id === holderId
  const timeslots = booking.timeslots?.filter(
    (slot) => !isTheirs(slot) || !slot.assigned_at || !isBefore(slot.assigned_at, request.created_at),
  )
  return isRequestApproved(request) && timeslots?.some(isTheirs) ? { ...booking, timeslots } : booking
}

export const getOriginalUser = ({ requester_user }: Request) => requester_user
export const getTargetUser = ({ assigned_user }: Request) => assigned_user
export const getReviewerUser = ({ approver_user }: Request) => approver_user
export const getOriginalUserName = ({ requester_user, requester_user_id }: Request) =>
  requester_user?.name || `Talent # ${requester_user_id}`
export const getTargetUserName = ({ assigned_user, assigned_user_id }: Request) =>
  assigned_user?.name || `Talent # ${assigned_user_id}`
export const getReviewerUserName = ({ approver_user }: Request) => approver_user?.name || 'the customer/manager'

export const getChangeRequestUsers = ({ booking_change_request_users }: Request) => booking_change_request_users
export const getRequestCounterOffers = ({ booking_change_request_users: users = [] }: Partial<Request>) =>
  users.filter(({ swappable_booking_id }) => swappable_booking_id)
export const hasRequestCounterOffers = (request: Request) => getRequestCounterOffers(request).length
export const getRequestCounterType = (request: Request) => (isSwapRequest(request) ? 'counter' : '')

type Span = Pick<Booking, 'start_date' | 'end_date'>

/** Where a line is too short, it breaks between start and end alone. */
const MOMENT = 'ddd DD MMM HH:mm'.replace(/ /g, '\u00a0')
export const isWithinOneDay = ({ start_date, end_date }: Span) => dayOf(start_date) === dayOf(end_date)
/** The days and hours of a shift on one line. */
export const timesText = (shift: Span) =>
  `${format(shift.start_date, MOMENT)} - ${format(shift.end_date, isWithinOneDay(shift) ? 'HH:mm' : MOMENT)}`

export const getOriginalBookingDateTime = ({ booking }: Request) =>
  `${format(booking?.start_date, 'DD MMMM')} - (${format(booking?.start_date, 'HH:mm')} - ${format(booking?.end_date, 'HH:mm')})`

export function getRequestRejectionReason({ reject_reason: reason }: Pick<Request, 'reject_reason'>) {
  return reason && typeof reason === 'object' ? reason.reject_reason : reason
}

export const getRequestBookingStartDate = ({ start_date }: Booking) => start_date
export const getRequestBookingEndDate = ({ end_date }: Booking) => end_date
export const getRequestBookingService = ({ service }: Booking) => service?.name

/** How the signed-in user stands to a request. */
export function lookupsOf(userId: number | undefined, role: number) {
  const isOwn = ({ adopter_user_id }: ChangeRequestUser) => adopter_user_id === userId
  const isOriginalRequestUser = ({ requester_user_id }: Request) => requester_user_id === userId
  const isRequestReviewUser = ({ approver_user_id }: Request) => approver_user_id === userId
  return {
    isOriginalRequestUser,
    isAssignedRequestUser: ({ assigned_user_id }: Request) => assigned_user_id === userId,
    isRequestReviewUser,
    /** The user's own entry among the colleagues asked. */
    isRequesterUser: ({ booking_change_request_users: users = [] }: Partial<Request>) => users.find(isOwn),
    hasMadeCounterOffer: (request: Request) => getRequestCounterOffers(request).find(isOwn),
    /** Colleagues see nothing of each other. */
    getCurrentUserOfferedBookings(request: Request) {
      const seesAll = role === CUSTOMER || isOriginalRequestUser(request) || isRequestReviewUser(request)
      return (request.booking_change_request_users ?? []).filter((entry) => seesAll || isOwn(entry))
    },
  }
}
