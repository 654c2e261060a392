// Offers that talents and suppliers make for a marketplace booking, and what its customer does with them.
import { DONE, useBookingChange } from './bookingChange'
import { readBooking } from './bookingRequests'
import type { Booking, BookingQuestion, Person, ScreeningQuestion, Timeslot } from './bookings'
import type { ChatRoom } from './chats'
import { change, readList } from './client/answers'
import { READ_OFTEN, useInfinite, useItem, type ItemQueryOptions, type ListQueryOptions } from './client/factory'
import type { ApiResponse } from './client/gateway'
import { unlessChanged } from './client/overLatest'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import { ASSIGNED, CANCELLED } from './constants/bookings'
import type { Department } from './departments'
import type { StoredFile } from './files'
import { changeRecords, hideRecords, invalidate } from './helpers/cache'
import { format, now } from './helpers/time'
import type { BookingInterview, BookingInterviewRequest } from './interviews'
import { showHired } from './shownBookings'

/** A shift as a proposal holds it. `talent_id` says that it is taken, by whomever. */
export type ProposalTimeslot = Timeslot & {
  /**
   * Hired through this very proposal, whereas `talent_id` is also set when somebody else has the
   * shift.
   */
  assigned_to_this_proposal: boolean
  withdrawn_at: string | null
  rejected_by_customer_at: string | null
  reject_reason_text: string
  /** The talent is not free, for one of the three reasons below. */
  has_conflict: boolean
  conflicting_timeslots: unknown[]
  conflicting_unavailable_times: unknown[]
  conflicting_holiday_requests: unknown[]
  talent_name: string
  /** "YYYY-MM-DD" */
  start_date_date_formatted: string
  /** "HH:mm:ss" */
  start_date_time_formatted: string
  end_date_time_formatted: string
}

/** Of what was sent just now only the name is known. */
type ProposalFile = Pick<StoredFile, 'id' | 'name'> & Partial<StoredFile>

/** An answer to a "checkbox" question is a list. */
export type Answers = string | string[]

/**
 * The state of a proposal is spread over `is_draft` and the times of hiring, refusal and
 * withdrawal, each null until it happens. `proposal_status` sums them up, but is optional: the
 * list asks for it, the detail doesn't. Whoever changes a cached proposal by hand has to keep the
 * time and the status in step.
 */
export type BookingProposal = {
  id: number
  booking_id: number
  talent_id: number
  talent?: Person
  /** The supplier that proposes; a proposal without one comes from the talent. */
  department_id: number | null
  department?: Department | null
  cover_letter: string
  /** Kronor an hour. */
  budget: number | null
  hire_budget: number | null
  budget_enabled: boolean
  files?: ProposalFile[]
  screening_questions?: (ScreeningQuestion & { answers: Answers })[]
  service_questions?: BookingQuestion[]
  /** What is offered; of a draft, all that is open. */
  booking_timeslots?: ProposalTimeslot[]
  offered_booking_timeslots_count: number
  /** Shifts that the talent has worked before. */
  total_timeslots_completed: number
  average_rating: number
  ratings?: { created_by_id: number; created_by?: Person; rating: number; comment: string }[]
  interview_request?: BookingInterviewRequest | null
  interview?: BookingInterview | null
  chat_rooms?: ChatRoom[]
  /** Not sent yet. */
  is_draft: boolean
  is_read: boolean
  is_suggested: boolean
  submitted_to_supplier: boolean
  forwarded_to_talent: boolean
  updated_at: string
  submitted_at: string | null
  submitted_at_date_formatted: string
  submitted_at_time_formatted: string
  /** Hired, refused by the customer, taken back by the applicant. */
  accepted_at: string | null
  rejected_at: string | null
  withdrawn_at: string | null
  /** 1 already worked with the talent, 2 not satisfied, 3 hired someone else, 0 the text. */
  reject_reason_id: 0 | 1 | 2 | 3 | null
  reject_reason_text: string
  proposal_status?: { key: 'pending' | 'interviewing' | 'withdrawn' | 'hired' | 'rejected' }
}

