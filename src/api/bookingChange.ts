// What every change to a booking, its proposals or its interviews has in common.
import type { Booking } from './bookings'
import type { ApiResponse } from './client/gateway'
import type { Change } from './client/journal'
import type { ParamOptions } from './client/params'
import { useChange, type ChangeOptions } from './client/useChange'

/** "my-bookings", "bookings/7/proposals", "department/3/interview-requests" and their like; who works today. */
const ABOUT_BOOKINGS = [/\bbookings\b|booking-change-requests|interview-requests|working-talents/]

/** For a `find` of changes that answer nothing. */
export const DONE: ApiResponse<never> = { status: 'success' }

/** A refusal; its `data` says why, where the server knows more than the message. */
export type BookingRefusal = Partial<ApiResponse<{ reasons?: string[]; talent_name?: string; reason?: string }>> & {
  /** Of an answer to a request. */
  action?: 'accept' | 'decline' | 'forward'
}

/** The names under which changes say which booking, or which group of them, they are about. An `id` may be a request's. */
type Subject = Partial<Record<'bookingId' | 'bookingID' | 'booking_id', number>>

/** The rows that long lists have of the booking; one that may have moved can be on any page, unless the newest comes first. */
function rowsOf({ bookingId, bookingID, booking_id }: Subject, mayMove = false): Change['touches'] {
  const changedId = bookingId ?? bookingID ?? booking_id
  return (rows, [first]) => {
    const [, , params] = first as [string, string, ParamOptions | null]
    if (mayMove && !params?.sortBy?.endsWith('created_at')) return rows
    // What is new stands on the first page, which is read anyway. Any other change that names none may be to each of them.
    if (!changedId) return mayMove ? [] : rows
    const isOf = (row: Partial<Booking>) => row.id === changedId || row.booking_group_id === changedId
    const found = rows.filter(isOf)
    // A group is one row, which has the id of one of its bookings alone.
    return found.length ? found : rows.filter((row: Partial<Booking>) => row.booking_group_id)
  }
}

type Options<Payload, Answer> = Omit<
  ChangeOptions<Answer, BookingRefusal, Payload>,
  'makesOld' | 'touches' | 'meta'
> & {
  /** Stands above the server's words when it fails. */
  errorTitle?: string
  /** The booking may have another place in lists now. */
  mayMove?: boolean
}

/** `useChange` for what makes all old that shows bookings. */
export const useBookingChange = <Payload, Answer>(
  name: string,
  { errorTitle, mayMove, ...options }: Options<Payload, Answer>,
) =>
  useChange<Answer, BookingRefusal, Payload>(name, {
    ...options,
    makesOld: ABOUT_BOOKINGS,
    touches: (payload) => rowsOf(payload as Subject, mayMove),
    meta: { errorTitle },
  })
