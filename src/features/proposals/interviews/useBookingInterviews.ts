import { helpers, mutations, queries } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import type { BookingInterview, InterviewSchedule } from '@/api/interviews'

type Change = 'edit' | 'delete'

const OUTCOMES = {
  edit: 'brv_label_interview_updated_successfully',
  delete: 'brv_label_interview_deleted_successfully',
}

const outcomeOf = (type: Change) => ({
  successTitle: 'brv_label_success',
  successMsg: OUTCOMES[type],
  errorTitle: 'brv_label_error',
})

type Options = { getInterviewRequests?: boolean; getInterviews?: boolean }

/**
 * The interviews for a booking and the times that were suggested, as far as they are asked for, and what their customer
 * changes in them. Both changes answer whether they worked.
 */
export function useBookingInterviews(
  bookingID: number,
  { getInterviewRequests = false, getInterviews = false }: Options = {},
) {
  'use memo'
  const reply = mutations.interviews.useReplyToInterviewRequest()
  const update = mutations.interviews.useUpdateInterview()
  const isAmong = (underway: { id: number }[], id: number | undefined) => underway.some((each) => each.id === id)
  const repliesUnderway = helpers.useUnderway(reply)
  const updatesUnderway = helpers.useUnderway(update)
  return {
    /** What is being changed already, or called off, waits for that. */
    states: {
      isTimeBusy: (id: number | undefined) => isAmong(repliesUnderway, id),
      isInterviewBusy: (id: number | undefined) => isAmong(updatesUnderway, id),
    },
    apis: {
      interviewRequests: queries.interviews.useFetchBookingInterviewRequests(
        { bookingID },
        { ...READ_OFTEN, enabled: getInterviewRequests },
      ),
      interviews: queries.interviews.useFetchBookingInterviews(
        { bookingID },
        { ...READ_OFTEN, enabled: getInterviews },
      ),
    },
    events: {
      handleReplyToInterviewRequest: (type: Change, schedule: InterviewSchedule) =>
        helpers.submit(reply, { type, booking_id: bookingID, ...schedule }, outcomeOf(type)),
      handleUpdateInterview: (type: Change, interview: BookingInterview) =>
        helpers.submit(update, { type, booking_id: bookingID, ...interview }, outcomeOf(type)),
    },
  }
}
