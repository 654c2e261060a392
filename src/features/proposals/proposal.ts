// What can be told of a proposal without asking anybody.
import type { Booking } from '@/api/bookings'
import { decimalHours, minutesWithBreaks, sumOf } from '@/api/helpers/hours'
import { format } from '@/api/helpers/time'
import type { BookingProposal } from '@/api/proposals'
import { plainText, type t as translate } from '@/i18n'
import type { OfferedTimeslot } from './timeslots'

type Proposal = BookingProposal | null | undefined

/** A booking hires nobody any more. */
export const hasStoppedHiring = (booking: Booking | undefined) =>
  ['assigned', 'cancelled'].includes(booking?.status?.key ?? '')

/** Why a customer says no, by the ids that the server knows. With the last one they write the reason themselves. */
export const REJECT_REASONS = [
  [1, 'brv_label_already_worked_with_talent'],
  [2, 'brv_label_not_satisfied'],
  [3, 'brv_label_hired_someone_else'],
  [0, 'brv_label_custom'],
] as const

export const OWN_REASON = 0

type Rejected = Pick<BookingProposal, 'reject_reason_id' | 'reject_reason_text'>

/** The reason that was chosen. What had been written before it was chosen doesn't count. */
export function getRejectedReason({ reject_reason_id, reject_reason_text }: Rejected, t: typeof translate) {
  const chosen = reject_reason_id && REJECT_REASONS.find(([id]) => id === reject_reason_id)
  return chosen ? t(chosen[1]) : (reject_reason_text ?? '')
}

/** Working time, without the breaks: "7.50". */
export const getWorkingHours = (timeslots: readonly OfferedTimeslot[]) =>
  decimalHours(sumOf(timeslots.map(({ timeslot_in_minutes }) => timeslot_in_minutes)))

/** From the start to the end of each. */
export const getWorkingHoursWithBreaks = (timeslots: readonly OfferedTimeslot[]) =>
  decimalHours(minutesWithBreaks(timeslots))

/** What names of states a screen may leave out. */
export type ProposalState = 'hired' | 'rejected' | 'forwaded' | 'submitted'

export type Progress = { status: ProposalState; title: string }

/** How far a proposal has come, in the words of its applicant. */
export function getProgressStatus(
  proposal: Proposal,
  hidden: readonly ProposalState[],
  t: typeof translate,
): Progress | null {
  const state = (status: ProposalState, key: string, type: string | undefined) => ({ status, title: t(key, { type }) })
  if (proposal?.accepted_at) return state('hired', 'brv_label_hired_by', 'customer')
  if (proposal?.rejected_at) return state('rejected', 'brv_label_rejected_by', 'customer')
  if (proposal?.forwarded_to_talent && !proposal.submitted_to_supplier) {
    return state('forwaded', 'brv_label_forwarded_to', proposal.talent?.name)
  }
  if (hidden.includes('submitted')) return null
  if (!proposal?.is_draft) return state('submitted', 'brv_label_proposal_submitted_to', 'customer')
  return proposal.submitted_to_supplier ? state('submitted', 'brv_label_proposal_submitted_to', 'supplier') : null
}

export function getPostedDate(proposal: Proposal) {
  if (!proposal) return ''
  const { submitted_at, submitted_to_supplier, updated_at } = proposal
  const time = submitted_at || (submitted_to_supplier && updated_at)
  if (time) return format(time, 'YYYY-MM-DD @ HH:mm')
  return [proposal.submitted_at_date_formatted, proposal.submitted_at_time_formatted].filter(Boolean).join(' @ ')
}

/** "3 shifts" that the talent has worked before. */
export function getPreviousExperience(proposal: Proposal, t: typeof translate) {
  const count = proposal?.total_timeslots_completed
  return count ? plainText(t('brv_label_shift_s', { x: count }), count) : t('brv_label_worked_before_never')
}

/** "2026-05-02 @ 10:00-11:00" */
export function getInterviewTime(proposal: Proposal) {
  const { start_date, end_date } = proposal?.interview ?? {}
  return start_date ? `${format(start_date, 'YYYY-MM-DD @ HH:mm')}-${format(end_date, 'HH:mm')}` : null
}