/**
 * Serves as the address and as the key under which cached proposals are found, so reads and the
 * changes shown afterwards must build it the same way. Without an id it gives
 * "bookings/undefined/proposals", which is why the reads below wait for one.
 */
export const proposalsOf = (bookingID?: number | null) => `bookings/${bookingID}/proposals`
/** A talent's. */
const ownProposalsOf = (bookingID?: number | null) => `bookings/${bookingID}/talent-proposals`

const RELATIONS = [
  'files,screening_questions,service_questions.answers,talent,booking_timeslots,department',
  'booking_timeslots.conflicts',
]
/**
 * Asked for by default on top of the relations above, but not for a talent. A caller that passes
 * `includes` replaces this list rather than adding to it.
 */
const EXTRAS = [
  'interviewRequest.schedules,interview,average_rating,ratings.created_by',
  'offered_booking_timeslots_count,total_timeslots_completed',
]
const DETAIL_RELATIONS = [
  'screening_questions,department,talent,files,interviewRequest.schedules,interview,average_rating,ratings.created_by',
  'booking_timeslots,offered_booking_timeslots_count,service_questions.answers,total_timeslots_completed',
  'booking_timeslots.conflicts',
]

type OfBooking = { bookingID?: number | null }

type Proposals = OfBooking & {
  filters?: { proposal_status?: string; department_id?: number }
  search?: string
  sortBy?: string
  showAll?: boolean
  includes?: string[]
}

/** The proposals for a booking, each with the shifts for which the talent isn't free; a talent gets their own. */
export function useFetchBookingProposals(
  { bookingID, filters, search, sortBy, showAll, includes = EXTRAS }: Proposals,
  options?: ListQueryOptions<BookingProposal>,
) {
  const { isTalent } = useUserSettingsContext()
  // For a talent `includes` is dropped, even if the caller has passed it; the path below differs
  // for them as well.
  const queryParams = {
    inclusions: [...RELATIONS, ...(isTalent ? [] : includes)],
    append: 'proposal_status',
    filter: filters,
    search,
    sortBy,
    showAll,
  }
  // The caller's options come last: an `enabled` among them replaces the check for a booking id,
  // so that caller has to make the check itself.
  return useInfinite<BookingProposal>(
    isTalent ? ownProposalsOf(bookingID) : proposalsOf(bookingID),
    { listKey: 'booking_proposals', queryParams },
    { enabled: Boolean(bookingID), ...READ_OFTEN, ...options },
  )
}

/** The suppliers that have sent proposals. */
export const useFetchBookingProposalDepartments = ({ bookingID }: OfBooking, options?: ListQueryOptions<Department>) =>
  useInfinite<Department>(
    `bookings/${bookingID}/proposal-departments`,
    { listKey: 'departments', queryParams: { showAll: true } },
    { enabled: Boolean(bookingID), ...options },
  )

type OneProposal = OfBooking & { proposalID?: number | null; includes?: string[] }

/**
 * Reads by the general path for a talent too, unlike the list above. Here `includes` adds to the
 * relations and doesn't replace them.
 */
export const useFetchBookingProposalDetail = (
  { bookingID, proposalID, includes = [] }: OneProposal,
  options?: ItemQueryOptions<BookingProposal>,
) =>
  useItem<BookingProposal>(
    proposalsOf(bookingID),
    {
      id: proposalID,
      dataKey: 'booking_proposal',
      queryParams: { inclusions: [...DETAIL_RELATIONS, ...includes], includeUserType: false },
    },
    { enabled: Boolean(bookingID && proposalID), ...READ_OFTEN, ...options },
  )

/** Whether talents of this supplier offer to take the booking: who is hired has it. */
export async function hasOffers(bookingID: number, department_id: number | null) {
  const filter = { department_id }
  const proposals = await readList<BookingProposal>(proposalsOf(bookingID), 'booking_proposals', { filter })
  // One proposal that is neither hired, withdrawn nor refused is enough. If one is accepted and
  // the other withdrawn, the answer is false, as it is for an empty list.
  return proposals.some(({ accepted_at, withdrawn_at, rejected_at }) => !accepted_at && !withdrawn_at && !rejected_at)
}

