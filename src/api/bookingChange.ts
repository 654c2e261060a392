// What every change to a booking, its proposals or its interviews has in common.
import type { ApiResponse } from './client/gateway'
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

type Options<Payload, Answer> = Omit<ChangeOptions<Answer, BookingRefusal, Payload>, 'makesOld' | 'meta'> & {
  /** Stands above the server's words when it fails. */
  errorTitle?: string
}

/** `useChange` for what makes all old that shows bookings. */
export const useBookingChange = <Payload, Answer>(name: string, { errorTitle, ...options }: Options<Payload, Answer>) =>
  useChange<Answer, BookingRefusal, Payload>(name, {
    ...options,
    makesOld: ABOUT_BOOKINGS,
    meta: { errorTitle },
  })
