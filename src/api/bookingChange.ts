// What every change to a booking, its proposals or its interviews has in common.
import { useMutation } from '@tanstack/react-query'
import type { ApiResponse } from './client/gateway'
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
  onSuccess?: (answer: Answer, variables: Variables) => void
}

/** Once the change is made, all that shows bookings is read anew; nobody waits for that. */
export const useBookingChange = <Variables, Answer>(
  mutationFn: (variables: Variables) => Promise<Answer>,
  { errorTitle, onSuccess }: Outcome<Variables, Answer> = {},
) =>
  useMutation<Answer, BookingRefusal, Variables>({
    mutationFn,
    onSuccess(answer, variables) {
      void invalidateMatching(ABOUT_BOOKINGS)
      onSuccess?.(answer, variables)
    },
    meta: { errorTitle },
  })