/** Until a proposal is read again, it shows what was done with it. */
export const showProposal = (
  path: string,
  isMeant: (proposal: BookingProposal) => boolean,
  changesOf: (proposal: BookingProposal) => Partial<BookingProposal>,
) => changeRecords<BookingProposal>(path, 'all', (proposal) => (isMeant(proposal) ? changesOf(proposal) : {}))

/**
 * Stands in for the server's time in the cached record until the proposal is read again.
 */
const moment = () => format(now(), 'YYYY-MM-DD HH:mm:ss')

type NewProposal = Chosen & {
  bookingID: number
  cover_letter: string
  budget: string | number | null
  files: { key: string; name: string }[]
  screening_question_answers?: { screening_question_id: number; answers: Answers }[]
  /** Isn't sent: what the booking may cost, as the user has seen it. */
  limits?: Limits
}

type Limits = Pick<Booking, 'budget_type' | 'budget_from' | 'budget_to'>

/**
 * Cuts both the booking as seen and the booking as read down to the same three fields, so a change
 * elsewhere in the booking doesn't stop a proposal.
 */
const limitsOf = ({ budget_type, budget_from, budget_to }: Limits) => ({ budget_type, budget_from, budget_to })

/** Whoever was asked has a draft, until they propose. */
async function findSent({ bookingID }: NewProposal) {
  // Tells whether a proposal has got through by looking for a draft that is still left. A list
  // with one draft gives undefined, a list without drafts gives DONE. An empty list proves nothing
  // and gives undefined, hence the check of the length.
  const proposals = await readList<BookingProposal>(ownProposalsOf(bookingID), 'booking_proposals', {})
  return proposals.length && !proposals.some(({ is_draft }) => is_draft) ? DONE : undefined
}

/** The shifts of a proposal as they are by now. */
async function readTimeslots(path: string, isMeant: (proposal: BookingProposal) => boolean) {
  // If no proposal fits, or it came without shifts, the list is empty; a choice compared with it
  // then counts as changed.
  const all = await readList<BookingProposal>(path, 'booking_proposals', { inclusions: ['booking_timeslots'] })
  return all.find(isMeant)?.booking_timeslots ?? []
}

type Chosen = {
  timeslot_ids: number[]
  /** Aren't sent: the shifts to choose from as the user has seen them. */
  shown?: ProposalTimeslot[]
}

/** Refuses a choice among shifts of which one has been moved since. */
async function unlessMoved({ shown, timeslot_ids }: Chosen, reading: () => Promise<ProposalTimeslot[]>) {
  // Keeps the id, start and end of the chosen shifts alone. With 7 chosen from 7 and 8, a move of
  // 8 doesn't matter, while a move of 7 does. A chosen shift that is gone is missing from the
  // fresh list, so the two differ as well.
  const timesOf = (timeslots: ProposalTimeslot[]) =>
    timeslots.flatMap(({ id, start_date, end_date }) => (timeslot_ids.includes(id) ? [[id, start_date, end_date]] : []))
  // Without `shown` there is nothing to compare with, so the shifts aren't read and the choice
  // goes through unchecked.
  if (shown) await unlessChanged(timesOf(shown), reading().then(timesOf))
}

/**
 * Taking `shown` and `limits` out here is what keeps them from being sent; a further field that is
 * only for checking has to be taken out as well.
 */
async function propose({ shown, limits, ...payload }: NewProposal) {
  const { bookingID: booking_id } = payload
  const path = ownProposalsOf(booking_id)
  // Both checks run side by side and the proposal is posted after both have passed. If either
  // rejects, nothing is sent. Without `limits` the second entry is undefined, which counts as
  // passed.
  await Promise.all([
    unlessMoved({ shown, ...payload }, () => readTimeslots(path, ({ is_draft }) => is_draft)),
    limits && unlessChanged(limitsOf(limits), readBooking({ booking_id }, 'timeslots').then(limitsOf)),
  ])
  return change('post', path, payload)
}

