// What every change to a booking, its proposals or its interviews has in common.
import type { InfiniteData } from '@tanstack/react-query'
import type { Booking } from './bookings'
import type { ApiResponse } from './client/gateway'
import { markChanged } from './client/longLists'
import type { ParamOptions } from './client/params'
import { queryClient } from './client/queryClient'
import { useChange } from './client/useChange'
import { invalidateMatching } from './helpers/cache'

/** "my-bookings", "bookings/7/proposals", "department/3/interview-requests" and their like; who works today. */
const ABOUT_BOOKINGS = /\bbookings\b|booking-change-requests|interview-requests|working-talents/

/** A refusal; its `data` says why, where the server knows more than the message. */
export type BookingRefusal = Partial<ApiResponse<{ reasons?: string[]; talent_name?: string; reason?: string }>> & {
  /** Of an answer to a request. */
  action?: 'accept' | 'decline' | 'forward'
}

type Outcome<Variables, Answer> = {
  /** Stands above the server's words when it fails. */
  errorTitle?: string
  /** The booking may have another place in lists now. */
  mayMove?: boolean
  makesRecord?: boolean
  onSuccess?: (answer: Answer, variables: Variables) => void
}

/** The names under which changes say which booking, or which group of them, they are about. */
type Subject = Partial<Record<'bookingId' | 'bookingID' | 'booking_id' | 'id', number>>

const isList = ({ queryKey: [first] }: { queryKey: readonly unknown[] }) => Array.isArray(first)

/** Marks where long lists show the booking; one that may have moved can be on any page, unless the newest comes first. */
function markInLists({ bookingId, bookingID, booking_id, id }: Subject, mayMove = false) {
  const changedId = bookingId ?? bookingID ?? booking_id ?? id
  for (const [[first], list] of queryClient.getQueriesData<InfiniteData<ApiResponse>>({ predicate: isList })) {
    const [, , params] = first as [string, string, ParamOptions | null]
    const isAnywhere = mayMove && !params?.sortBy?.endsWith('created_at')
    const mark = (isChanged: (booking: Booking) => boolean) => list && markChanged(list, 'bookings', isChanged)
    const isFound = mark((row) => isAnywhere || row.id === changedId || row.booking_group_id === changedId)
    // A group is one row, which has the id of one of its bookings alone.
    if (!isFound && changedId) mark((row) => Boolean(row.booking_group_id))
  }
}

/**
 * However the change ends, all that shows bookings is read anew, as with `makesStale`.
 */
export function useBookingChange<Variables, Answer>(
  name: string,
  mutationFn: (variables: Variables) => Promise<Answer>,
  { errorTitle, mayMove, makesRecord = false, onSuccess }: Outcome<Variables, Answer> = {},
) {
  const readAgain = (variables: Variables) => {
    markInLists(variables as Subject, mayMove)
    return invalidateMatching(ABOUT_BOOKINGS)
  }
  return useChange<Answer, BookingRefusal, Variables>(name, {
    mutationFn,
    makesRecord: () => makesRecord,
    onSuccess(answer, variables) {
      onSuccess?.(answer, variables)
      return readAgain(variables)
    },
    onError: (_, variables) => void readAgain(variables),
    meta: { errorTitle },
  })
}
