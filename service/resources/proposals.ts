// Proposals for marketplace bookings: talents send them, customers hire for single timeslots.
import { refusals, refuse } from '../frame/answers'
import { anything, flag, listOf, number, oneOf, optional, record, text, whole } from '../frame/body'
import type { Call } from '../frame/call'
import type { Database } from '../frame/database'
import { endpoints } from '../frame/endpoints'
import { list, same, type FilterRule } from '../frame/lists'
import { minutesBetween } from '../frame/time'
import { averageRating, completedSlots, offeredSlots, proposal as present, proposalStatus } from '../present/bookings'
import { department } from '../present/people'
import { BOOKING, type Booking, type Proposal } from '../records/bookings'
import { assignTalent } from '../rules/assignments'
import { obstaclesDuring } from '../rules/availability'
import { homeOf, requireEditor } from '../rules/booking-access'
import { tellAssigned } from '../rules/booking-news'
import { REASONS, refuseReply } from '../rules/giving'
import { callOffInterviews } from '../rules/interviews'
import { isHiring, isLate } from '../rules/requests'
import { cancel } from './booking-endings'
import { attachFiles, FILES } from './files'

/**
 * Includes drafts, so callers that answer to customers have to leave them out themselves.
 */
const proposalsOf = (db: Database, { id }: Booking) => db.proposals.where(({ booking_id }) => booking_id === id)

/** What was sent; applicants don't see each other's. */
function sentProposals(call: Call<'bookings/:id'>) {
  const booking = call.db.bookings.get(call.params.id)
  const { department_id, middleman_department_id } = booking
  // Passes the applicant and the departments with a stake in it: the customer's, the middleman's
  // and the one the proposal came through. A draft is dropped whoever asks.
  return proposalsOf(call.db, booking).filter(
    (each) => !each.is_draft && call.lists(each.talent_id, department_id, middleman_department_id, each.department_id),
  )
}

/**
 * The status isn't stored but derived from the proposal each time, so the filter has to compute it
 * as well.
 */
const inStatus: FilterRule<Proposal> = (proposal, keys, { db }) => keys.includes(proposalStatus(db, proposal))

/**
 * The orders a client may ask for beyond plain fields. They need the database because slots and
 * completed work lie outside the proposal.
 */
function sortsFor(db: Database) {
  const slotsOf = (proposal: Proposal) => offeredSlots(db.bookings.get(proposal.booking_id), proposal)
  return {
    // A proposal without a budget sorts as if it asked for 0.
    budget: ({ budget }: Proposal) => budget ?? 0,
    average_rating: averageRating,
    total_timeslots_completed: ({ talent_id }: Proposal) => completedSlots(db, talent_id),
    offered_booking_timeslots_count: (proposal: Proposal) => slotsOf(proposal).length,
    // Adds up the length of the offered slots: one of 90 and one of 120 minutes give 210, and no
    // slots give 0.
    total_timeslots_in_minutes: (proposal: Proposal) =>
      slotsOf(proposal).reduce((sum, { start_date, end_date }) => sum + minutesBetween(start_date, end_date), 0),
  }
}

const answerList = (call: Call, proposals: Proposal[]) =>
  list(call, 'booking_proposals', proposals, {
    filters: { ...same('department_id'), proposal_status: inStatus },
    search: ({ talent_id }) => [call.db.users.find(talent_id)?.name],
    sorts: sortsFor(call.db),
    present: (each) => present(call.db, each),
  })

function proposalNamed({ db, params }: Call<'bookings/:id/proposals/:proposal'>) {
  const proposal = db.proposals.get(params.proposal)
  // Both numbers of the path must fit together; a proposal of another booking is treated as if it
  // didn't exist.
  if (proposal.booking_id !== params.id) throw refusals.notFound()
  return { booking: db.bookings.get(params.id), proposal }
}

/** A proposal that was sent, for whoever decides about the booking. */
function receivedProposal(call: Call<'bookings/:id/proposals/:proposal'>) {
  const found = proposalNamed(call)
  requireEditor(call, found.booking)
  // Even someone who may edit the booking gets the same answer for a draft as for a number that
  // doesn't exist. Reading, accepting, rejecting and rating all pass through here.
  if (found.proposal.is_draft) throw refusals.notFound()
  return found
}

const ANSWERS = {
  screening_question_answers: listOf(record({ screening_question_id: number, answers: anything })),
}