export const useSubmitTalentProposal = () =>
  useBookingChange('propose', {
    mutationFn: propose,
    // Leaves out what only serves the checks before sending.
    subject: ({ shown: _, limits: _limits, ...payload }) => payload,
    find: findSent,
    // Turns the cached draft into the sent proposal. The typed budget "450" becomes 450, while an
    // empty text, null or 0 becomes null. Files have no real id yet, so their place in the list
    // serves, and "cv.pdf" gets the type "pdf". The draft held all open shifts, so the list is cut
    // to the chosen ones. A question without an answer gets an empty text.
    show({ bookingID, cover_letter, budget, files, timeslot_ids, screening_question_answers = [] }) {
      // A booking that has been answered no longer belongs among those the talent could still
      // propose for.
      hideRecords('potential-bookings', [bookingID])
      showProposal(
        ownProposalsOf(bookingID),
        ({ is_draft }) => is_draft,
        ({ booking_timeslots, screening_questions }) => ({
          cover_letter,
          budget: Number(budget) || null,
          files: files.map(({ name }, index) => ({ id: index, name, type: name.split('.').at(-1) })),
          booking_timeslots: booking_timeslots?.filter(({ id }) => timeslot_ids.includes(id)),
          screening_questions: screening_questions?.map((question) => ({
            ...question,
            answers:
              screening_question_answers.find((given) => given.screening_question_id === question.id)?.answers ?? '',
          })),
          is_draft: false,
          submitted_at: moment(),
        }),
      )
    },
  })

export const useMarkProposalAsRead = () =>
  useChange('mark proposal as read', {
    // The ids go into the path and, as the whole payload is sent, into the body too.
    mutationFn: (payload: { bookingID: number; proposalID: number }) =>
      change('put', `${proposalsOf(payload.bookingID)}/${payload.proposalID}/read`, payload),
    meta: { isSilent: true },
    // Touches this one record in the cached proposals of the booking, without waiting for a new
    // reading.
    show: ({ bookingID, proposalID }) =>
      changeRecords<BookingProposal>(proposalsOf(bookingID), [proposalID], () => ({ is_read: true })),
    // The mark may already be on screen though the server has refused it, so the proposals are
    // read again to put it right.
    onError: (_, { bookingID }) => void invalidate(proposalsOf(bookingID)),
  })

type Proposal = { booking_id: number; proposal_id: number }

/**
 * Hiring may cover just some of the offered shifts: `timeslot_ids` says which.
 */
type Hiring = Proposal &
  Chosen & {
    /** Isn't sent: who is hired. */
    talent?: Person
    close_hiring: boolean
  }

const readOffered = ({ booking_id, proposal_id }: Proposal) =>
  readTimeslots(proposalsOf(booking_id), ({ id }) => id === proposal_id)

/**
 * Tells whether a hiring has got through by reading the proposal's shifts again. It asks for
 * `assigned_to_this_proposal`, as a shift that is merely taken may have gone to somebody else.
 */
async function findHired({ timeslot_ids, ...proposal }: Hiring) {
  const offered = await readOffered(proposal)
  const hired = offered.filter((timeslot) => timeslot.assigned_to_this_proposal).map(({ id }) => id)
  // All chosen shifts must be there: with 4 and 5 chosen, finding just 4 gives undefined, while
  // finding 4, 5 and 6 gives DONE. Shifts hired earlier through the same proposal do no harm.
  return timeslot_ids.every((id) => hired.includes(id)) ? DONE : undefined
}

