/*
 * Finds a talent's proposal among those of the booking and shows either its form or what was sent.
 * Proposal reads the list and looks up the record; KnownProposal builds the form on that record
 * and follows the booking itself for its deadline and for whether anyone is still sought. The
 * record alone decides when the details take the form's place, so after sending the list must be
 * read again first.
 */
import { useNavigation } from '@react-navigation/native'
import { useEffect, useSyncExternalStore, type ReactNode } from 'react'
import { queries } from '@/api'
import type { Booking } from '@/api/bookings'
import { READ_OFTEN } from '@/api/client/factory'
import { isAfter, now } from '@/api/helpers/time'
import { everyMinute } from '@/api/helpers/useTime'
import type { BookingProposal } from '@/api/proposals'
import { useT } from '@/i18n'
import { globalStyles, HeaderLeft, Page } from '@/ui'
import { BookingProposalDetails } from '../BookingProposalDetails'
import { RejectedProposalButton } from '../hiring/ProposalDecisionBar'
import { Missing } from '../Missing'
import { hasStoppedHiring, type ProposalState } from '../proposal'
import { ProposalFields } from './ProposalFields'
import { useProposalForm } from './useProposalForm'

export type ProgressLine = {
  /** Says of a sent proposal how far it has come, except for these states. */
  renderSubmittedTo?: boolean
  hideSubmittedToStatuses?: readonly ProposalState[]
}

type ProposalProps = ProgressLine & {
  booking: Booking
  /** Whose proposal it is. */
  user: { id?: number }
}

/** The talent's proposal for a booking: a form until it is sent, then what was sent. */
export function Proposal({ user, ...props }: ProposalProps) {
  const t = useT()
  const proposals = queries.bookings.useFetchBookingProposals({ bookingID: props.booking.id, showAll: true })
  const proposal = proposals.data?.list.find(({ talent_id }) => talent_id === user.id)
  const unread = <Missing query={proposals} text={t('There is no proposal for you here.')} />
  // The key ties the form's state to one proposal: with another id KnownProposal mounts anew, and
  // no messages of the former one stay.
  return proposal ? <KnownProposal key={proposal.id} {...props} record={proposal} unread={unread} /> : unread
}

type KnownProposalProps = Omit<ProposalProps, 'user'> & {
  record: BookingProposal
  /** Stands here from the sending until what was sent is read. */
  unread: ReactNode
}

function KnownProposal({ booking, record, unread, renderSubmittedTo, hideSubmittedToStatuses }: KnownProposalProps) {
  const navigation = useNavigation()
  // Its customer may have changed it since it was listed.
  const latest = queries.bookings.useFetchBookingItem({ id: booking.id }, READ_OFTEN).data?.booking
  const form = useProposalForm(latest ?? booking, record)
  const { proposal } = form
  const { isSent } = form.states
  // A deadline for talents goes before the general one. Until the booking is read there is none,
  // so nothing counts as past.
  const deadline = latest?.talent_proposal_deadline ?? latest?.proposal_deadline
  // Only the boolean is compared on each tick, so this renders again when it flips and not every
  // minute.
  const isPast = useSyncExternalStore(everyMinute, () => Boolean(deadline) && isAfter(now(), deadline))
  // Nobody being sought outweighs a missed deadline; false means that the form can still be sent.
  const end = hasStoppedHiring(latest)
    ? 'brv_label_nobody_is_sought'
    : isPast && 'This booking takes no more proposals.'
  const { isProposalSubmitted, isProposalRejected, getRejectedReason, getProposalProgressStatus } = proposal.memos

  useEffect(() => {
    if (isSent) navigation.setOptions({ headerLeft: () => <HeaderLeft backRoute="My Bookings" /> })
  }, [isSent, navigation])

  // Sent, but not yet read as submitted: without this step the form would come back for a while,
  // ready to be sent again.
  if (!isProposalSubmitted) return isSent ? unread : <ProposalFields form={form} deadline={deadline} end={end} />
  return (
    <Page
      footer={isProposalRejected ? <RejectedProposalButton reason={getRejectedReason} /> : null}
      contentContainerStyle={globalStyles.padding0}
    >
      <BookingProposalDetails
        isOwn
        proposal={proposal}
        progress={renderSubmittedTo ? getProposalProgressStatus(hideSubmittedToStatuses) : null}
      />
    </Page>
  )
}
