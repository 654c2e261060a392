// How each shift of a proposal stands, and whether it can be chosen.
import { toDate } from '@/api/helpers/time'
import { sortTimeslots } from '@/api/helpers/timeslots'
import type { BookingProposal, ProposalTimeslot } from '@/api/proposals'
import type { t as translate } from '@/i18n'
import { getRejectedReason } from './proposal'

type Verdict =
  /** The customer has said no to it. */
  | 'blocked'
  | 'withdrawn'
  /** The talent isn't free. */
  | 'unavailable'
  | 'open'
  /** Somebody has it already. */
  | 'taken'
  /** Hired through this very proposal. */
  | 'hired'

/** How the shift stands to the proposal's talent, and to those who have decided on it. */
type Standing = {
  /** The talent has it, through whichever proposal. */
  hasConflict: boolean
  /** Somebody was hired for it. Talents don't learn that: the server says only whether they themselves are free. */
  isAssigned: boolean
  isAssignedToMe: boolean
  isAssignedToOther: boolean
  /** When the whole proposal was turned down or accepted, and when the talent took this shift back. */
  isRejected: string | null
  isAccepted: string | null
  isWithdrawn: string | null
  isTalentAvailable: boolean
  rejectReason?: string
  unavailableTalentReason: string
  blocked: boolean
}

export type OfferedTimeslot = ProposalTimeslot &
  Standing & {
    /** To be hired for. */
    checked: boolean
    verdict: Verdict
    /** Why it can't be chosen, where that is known. */
    reason: string
    start: Date
    end: Date
    startTime: Date
    endTime: Date
  }

type Proposal = Pick<
  BookingProposal,
  'talent_id' | 'accepted_at' | 'rejected_at' | 'reject_reason_id' | 'reject_reason_text' | 'booking_timeslots'
>
type Viewer = { isTalent: boolean; t: typeof translate }

/** The proposal's shifts in runs without overlaps, those ticked for which the talent can be hired. */
export function getOfferedTimeslots(proposal: Proposal | null | undefined, viewer: Viewer): OfferedTimeslot[] {
  const timeslots = (proposal?.booking_timeslots ?? []).map((record) => {
    const timeslot = { ...record, ...getStanding(record, proposal as Proposal, viewer) }
    const verdict = getVerdict(timeslot)
    const [start, end] = [toDate(record.start_date), toDate(record.end_date)]
    const checked = verdict === 'open' || verdict === 'hired'
    const reason = getReason(timeslot, verdict, viewer)
    return { ...timeslot, verdict, checked, reason, start, end, startTime: start, endTime: end }
  })
  return sortTimeslots(timeslots[0], timeslots)
}

function getStanding(timeslot: ProposalTimeslot, proposal: Proposal, { isTalent, t }: Viewer): Standing {
  const { accepted_at, rejected_at } = proposal
  const { talent_id, assigned_at, has_conflict } = timeslot
  const isOwn = talent_id === proposal.talent_id
  const hasConflict = Boolean(talent_id) && isOwn
  const isAssigned = Boolean(talent_id && assigned_at) && !isTalent
  const isAssignedToOther = Boolean(talent_id) && !isOwn
  const isFree = !rejected_at && !hasConflict && !isAssigned && !(has_conflict && !assigned_at)
  return {
    hasConflict,
    isAssigned,
    isAssignedToMe: timeslot.assigned_to_this_proposal && isOwn,
    isAssignedToOther,
    isRejected: rejected_at,
    isAccepted: accepted_at,
    isWithdrawn: timeslot.withdrawn_at,
    isTalentAvailable: accepted_at && !isAssignedToOther ? Boolean(assigned_at) : isFree,
    rejectReason: rejected_at ? getRejectedReason(proposal, t) : undefined,
    unavailableTalentReason: getUnavailableTalentReason(timeslot, t),
    blocked: Boolean(timeslot.rejected_by_customer_at || rejected_at || (accepted_at && !isOwn)),
  }
}

function getUnavailableTalentReason(timeslot: ProposalTimeslot, t: typeof translate) {
  if (timeslot.conflicting_timeslots?.length) return t('brv_label_already_hired_for_this_timeslot')
  if (timeslot.conflicting_unavailable_times?.length) return t('brv_label_talent_marked_as_unavailable')
  if (timeslot.conflicting_holiday_requests?.length) return t('brv_label_talent_is_on_approved_leave')
  return ''
}

function getVerdict(timeslot: ProposalTimeslot & Standing): Verdict {
  const { isAccepted, isWithdrawn } = timeslot
  if (timeslot.isRejected || (isAccepted && timeslot.isAssignedToOther)) return 'blocked'
  if (timeslot.hasConflict || timeslot.isAssigned) return timeslot.isAssignedToMe ? 'hired' : 'taken'
  if ((isAccepted && !isWithdrawn) || timeslot.rejected_by_customer_at) return 'blocked'
  if (isWithdrawn) return 'withdrawn'
  return timeslot.isTalentAvailable ? 'open' : 'unavailable'
}

function getReason(timeslot: ProposalTimeslot & Standing, verdict: Verdict, { t }: Viewer) {
  const { talent_name, rejectReason, reject_reason_text, unavailableTalentReason } = timeslot
  if (verdict === 'blocked') return rejectReason ?? reject_reason_text ?? ''
  if (verdict === 'withdrawn') return t('brv_label_timeslot_withdrawn_by_talent')
  if (verdict === 'taken') return t('brv_label_already_hired_talent_for_this_timeslot', { talent_name })
  return verdict === 'unavailable' ? unavailableTalentReason : ''
}