/** One answer for each question of the booking; the required ones must be there. */
function answersFrom({ body }: Call, { screening_questions }: Booking): Proposal['screening_question_answers'] {
  const sent = whole(body, ANSWERS).screening_question_answers
  // Goes through the booking's questions and not through what was sent, so answers to other
  // questions are dropped and optional ones left open still get an entry.
  return screening_questions.map(({ id, type, required }) => {
    const given = sent.find(({ screening_question_id }) => screening_question_id === id)?.answers ?? []
    // Brings a single value and a list into the same form, then drops blanks: ' Yes ' becomes one
    // text, 'Yes', and a list of 'a', ' ' and 'b' becomes 'a' and 'b'. A required question
    // answered with spaces therefore counts as unanswered.
    const texts = [given]
      .flat()
      .map((each) => String(each).trim())
      .filter(Boolean)
    if (required && !texts.length) throw refuse('screening_question_answers', 'Answer all required questions.')
    // Checkboxes keep all texts as a list; any other type keeps the first one as plain text.
    return { screening_question_id: id, answers: type === 'checkbox' ? texts : (texts[0] ?? '') }
  })
}

const PROPOSAL = { cover_letter: text, budget: optional(number), files: FILES, timeslot_ids: listOf(number) }
const HIRE = { timeslot_ids: listOf(number), close_hiring: flag }
const REJECTION = {
  reject_reason_id: oneOf(0, 1, 2, 3),
  reject_reason_text: text,
  custom_reject_reason: text,
}
const RATING = { rating: number, comment: text }

const NOTHING_CHOSEN = 'Choose at least one timeslot.'

/** The chosen slots that are still open; refuses with everything that speaks against the others. */
function slotsToHire({ db, body }: Call, booking: Booking, proposal: Proposal) {
  const { timeslot_ids } = whole(body, HIRE)
  const chosen = offeredSlots(booking, proposal).filter(({ id }) => timeslot_ids.includes(id))
  // Slots this talent already has are passed over without complaint. If 11 is theirs and 12 is
  // free, choosing both hires for 12 alone; if 12 belongs to someone else, isTaken refuses.
  const open = chosen.filter(({ talent_id }) => !talent_id)
  const isTaken = chosen.some(({ talent_id }) => talent_id && talent_id !== proposal.talent_id)
  // Reasons are gathered first and thrown together, so the customer learns everything that stands
  // in the way at once.
  const reasons = [
    ...(isHiring(booking) ? [] : [booking.cancelled_at ? 'This booking is cancelled.' : REASONS.assigned]),
    ...(proposal.withdrawn_at ? ['This proposal was withdrawn.'] : []),
    ...(proposal.rejected_at ? ['This proposal was rejected.'] : []),
    ...(isTaken ? ['This timeslot is filled.'] : []),
    ...(chosen.length < timeslot_ids.length ? ['This timeslot is not offered.'] : []),
    ...obstaclesDuring(db, open, [booking.id])(db.users.get(proposal.talent_id)).map((obstacle) => obstacle.text),
  ]
  // Added only if nothing else was said. It covers an empty choice as well as one whose slots all
  // belong to this talent already.
  if (!open.length && !reasons.length) reasons.push(NOTHING_CHOSEN)
  if (reasons.length) throw refuseReply(...reasons)
  return open
}

