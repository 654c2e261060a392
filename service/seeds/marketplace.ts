// Marketplace bookings with proposals, interviews and a conversation.
import type { Database, New } from '../frame/database'
import { addMinutes, at } from '../frame/time'
import type { Booking, Proposal, ScreeningQuestion } from '../records/bookings'
import { attachFiles } from '../resources/files'
import { assignTalent } from '../rules/assignments'
import { openDraft } from '../rules/drafts'
import { addMarketBooking } from './bookings'
import type { Calendar } from './calendar'
import { FILES } from './files'

/**
 * Supplier and slots steer addProposal; everything else is written onto the proposal as it stands.
 */
type Sent = Partial<Omit<New<Proposal>, 'id'>> & { supplier?: number; slots?: number }

/** A proposal that was sent, for the first so many slots or for all. */
function addProposal(db: Database, booking: Booking, id: number, talentId: number, { supplier, slots, ...sent }: Sent) {
  // Begins as a draft, like one opened by the talent, and is then turned into a sent proposal by
  // the assignment below.
  const proposal = openDraft(db, booking, talentId, supplier ?? null, id)
  // The id doubles as the delay in minutes, so proposal 31 is sent 31 minutes after its booking
  // was created, and higher numbers later.
  const submitted_at = addMinutes(booking.created_at, id)
  // Without slots, slice runs to the end and takes them all; with slots 2, proposal 33 covers the
  // first two of three. The given fields come last, which lets hire put in its own timeslot_ids
  // and the first proposal be unread.
  Object.assign(proposal, {
    is_draft: false,
    submitted_at,
    updated_at: submitted_at,
    timeslot_ids: booking.timeslots.slice(0, slots).map((slot) => slot.id),
    cover_letter: 'I know the ward and would like to help.',
    is_read: true,
    ...sent,
  })
  return proposal
}

/**
 * Options matter for checkbox and radio questions; a text question leaves the list empty.
 */
const question = (
  db: Database,
  text: string,
  type: ScreeningQuestion['type'],
  required: boolean,
  options: string[] = [],
) => db.part({ question: text, type, required, options })

/**
 * Four bookings: one open with proposals in several states, one for drafts, one partly filled and
 * one with interviews. Proposals carry fixed ids from 31 to 38.
 */