/** Hires for these shifts; with `close_hiring` no more proposals are taken. */
export const useAcceptBookingProposal = () =>
  useBookingChange('hire', {
    // The ids make up the path, and `talent` and `shown` stay here; the body is left with the
    // chosen shifts and `close_hiring`.
    async mutationFn({ booking_id, proposal_id, talent: _, shown, ...body }: Hiring): Promise<ApiResponse> {
      // Has to come before the post: a shift that was moved after the user saw it makes this
      // reject, and nobody is hired for a time that the user didn't choose.
      await unlessMoved({ shown, ...body }, () => readOffered({ booking_id, proposal_id }))
      return change('post', `${proposalsOf(booking_id)}/${proposal_id}/accept`, body)
    },
    subject: ({ shown: _, ...hire }) => hire,
    find: findHired,
    // Changes the proposal in the cache and, if the talent was passed, what `showHired` keeps as
    // well. A second hiring through the same proposal keeps the first `accepted_at`. Only the
    // chosen shifts get the talent; with 4 and 5 offered and 4 chosen, 5 stays as it was.
    show({ talent, ...hire }) {
      const { booking_id, proposal_id, timeslot_ids } = hire
      if (talent) showHired({ ...hire, talent })
      showProposal(
        proposalsOf(booking_id),
        ({ id }) => id === proposal_id,
        ({ talent_id, accepted_at, booking_timeslots }) => ({
          accepted_at: accepted_at ?? moment(),
          proposal_status: { key: 'hired' },
          booking_timeslots: booking_timeslots?.map((timeslot) =>
            timeslot_ids.includes(timeslot.id) ? { ...timeslot, talent_id, assigned_to_this_proposal: true } : timeslot,
          ),
        }),
      )
    },
  })

/**
 * Of the two texts `reject_reason_text` is shown at once, while `custom_reject_reason` is just
 * sent.
 */
type Rejection = Proposal & {
  reject_reason_id: BookingProposal['reject_reason_id']
  reject_reason_text?: string
  custom_reject_reason?: string
}

export const useRejectBookingProposal = () =>
  useBookingChange('reject proposal', {
    // Whatever is left after the two ids is sent as the reason, so a field added to the type
    // reaches the server too.
    mutationFn: ({ booking_id, proposal_id, ...reason }: Rejection) =>
      change('put', `${proposalsOf(booking_id)}/${proposal_id}/reject`, reason),
    // The time and the status are set together, so that views reading either agree. A proposal
    // refused before keeps its first time, and a missing text becomes an empty one.
    show: ({ booking_id, proposal_id, reject_reason_id, reject_reason_text = '' }) =>
      changeRecords<BookingProposal>(proposalsOf(booking_id), [proposal_id], ({ rejected_at }) => ({
        reject_reason_id,
        reject_reason_text,
        rejected_at: rejected_at ?? moment(),
        proposal_status: { key: 'rejected' },
      })),
  })

export function useSaveProposalRating() {
  // Needed to tell the user's own rating from those of others when the new one is shown.
  const { getActiveUserID } = useUserSettingsContext()
  return useBookingChange('rate proposal', {
    mutationFn: ({ booking_id, proposal_id, ...rating }: Proposal & { rating: number; comment: string }) =>
      change('post', `${proposalsOf(booking_id)}/${proposal_id}/ratings`, rating),
    // One rating for each user: if 3 and 7 have rated and 7 rates again, the one by 3 stays and
    // the old one by 7 gives way to the new. `average_rating` isn't worked out here and keeps its
    // value until the proposal is read again.
    show: ({ booking_id, proposal_id, ...rating }) =>
      changeRecords<BookingProposal>(proposalsOf(booking_id), [proposal_id], ({ ratings = [] }) => ({
        ratings: [
          ...ratings.filter(({ created_by_id }) => created_by_id !== getActiveUserID),
          { ...rating, created_by_id: Number(getActiveUserID) },
        ],
      })),
  })
}

/**
 * Ends the hiring for the whole booking without hiring anybody; `close_hiring` above does so along
 * with a hiring.
 */
export const useStopHiring = () =>
  useBookingChange('stop hiring', {
    mutationFn: (payload: { booking_id: number }): Promise<ApiResponse> =>
      change('put', `bookings/${payload.booking_id}/close-hiring`, payload),
    // The booking itself tells whether this has got through: once it is assigned or cancelled it
    // counts as done, and with any other status the answer is undefined.
    find: async ({ booking_id }) => {
      const { status_id } = await readBooking({ booking_id }, 'timeslots')
      return [ASSIGNED, CANCELLED].includes(status_id) ? DONE : undefined
    },
  })
