// How each shift of a proposal stands, and whether it can be chosen.
import { toDate } from '@/api/helpers/time'
import { sortTimeslots } from '@/api/helpers/timeslots'
import type { BookingProposal, ProposalTimeslot } from '@/api/proposals'
import type { t as translate } from '@/i18n'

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

export type OfferedTimeslot = ProposalTimeslot & {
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

type Proposal = Pick<BookingProposal, 'talent_id' | 'accepted_at' | 'rejected_at' | 'booking_timeslots'>
type Viewer = { isTalent: boolean; t: typeof translate }

/** The proposal's shifts in runs without overlaps, those ticked for which the talent can be hired. */
export function getOfferedTimeslots(proposal: Proposal | null | undefined, viewer: Viewer): OfferedTimeslot[] {
  const timeslots = (proposal?.booking_timeslots ?? []).map((timeslot) => {
    const verdict = getVerdict(timeslot, proposal as Proposal, viewer)
    const [start, end] = [toDate(timeslot.start_date), toDate(timeslot.end_date)]
    const checked = verdict === 'open' || verdict === 'hired'
    const reason = getReason(timeslot, verdict, viewer)
    return { ...timeslot, verdict, checked, reason, start, end, startTime: start, endTime: end }
  })
  return sortTimeslots(timeslots[0], timeslots)
}

function getVerdict(timeslot: ProposalTimeslot, proposal: Proposal, { isTalent }: Viewer): Verdict {
  const { accepted_at, rejected_at } = proposal
  const { talent_id, assigned_at } = timeslot
  const isOwn = talent_id === proposal.talent_id
  if (rejected_at || (accepted_at && talent_id && !isOwn)) return 'blocked'
  // Talents don't learn who else is hired: of them the server says only whether they themselves are free.
  if (talent_id && (isOwn || (assigned_at && !isTalent))) {
    return isOwn && timeslot.assigned_to_this_proposal ? 'hired' : 'taken'
  }
  if ((accepted_at && !timeslot.withdrawn_at) || timeslot.rejected_by_customer_at) return 'blocked'
  if (timeslot.withdrawn_at) return 'withdrawn'
  return timeslot.has_conflict && !assigned_at ? 'unavailable' : 'open'
}

function getReason(timeslot: ProposalTimeslot, verdict: Verdict, { t }: Viewer) {
  const { talent_name, reject_reason_text } = timeslot
  if (verdict === 'blocked') return reject_reason_text ?? ''
  if (verdict === 'withdrawn') return t('brv_label_timeslot_withdrawn_by_talent')
  if (verdict === 'taken') return t('brv_label_already_hired_talent_for_this_timeslot', { talent_name })
  if (verdict !== 'unavailable') return ''
  if (timeslot.conflicting_timeslots?.length) return t('brv_label_already_hired_for_this_timeslot')
  if (timeslot.conflicting_unavailable_times?.length) return t('brv_label_talent_marked_as_unavailable')
  if (timeslot.conflicting_holiday_requests?.length) return t('brv_label_talent_is_on_approved_leave')
  return ''
}
