/*
 * Collects what the pages about one proposal share: the loaded record, the values derived from it,
 * the sendings underway and the actions on it. The booking comes from the surrounding proposals
 * context, so this provider must stand inside that one. The query's data goes through
 * useBookingProposal, whose events are extended here with accepting, rejecting, rating, refreshing
 * and a way to the supplier's other proposals. The three that change something go through
 * helpers.submit, whose result is handed back so that a sheet can decide whether to close.
 */
import { createContext, use, type ReactNode } from 'react'
import { helpers, mutations, queries } from '@/api'
import type { BookingRefusal } from '@/api/bookingChange'
import type { BookingProposal } from '@/api/proposals'
import { useT } from '@/i18n'
import { push } from '@/platform/navigation'
import { useBookingProposalsContext, useProposedBooking } from '../list/BookingProposalsContext'
import { OWN_REASON } from '../proposal'
import { useBookingProposal } from '../useBookingProposal'

/**
 * Taken from what the hook returns, so a field added there reaches the consumers without a second
 * declaration.
 */
type BookingProposalDetails = ReturnType<typeof useBookingProposalDetails>

const BookingProposalDetailContext = createContext<BookingProposalDetails | null>(null)

type ProviderProps = { proposalID: number; children: ReactNode }

/** One proposal, and what its customer does with it. */
export const Provider = ({ proposalID, children }: ProviderProps) => (
  <BookingProposalDetailContext value={useBookingProposalDetails(proposalID)}>{children}</BookingProposalDetailContext>
)

export function useBookingProposalDetailContext() {
  // The context starts as null, so a component used outside the provider fails here with a clear
  // message rather than later on a missing field.
  const state = use(BookingProposalDetailContext)
  if (!state) throw new Error('There is no proposal around this component.')
  return state
}

export type Hire = { timeslotIds: number[]; closeHiring: boolean }
export type Rejection = {
  customRejectReason: string
  rejectReasonID: NonNullable<BookingProposal['reject_reason_id']>
}

function useBookingProposalDetails(proposalID: number) {
  const t = useT()
  const { bookingID } = useBookingProposalsContext()
  const { booking, canDecide } = useProposedBooking()
  const query = queries.bookings.useFetchBookingProposalDetail({ bookingID, proposalID })
  // Undefined until the query has answered. The hooks below run all the same, and the handlers
  // reach into it with optional chaining.
  const proposal = query.data
  const { memos, events } = useBookingProposal(proposal)
  const accept = mutations.proposals.useAcceptBookingProposal()
  const reject = mutations.proposals.useRejectBookingProposal()
  const rate = mutations.proposals.useSaveProposalRating()
  // Accepting, rejecting and rating each spread these two IDs into what they send. The check below
  // relies on that: it finds this proposal's sendings by proposal_id.
  const named = { booking_id: bookingID, proposal_id: proposalID }
  const isThis = (sent: typeof named) => sent.proposal_id === proposalID
  // Sendings underway may concern other proposals, so they are narrowed to this one. On the page
  // of proposal 7, accepting proposal 8 leaves isHiring false.
  const isHiring = helpers.useUnderway(accept).some(isThis)
  const isRejecting = helpers.useUnderway(reject).some(isThis)
  const aboutTalent = (key: string) => `${proposal?.talent?.name ?? ''} ${t(key)}`

  return {
    booking,
    canDecide,
    /** What is on its way, also from this page as it was opened before. */
    states: { isHiring, isRejecting },
    memos,
    events: {
      ...events,
      /** Whoever asks shows why it is refused. */
      handleAcceptBookingProposal: ({ timeslotIds, closeHiring }: Hire, onError: (refusal: BookingRefusal) => void) =>
        helpers.submit(
          accept,
          {
            ...named,
            talent: proposal?.talent,
            timeslot_ids: timeslotIds,
            close_hiring: closeHiring,
            shown: proposal?.booking_timeslots,
          },
          { onError, successTitle: 'brv_label_success', successMsg: aboutTalent('brv_label_is_hired_successfully') },
        ),
      handleRejectBookingProposal({ customRejectReason, rejectReasonID }: Rejection) {
        // What was written before another reason was chosen stays here.
        const text = rejectReasonID === OWN_REASON ? customRejectReason : ''
        // The text goes into both fields. With a listed reason both are empty and the ID alone
        // tells why; with OWN_REASON both carry what the user wrote.
        return helpers.submit(
          reject,
          { ...named, custom_reject_reason: text, reject_reason_text: text, reject_reason_id: rejectReasonID },
          { successTitle: 'brv_label_success', successMsg: aboutTalent('brv_label_proposal_rejected') },
        )
      },
      // The ratings' message is a plain translation key, while hiring and rejecting pass a
      // finished text that begins with the talent's name.
      handleSaveRating: (rating: { rating: number; comment: string }) =>
        helpers.submit(
          rate,
          { ...named, ...rating },
          { successTitle: 'brv_label_success', successMsg: 'brv_label_ranking_create_successful' },
        ),
      // The filter needs an ID to select by and a name to show as its label, so without either of
      // them nothing is opened.
      handleShowAllProposalsByThisSupplier() {
        const { id, name } = proposal?.department ?? {}
        if (!id || !name) return
        const filter = { selectedSupplier: { value: id, label: name } }
        push('BookingProposals', { booking: { id: bookingID }, filter, tab: 'proposals' })
      },
      /** The user asks for the proposal as the server has it. */
      refresh() {
        // The ticked shifts are reset before the fetch, so choices made on the old record aren't
        // carried into the new one. The returned promise lets the caller wait for the answer.
        events.resetTimeslots()
        return query.refetch()
      },
    },
    apis: { query },
  }
}
