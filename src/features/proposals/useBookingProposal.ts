/*
 * Turns a proposal into the values and actions that its screens use. The shifts are judged by
 * getOfferedTimeslots first, then the user's ticks are laid over them, and the totals of the
 * selection and the budget follow from that result. Ticks live in the hook's own state unless the
 * caller hands in a pair of its own. Everything is worked out anew at each render, so a changed
 * record shows up at once while the ticks stay.
 */
import { useState } from 'react'
import { useUserSettingsContext } from '@/api'
import type { BookingProposal } from '@/api/proposals'
import { useT } from '@/i18n'
import {
  getInterviewTime,
  getPostedDate,
  getPreviousExperience,
  getProgressStatus,
  getRejectedReason,
  getWorkingHours,
  getWorkingHoursWithBreaks,
  type ProposalState,
} from './proposal'
import { getOfferedTimeslots, type OfferedTimeslot } from './timeslots'

const isTicked = ({ checked }: OfferedTimeslot) => checked

/** What the user chose, by the shifts' ids: it outlasts a record that is read anew. */
export type Ticks = Readonly<Record<number, boolean>>

/**
 * Shaped like the pair from useState, but the setter takes only a function, so each change builds
 * on the latest ticks.
 */
type HeldTicks = readonly [Ticks, (next: (ticks: Ticks) => Ticks) => void]

/** What screens say of a proposal, and which of its shifts are ticked; a form that outlasts its screen holds these itself. */
export function useBookingProposal(proposal: BookingProposal | null | undefined, held?: HeldTicks) {
  const t = useT()
  const { isTalent, getActiveUserID } = useUserSettingsContext()
  // Called even when the caller holds the ticks, because hooks must run in the same order at each
  // render. In that case its value goes unused.
  const own = useState<Ticks>({})
  const [ticks, setTicks] = held ?? own

  const timeslots = getOfferedTimeslots(proposal, { isTalent, t })
  const selection = timeslots.map((timeslot) => {
    const tick = ticks[timeslot.id]
    // A tick counts only while the shift is open: a hired one stays ticked and a taken one
    // unticked, whatever was stored. The test for undefined matters, since false means that the
    // user unticked a shift that would be ticked by default.
    return timeslot.verdict === 'open' && tick !== undefined ? { ...timeslot, checked: tick } : timeslot
  })
  // Shifts already hired through this proposal are in here too, so they count in the selected
  // totals.
  const ticked = selection.filter(isTicked)
  const budget = proposal?.budget ?? 0
  const interview = orNull(proposal?.interview)
  const interviewRequest = orNull(proposal?.interview_request)
  const { ratings = [], screening_questions: questions = [] } = proposal ?? {}

  // The total budget multiplies the hours as text turned back into a number: 450 ticked minutes
  // give "7.50", and with a budget of 20 that makes "150.00". The average rating is cut, not
  // rounded, so 4.7 becomes 4, and a missing one becomes 0.
  return {
    memos: {
      getBookingID: proposal?.booking_id,
      getTalentID: proposal?.talent_id,
      getTalentName: proposal?.talent?.name,
      getCoverLetter: proposal?.cover_letter ?? '',
      getBookingTimeslots: timeslots,
      getSelectedTimeslots: selection,
      getTotalWorkingHours: getWorkingHours(timeslots),
      getTotalWorkingHoursWithBreaks: getWorkingHoursWithBreaks(timeslots),
      getSelectedTotalWorkingHours: getWorkingHours(ticked),
      getSelectedTotalWorkingHoursWithBreaks: getWorkingHoursWithBreaks(ticked),
      getProposalBudget: budget,
      hasBudgetEnabled: Boolean(proposal?.budget_enabled),
      getProposalTotalBudget: (Number(getWorkingHours(ticked)) * budget).toFixed(2),
      getPreviousExperience: getPreviousExperience(proposal, t),
      getPostedDate: getPostedDate(proposal),
      getProposalFiles: proposal?.files ?? [],
      hasScreeningQuestions: questions.length > 0,
      getScreeningQuestions: questions,
      getSupplierDepartmentName: proposal?.department?.name,
      getSupplierDepartmentID: proposal?.department_id,
      getInterviewRequests: interviewRequest,
      getScheduledInterview: interview,
      hasInterviewRequests: Boolean(interviewRequest),
      isAvailableForInterview: !interview && !interviewRequest,
      isRespondedToInterview: Boolean(interview && interviewRequest),
      isInterviewScheduled: getInterviewTime(proposal),
      /** Hiring and rejecting make sense. */
      getShowBottomButtons: isPending(proposal) && timeslots.some(({ has_conflict }) => !has_conflict),
      isPendingProposal: isPending(proposal),
      isProposalSubmitted: Boolean(proposal?.submitted_to_supplier || proposal?.submitted_at),
      isProposalRejected: Boolean(proposal?.rejected_at),
      getRejectedReason: proposal ? getRejectedReason(proposal, t) : '',
      // A function, because each screen passes the states that it leaves out.
      getProposalProgressStatus: (hidden: readonly ProposalState[] = []) => getProgressStatus(proposal, hidden, t),
      getProposalRatings: ratings,
      getProposalAverageRating: Math.trunc(Number(proposal?.average_rating)) || 0,
      isRatingGivenByUser: ratings.find(({ created_by_id }) => created_by_id === getActiveUserID),
    },
    events: {
      updateSelectedTimeSlots: ({ id }: OfferedTimeslot, checked: boolean) =>
        setTicks((others) => ({ ...others, [id]: checked })),
      /** Ticks as the record suggests them. */
      resetTimeslots: () => setTicks(() => ({})),
      /** It comes from the talent, or through the supplier who made the booking. */
      isProposalDirect: (booking: { middleman_department_id?: number | null } | null | undefined) =>
        !proposal?.department_id || booking?.middleman_department_id === proposal.department_id,
    },
  }
}

/** A record without fields is as good as none. */
const orNull = <Item extends object>(record: Item | null | undefined) =>
  record && Object.keys(record).length ? record : null

/**
 * Also true without a proposal. The bottom buttons stay hidden even so, because they need at least
 * one shift without a conflict.
 */
const isPending = (proposal: BookingProposal | null | undefined) =>
  !proposal?.accepted_at && !proposal?.rejected_at && !proposal?.withdrawn_at

export type ProposalModel = ReturnType<typeof useBookingProposal>