export const proposals = endpoints({
  'GET bookings/:id/proposals': (call) => answerList(call, sentProposals(call)),

  'GET bookings/:id/talent-proposals': (call) => {
    const { db, caller, params } = call
    const all = proposalsOf(db, db.bookings.get(params.id))
    return answerList(
      call,
      all.filter(({ talent_id }) => talent_id === caller.id),
    )
  },

  'GET bookings/:id/proposals/:proposal': (call) => {
    const { proposal } = proposalNamed(call)
    // Applicants can open their own proposal even as a draft; everyone else must find it among the
    // sent ones they may list.
    call.require(proposal.talent_id === call.caller.id || sentProposals(call).includes(proposal))
    return { booking_proposal: present(call.db, proposal) }
  },

  'GET bookings/:id/proposal-departments': (call) => {
    // The empty list drops proposals that came without a supplier, and the set removes repeats: 7,
    // none, 7 and 9 give 7 and 9.
    const suppliers = new Set(sentProposals(call).flatMap(({ department_id }) => department_id ?? []))
    return list(call, 'departments', call.db.departments.pick([...suppliers]), {
      present: (each) => department(call.db, each),
    })
  },

  'POST bookings/:id/talent-proposals': (call) => {
    const { db, caller, params, now } = call
    const booking = db.bookings.get(params.id)
    // Sending fills in a draft that already exists; none is created here. As the draft flag is
    // cleared below, a second attempt finds no draft and is refused.
    const draft = proposalsOf(db, booking).find(({ talent_id, is_draft }) => talent_id === caller.id && is_draft)
    if (!isHiring(booking) || isLate(db, booking)) throw refuse('request', 'This booking takes no more proposals.')
    if (!draft) throw refuse('request', REASONS.notAsked)

    const { files, timeslot_ids, ...sent } = whole(call.body, PROPOSAL)
    const open = offeredSlots(booking, draft).map(({ id }) => id)
    if (timeslot_ids.some((id) => !open.includes(id))) throw refuse('timeslot_ids', 'This timeslot is filled.')
    // A choice is needed only where slots are on offer; without any, an empty list goes through.
    if (open.length && !timeslot_ids.length) throw refuseReply(NOTHING_CHOSEN)
    const screening_question_answers = answersFrom(call, booking)
    // Comes after all the checks, including the required answers, so that a refused proposal
    // leaves no files attached.
    attachFiles(db, 'booking_proposals', draft.id, files)
    Object.assign(draft, sent, {
      screening_question_answers,
      timeslot_ids,
      is_draft: false,
      submitted_at: now,
      updated_at: now,
    })
  },

  'PUT bookings/:id/proposals/:proposal/read': (call) => {
    receivedProposal(call).proposal.is_read = true
  },

  'POST bookings/:id/proposals/:proposal/accept': (call) => {
    const { db, caller, now } = call
    const { booking, proposal } = receivedProposal(call)
    // Throws before anything is written, so a refused hire leaves proposal and booking as they
    // were. It has to stay ahead of the changes below.
    const slots = slotsToHire(call, booking, proposal)
    const talent = db.users.get(proposal.talent_id)
    const supplierId = proposal.department_id
    // Records the budget at the moment of hiring in a field of its own.
    Object.assign(proposal, { accepted_at: now, hire_budget: proposal.budget, updated_at: now })
    assignTalent(db, booking, talent.id, { byId: caller.id, supplierId, slots })
    // Read after assignTalent, so that the slots given out just now can count. With one of three
    // slots still empty, the booking goes on hiring unless close_hiring is sent.
    const isFilled = booking.timeslots.every(({ talent_id }) => talent_id)
    if (isFilled || whole(call.body, HIRE).close_hiring) booking.status_id = BOOKING.assigned
    const actor = { by: caller, byDepartmentId: homeOf(booking) }
    tellAssigned(db, booking, actor, { giver: 'customer', talent, supplierId })
  },

  'PUT bookings/:id/proposals/:proposal/reject': (call) => {
    const { booking, proposal } = receivedProposal(call)
    // A hired talent can't be rejected afterwards.
    if (proposal.accepted_at) throw refuse('request', REASONS.assigned)
    const { reject_reason_id, reject_reason_text, custom_reject_reason } = whole(call.body, REJECTION)
    Object.assign(proposal, {
      reject_reason_id,
      reject_reason_text: reject_reason_text || custom_reject_reason,
      rejected_at: call.now,
      updated_at: call.now,
    })
    callOffInterviews(call.db, booking, proposal.talent_id)
  },

  /** One of each user; a new one takes its place. */
  'POST bookings/:id/proposals/:proposal/ratings': (call) => {
    const { db, caller } = call
    const { proposal } = receivedProposal(call)
    const sent = whole(call.body, RATING)
    // Whole stars only: 0, 6 and 4.5 are all refused.
    if (![1, 2, 3, 4, 5].includes(sent.rating)) throw refuse('rating', 'Choose one to five stars.')
    const others = proposal.ratings.filter(({ created_by_id }) => created_by_id !== caller.id)
    proposal.ratings = [...others, db.part({ ...sent, created_by_id: caller.id })]
  },

  'PUT bookings/:id/close-hiring': (call) => {
    const booking = call.db.bookings.get(call.params.id)
    requireEditor(call, booking)
    if (!isHiring(booking)) throw refuse('request', 'Hiring has already ended.')
    // Ending the search has two outcomes: if anyone was assigned, the booking goes on with them
    // even when slots are empty; if nobody was, it is cancelled.
    if (booking.assignments.length) Object.assign(booking, { status_id: BOOKING.assigned, updated_at: call.now })
    else cancel(call, booking)
  },
})