export function seedMarketplace(db: Database, calendar: Calendar) {
  const { day, span } = calendar
  const perHour = { budget_type: 'amount_per_hour', budget_from: 150 } as const

  // Booking 7 asks for slot ids from 1, so its three slots are 1, 2 and 3. The long conversation
  // is about the proposal that talent 102 sends here.
  const open = addMarketBooking(
    db,
    calendar,
    7,
    [7, 8, 9].map((plus) => span('N', plus)),
    { ...perHour, budget_to: 250, asked: [102, 103, 122], askedSuppliers: [30] },
    1,
  )
  const anna = addProposal(db, open, 31, 102, { budget: 200, is_read: false })
  attachFiles(db, 'booking_proposals', anna.id, [{ key: FILES.proposal, name: 'About me.pdf' }])
  const cleo = addProposal(db, open, 32, 104, { supplier: 30, budget: 180 })
  cleo.ratings.push(db.part({ created_by_id: 101, rating: 3, comment: 'Good references.' }))
  addProposal(db, open, 33, 103, { budget: 220, slots: 2 })
  // Rejected 120 minutes after the booking was created, thus later than the 34 minutes at which it
  // was sent.
  addProposal(db, open, 34, 122, {
    budget: 250,
    rejected_at: addMinutes(open.created_at, 120),
    reject_reason_id: 0,
    reject_reason_text: 'We were looking for more experience.',
  })

  // Two slots on one day with a break between them and a third on the next. Its drafts are opened
  // at the very end.
  const drafts = addMarketBooking(
    db,
    calendar,
    8,
    [span('N', 10, '08:00', '12:00'), span('N', 10, '13:00', '16:30'), span('N', 11, '08:00', '12:00')],
    {
      ...perHour,
      budget_to: 200,
      proposal_deadline: at(day('N', 5), '16:00'),
      asked: [102, 103],
      screening_questions: [
        question(db, 'Why do you want to work with us?', 'text', true),
        question(db, 'Which shifts suit you?', 'checkbox', false, ['Morning', 'Afternoon', 'Night']),
      ],
    },
  )

  // Five slots, of which the two hires below fill the first and the second; three stay free.
  const halfFilled = addMarketBooking(
    db,
    calendar,
    9,
    [14, 15, 16, 17, 18].map((plus) => span('N', plus)),
    {
      budget_type: 'amount',
      budget_from: 10_000,
      budget_to: 12_000,
      proposal_deadline: at(day('N', 7), '16:00'),
      asked: [103],
      askedSuppliers: [30],
      screening_questions: [
        question(db, 'How soon can you start?', 'text', true),
        question(db, 'Do you have a car?', 'radio', false, ['Yes', 'No']),
      ],
    },
  )
  // Accepts a proposal and assigns its talent for one slot. Both steps use the same slots, so what
  // was proposed and what is worked agree.
  const hire = (id: number, talentId: number, index: number, supplier?: number) => {
    // A slice of one keeps this an array, which is empty rather than undefined if the index is out
    // of range.
    const slots = halfFilled.timeslots.slice(index, index + 1)
    addProposal(db, halfFilled, id, talentId, {
      supplier,
      budget: 275,
      timeslot_ids: slots.map((slot) => slot.id),
      accepted_at: addMinutes(halfFilled.created_at, 240),
    })
    // Passing the slots limits the assignment to this one.
    assignTalent(db, halfFilled, talentId, { byId: 101, supplierId: supplier, slots })
  }
  hire(35, 103, 0)
  hire(36, 104, 1, 30)

  const interviewing = addMarketBooking(db, calendar, 36, [span('N', 20)], {
    status_id: 9,
    budget_from: 150,
    budget_to: 250,
    askedSuppliers: [30],
  })
  addProposal(db, interviewing, 37, 104, { supplier: 30, budget: 190 })
  addProposal(db, interviewing, 38, 114, { supplier: 30, budget: 210 })
  // Shared by both requests and the interview, which ties them to the same booking and supplier.
  const parties = { booking_id: interviewing.id, created_by_id: 101, external_department_id: 30 }
  const undecided = { accepted_by_talent: false, accepted_by_supplier: false }
  // Used for the schedule that talent 114 accepted and for the interview itself, so that time and
  // place are the same in both.
  const agreed = {
    ...span('N', 1, '10:00', '11:00'),
    appearance: 'Phone' as const,
    appearance_option: '+46 70 123 4114',
  }
  const agreed_at = addMinutes(interviewing.created_at, 240)
  // Talent 104 has two times to choose from and neither is accepted yet, hence the empty
  // acceptance times.
  db.interviewRequests.add({
    ...parties,
    talent_id: 104,
    accepted_by_talent_at: null,
    accepted_by_supplier_at: null,
    schedules: [
      db.part({
        ...span('N', 2, '10:00', '11:00'),
        ...undecided,
        appearance: 'Video' as const,
        appearance_option: 'https://meet.example/elm-ward',
      }),
      db.part({
        ...span('N', 3, '10:00', '11:00'),
        ...undecided,
        appearance: 'In person' as const,
        appearance_option: 'Storgatan 1, Norrvik',
      }),
    ],
  })
  // The talent has accepted the one schedule, 240 minutes after the booking was created; the time
  // and the flag on the schedule must be changed together.
  db.interviewRequests.add({
    ...parties,
    talent_id: 114,
    accepted_by_talent_at: agreed_at,
    accepted_by_supplier_at: null,
    schedules: [db.part({ ...agreed, accepted_by_talent: true, accepted_by_supplier: false })],
  })
  db.interviews.add({ ...parties, ...agreed, talent_id: 114, status: 12 })

  // Last, so that the proposals above keep their numbers.
  ;[102, 103].forEach((talentId) => openDraft(db, drafts, talentId))
}
