// What a step makes of a request to swap a shift or to hand it over. It is laid over the cache: whoever goes on before all
// has been read again finds nothing old, and can take the next step at once.
import {
  CANCELLED_REQUEST,
  DECLINED_CHANGE_REQUEST,
  PENDING_CHANGE_REQUEST,
  PENDING_TO_RECEIVE_SWAPPABLE_BOOKING_REQUEST,
} from './constants/changeRequests'
import { layOver } from './helpers/cache'
import { format, now } from './helpers/time'
import { changeBookings } from './shownBookings'
import type { BookingChangeRequest, ChangeRequestUser } from './swapsAndTransfers'

type Request = BookingChangeRequest
type Step = (request: Request) => Partial<Request>

const usersOf = ({ booking_change_request_users: users = [] }: Partial<Request>) => users

/** Whoever had taken the shift doesn't any more: it waits for the others again. */
const givenBack = ({ assigned_user_id }: Request, userIds: number[]) =>
  assigned_user_id && userIds.includes(assigned_user_id)
    ? { assigned_user_id: null, assigned_user: null, status_id: PENDING_CHANGE_REQUEST }
    : {}

const withRow = (request: Request, userId: number, fields: Partial<ChangeRequestUser>) =>
  usersOf(request).map((row) => (row.adopter_user_id === userId ? { ...row, ...fields } : row))

/** What is read meanwhile may show them already. */
const idsBeyond = (request: Request, userIds: number[]) =>
  userIds.filter((id) => !usersOf(request).some(({ adopter_user_id }) => adopter_user_id === id))

export const steps = {
  ask:
    (userIds: number[]): Step =>
    (request) => ({
      booking_change_request_users: [
        ...usersOf(request),
        ...idsBeyond(request, userIds).map((adopter_user_id) => ({
          id: 0,
          request_id: request.id,
          adopter_user_id,
          status_id: PENDING_CHANGE_REQUEST,
          created_at: format(now(), 'YYYY-MM-DD HH:mm:ss'),
          swappable_booking_id: null,
          swappable_booking: null,
        })),
      ],
    }),

  askNoMore:
    (userIds: number[]): Step =>
    (request) => ({
      booking_change_request_users: usersOf(request).filter(
        ({ adopter_user_id }) => !userIds.includes(adopter_user_id),
      ),
      ...givenBack(request, userIds),
    }),

  offer:
    (userId: number, swappable_booking_id: number): Step =>
    (request) => ({
      booking_change_request_users: withRow(request, userId, {
        status_id: PENDING_TO_RECEIVE_SWAPPABLE_BOOKING_REQUEST,
        swappable_booking_id,
        swappable_booking: null,
      }),
    }),

  /** Whether a manager has yet to approve it, the department's policy says: that is read. */
  accept:
    (userId: number): Step =>
    (request) => ({
      assigned_user_id: userId,
      booking_change_request_users: withRow(request, userId, { status_id: PENDING_CHANGE_REQUEST }),
    }),

  decline:
    (userId: number): Step =>
    (request) => ({
      booking_change_request_users: withRow(request, userId, {
        status_id: DECLINED_CHANGE_REQUEST,
        swappable_booking_id: null,
        swappable_booking: null,
      }),
      ...givenBack(request, [userId]),
    }),

  takeBack: (): Step => () => ({ status_id: CANCELLED_REQUEST }),
}

const changeRequests = (change: (requests: Request[], bookingId: number) => Request[]) =>
  changeBookings((booking) => {
    const requests = booking.booking_change_requests
    // The server sends a list, or the requests by their ids.
    return requests ? { ...booking, booking_change_requests: change(Object.values(requests), booking.id) } : booking
  })

export const showNewRequest = (request: Request) =>
  changeRequests((requests, bookingId) => {
    const isMissing = bookingId === request.booking_id && !requests.some(({ id }) => id === request.id)
    return isMissing ? [...requests, request] : requests
  })

/** Wherever the request is known: by itself, and in its booking. */
export function showStep(id: number, step: Step) {
  const change = (request: Request) => (request.id === id ? { ...request, ...step(request) } : request)
  changeRequests((requests) => requests.map(change))
  layOver<Request>(['booking-change-requests/details'], (request) => request && change(request))
}
