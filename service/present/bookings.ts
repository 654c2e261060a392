// Bookings, proposals, interviews and rooms, put together from what is stored.
import type { Database } from '../frame/database'
import { onlyNamed, partsOf, related } from '../frame/relations'
import { dayOf, minutesBetween, timeOf } from '../frame/time'
import type * as Bookings from '../records/bookings'
import { conflictsDuring, sendableFor } from '../rules/availability'
import { shiftsWith } from '../rules/giving'
import { changeRequestInside } from './changes'
import { avatarOf, departmentOf, filesOf, personOf, talentOf } from './people'
import { groupOf, plainBooking, shift, shiftRelations } from './shifts'

type Booking = Bookings.Booking

const breakMinutes = ({ booking_breaks }: Booking) => booking_breaks.reduce((sum, { minutes }) => sum + minutes, 0)

/**
 * A slot from 08:00 to 16:30 lasts 510 minutes; with breaks of 30 minutes in the booking it counts
 * 480. The breaks belong to the booking, so each of its slots is shortened by their full sum.
 * `hire_budget` is taken out and doesn't reach the answer.
 */
const timeslot = (db: Database, booking: Booking, { hire_budget: _, ...slot }: Bookings.Timeslot) => ({
  ...slot,
  timeslot_in_minutes: minutesBetween(slot.start_date, slot.end_date) - breakMinutes(booking),
  ...related({
    talent: () => personOf(db, slot.talent_id),
    external_department: () => departmentOf(db, slot.external_department_id),
  }),
})

function assignment(db: Database, record: Bookings.Assignment) {
  // The supplier goes out under two names. `external_department` is there in either case,
  // `department` only when the assignment has a supplier, so a reader can't count on the second.
  const supplier = () => departmentOf(db, record.external_department_id)
  return {
    ...record,
    ...related({
      talent: () => talentOf(db, record.talent_id),
      external_department: supplier,
      ...(record.external_department_id && { department: supplier }),
      created_by: () => personOf(db, record.created_by_id),
    }),
  }
}

function internalBatch(db: Database, booking: Booking, { entries, ...batch }: Bookings.InternalBatch) {
  // The check is prepared once for the booking and then asked for each talent in the batch,
  // instead of being built anew per entry.
  const sendable = sendableFor(db, { id: booking.id, timeslots: shiftsWith(db, booking, null) })
  return {
    ...batch,
    ...related({
      department: () => departmentOf(db, batch.department_id),
      entries: () =>
        entries.map((entry) => {
          // The user may be missing. The entry then goes out without the fields that tell whether
          // it can be sent. Where names clash, those fields win over the stored entry, because
          // they are spread after it.
          const talent = db.users.find(entry.talent_id)
          return {
            ...entry,
            ...(talent && sendable(talent)),
            ...partsOf({ sending_history: () => entry.sending_history }),
            ...related({ talent: () => personOf(db, entry.talent_id) }),
          }
        }),
    }),
  }
}

/** The questions of the service that were answered, each with the answers chosen. */
function chosenAnswers(db: Database, { service_id, answers }: Booking) {
  // A service that isn't found counts as one without questions. Returning an empty list inside
  // `flatMap` drops a question that wasn't answered.
  return (db.services.find(service_id)?.questions ?? []).flatMap((question) => {
    const chosen = answers.find(({ service_question_id }) => service_question_id === question.id)
    if (!chosen) return []
    const isChosen = ({ id }: { id: number }) => chosen.answer_ids.includes(id)
    // The chosen answers replace the full list under the same name: a question that offers 111 and
    // 112, answered with `[112]`, goes out with 112 alone.
    return [{ ...question, ...related({ answers: () => question.answers.filter(isChosen) }) }]
  })
}

/**
 * Builds the full form of a booking: the plain fields come from `plainBooking`, and the relations
 * are handed to `onlyNamed` as functions. The group, the slots and the assignments are worked out
 * up front because more than one place below uses them.
 */
export function booking(db: Database, record: Booking) {
  const group = groupOf(db, record)
  const slots = record.timeslots.map((slot) => timeslot(db, record, slot))
  const assigned = record.assignments.map((each) => assignment(db, each))
  return {
    ...plainBooking(db, record, group),
    batches_settings: record.batches_settings,
    ...onlyNamed({
      ...shiftRelations(db, record),
      customer: () => personOf(db, record.customer_id),
      created_by: () => personOf(db, record.created_by_id),
      department: () => departmentOf(db, record.department_id),
      external_department: () => departmentOf(db, record.external_department_id),
      location_manager: () => db.locationManagers.find(record.location_manager_id) ?? null,
      booking_group: () => bookingGroup(db, record, group),
      timeslots: () => slots,
      // A part of the same slots as `timeslots`, left out as long as no talent is set.
      assigned_timeslots: () => slots.filter(({ talent_id }) => talent_id),
      assigned_booking_talents: () => assigned,
      // The singular is the first of the list above, or null when nobody is assigned.
      assigned_booking_talent: () => assigned[0] ?? null,
      internal_batches: () => record.internal_batches.map((batch) => internalBatch(db, record, batch)),
      external_batches: () =>
        record.external_batches.map((batch) => ({
          ...batch,
          ...partsOf({ sending_history: () => batch.sending_history }),
          ...related({ department: () => departmentOf(db, batch.department_id) }),
        })),
      booking_breaks: () => record.booking_breaks,
      feedbacks: () => record.feedbacks,
      // Change requests are stored apart from the booking and point to it by `booking_id`, so they
      // are searched for here.
      booking_change_requests: () =>
        db.bookingChangeRequests
          .where(({ booking_id }) => booking_id === record.id)
          .map((request) => changeRequestInside(db, request)),
      address: () => record.address,
      files: () => filesOf(db, 'bookings', record.id),
      questions: () => chosenAnswers(db, record),
      screening_questions: () => record.screening_questions,
      notification_types: () => record.notification_types,
      confirmation_fill: () => record.confirmation_fill,
      chat_rooms: () => roomsOf(db, record.id).map((room) => chatRoom(db, room)),
    }),
  }
}

/**
 * Without a group the empty id itself is the result. The members are given in their plain form,
 * because the full form holds the group again and would lead back here. `group` is passed on so
 * that it needn't be looked up for each member.
 */
const bookingGroup = (db: Database, { booking_group_id: id }: Booking, group: Booking[]) =>
  id && {
    id,
    group_id: id,
    all_bookings_created: true,
    ...related({ bookings: () => group.map((each) => plainBooking(db, each, group)) }),
  }

const roomsOf = (db: Database, bookingId: number) => db.chatRooms.where(({ model_id }) => model_id === bookingId)

/**
 * `is_supplier` decides what `member_id` points to, a department or a user, and is itself left out
 * of the answer.
 */
export function chatRoom(db: Database, { is_supplier, ...room }: Bookings.ChatRoom) {
  // Found or not, this user counts only when the room isn't a supplier's; the id is a department's
  // otherwise.
  const member = db.users.find(room.member_id)
  const creator = db.users.find(room.created_by_id)
  return {
    ...room,
    member: is_supplier
      ? { avatar_url: departmentOf(db, room.member_id)?.avatar_url }
      : member && { avatar_url: avatarOf(member) },
    ...related({
      // The chat id is the letter c before the user id, so user 102 becomes `c102`. A creator who
      // no longer exists leaves this without an object.
      created_by: () =>
        creator && { id: creator.id, avatar_url: avatarOf(creator), rocketchat_user_id: `c${creator.id}` },
    }),
  }
}

/** The first that holds. */
export function proposalStatus(db: Database, proposal: Bookings.Proposal) {
  // The order settles proposals with more than one date: one that was accepted and later withdrawn
  // is still 'hired'.
  if (proposal.accepted_at) return 'hired'
  if (proposal.rejected_at) return 'rejected'
  if (proposal.withdrawn_at) return 'withdrawn'
  // Not stored on the proposal but read from the interviews, so it changes as soon as a request or
  // an interview is added.
  return interviewsOf(db, proposal).isRunning ? 'interviewing' : 'pending'
}

function interviewsOf(db: Database, { booking_id, talent_id }: Bookings.Proposal) {
  // Interviews are tied to a proposal by booking and talent together; neither id alone would do,
  // as a talent can have proposals for several bookings.
  const isHere = (each: { booking_id: number; talent_id: number }) =>
    each.booking_id === booking_id && each.talent_id === talent_id
  const request = db.interviewRequests.first(isHere)
  const interview = db.interviews.first(isHere)
  return { request, interview, isRunning: Boolean(request ?? interview) }
}

/** How many slots the talent has worked already. */
export const completedSlots = (db: Database, talentId: number) =>
  db.bookings
    .where(({ status_id }) => status_id === 4)
    .flatMap(({ timeslots }) => timeslots.filter(({ talent_id }) => talent_id === talentId)).length

/** A draft offers what is open, a sent proposal what the talent chose. */
export const offeredSlots = (booking: Booking, { is_draft, timeslot_ids }: Bookings.Proposal) =>
  booking.timeslots.filter((slot) => (is_draft ? !slot.talent_id : timeslot_ids.includes(slot.id)))

/**
 * Adds the view of one proposal to a slot. The dates of withdrawal and rejection are those of the
 * proposal, so they are the same on each of its slots, while `assigned_to_this_proposal` depends
 * on the slot and is true just when its talent is the one who made the proposal.
 */
function proposalSlot(db: Database, booking: Booking, proposal: Bookings.Proposal, slot: Bookings.Timeslot) {
  return {
    ...timeslot(db, booking, slot),
    assigned_to_this_proposal: slot.talent_id === proposal.talent_id,
    withdrawn_at: proposal.withdrawn_at,
    rejected_by_customer_at: proposal.rejected_at,
    reject_reason_text: proposal.reject_reason_text,
    talent_name: db.users.find(slot.talent_id)?.name ?? '',
    start_date_date_formatted: dayOf(slot.start_date),
    start_date_time_formatted: timeOf(slot.start_date),
    end_date_time_formatted: timeOf(slot.end_date),
    ...onlyNamed(conflictsOf(db, booking, proposal, slot), 'conflicts'),
  }
}

function conflictsOf(db: Database, booking: Booking, { talent_id }: Bookings.Proposal, slot: Bookings.Timeslot) {
  // A function, so the search doesn't run until one of the fields below is asked for. Each field
  // runs it again, which matters when more fields are added.
  const conflicts = () => conflictsDuring(db, [slot], [booking.id])(talent_id)
  return {
    // One entry in one of the lists of causes is enough.
    has_conflict: () => Object.values(conflicts()).some((causes) => causes.length > 0),
    conflicting_timeslots: () => conflicts().timeslots,
    conflicting_unavailable_times: () => conflicts().unavailableTimes,
    // `days` is taken out, so the request goes out without it.
    conflicting_holiday_requests: () => conflicts().holidayRequests.map(({ days: _, ...request }) => request),
  }
}

/**
 * Ratings of 4 and 5 give 4.5. Without ratings the result is 0, where the division would give NaN.
 */
export const averageRating = ({ ratings }: Bookings.Proposal) =>
  ratings.length ? ratings.reduce((sum, { rating }) => sum + rating, 0) / ratings.length : 0

export function proposal(db: Database, record: Bookings.Proposal) {
  // These three are kept out of the plain fields because they return in another form below: the
  // slots as `booking_timeslots`, the answers inside their screening questions, and the ratings
  // with their authors.
  const { timeslot_ids: _, screening_question_answers, ratings, ...plain } = record
  // The result is used without a check, so the booking of a proposal has to exist for as long as
  // the proposal does.
  const parent = db.bookings.get(record.booking_id)
  const { request, interview } = interviewsOf(db, record)
  // The count and the list of slots both come from this one choice and so can't differ.
  const slots = offeredSlots(parent, record)
  return {
    ...plain,
    budget_enabled: parent.budget_from !== null || parent.budget_to !== null,
    is_suggested: false,
    submitted_to_supplier: false,
    forwarded_to_talent: false,
    submitted_at_date_formatted: record.submitted_at ? dayOf(record.submitted_at) : '',
    submitted_at_time_formatted: record.submitted_at ? timeOf(record.submitted_at) : '',
    offered_booking_timeslots_count: slots.length,
    total_timeslots_completed: completedSlots(db, record.talent_id),
    average_rating: averageRating(record),
    proposal_status: { key: proposalStatus(db, record) },
    ...related({
      talent: () => personOf(db, record.talent_id),
      department: () => departmentOf(db, record.department_id),
      files: () => filesOf(db, 'booking_proposals', record.id),
      // The questions of the booking lead, so one without an answer is listed too. It gets an
      // empty list if it is a checkbox and an empty string otherwise, which spares the reader a
      // case for missing answers.
      screening_questions: () =>
        parent.screening_questions.map((question) => ({
          ...question,
          answers:
            screening_question_answers.find(({ screening_question_id }) => screening_question_id === question.id)
              ?.answers ?? (question.type === 'checkbox' ? [] : ''),
        })),
      // These are the answers given in the booking, not by the talent, and so are alike for all
      // proposals to it.
      service_questions: () => chosenAnswers(db, parent),
      booking_timeslots: () => slots.map((slot) => proposalSlot(db, parent, record, slot)),
      ratings: () =>
        ratings.map((rating) => ({
          ...rating,
          ...related({ created_by: () => personOf(db, rating.created_by_id) }),
        })),
      interview_request: () => (request ? plainInterviewRequest(request) : null),
      interview: () => interview ?? null,
      // Of the rooms of the booking, those whose member is the talent or the department of this
      // proposal; rooms with other candidates stay out.
      chat_rooms: () =>
        roomsOf(db, parent.id)
          .filter(({ member_id }) => member_id === record.talent_id || member_id === record.department_id)
          .map((room) => chatRoom(db, room)),
    }),
  }
}

/**
 * The date of acceptance is also given as a plain yes or no. Each schedule is told the id of its
 * request, which it doesn't get from the stored list by itself.
 */
const plainInterviewRequest = ({ schedules, ...request }: Bookings.InterviewRequest) => ({
  ...request,
  accepted_by_talent: Boolean(request.accepted_by_talent_at),
  ...related({
    schedules: () => schedules.map((schedule) => ({ ...schedule, booking_interview_request_id: request.id })),
  }),
})

/**
 * Takes just the four ids that requests and interviews have in common, so both can use it.
 */
function interviewParties(
  db: Database,
  record: Pick<Bookings.Interview, 'booking_id' | 'created_by_id' | 'talent_id' | 'external_department_id'>,
) {
  const parent = db.bookings.get(record.booking_id)
  // The department is that of the booking, not of the record. It is given twice, inside
  // `booking_sector` and on its own.
  const department = () => departmentOf(db, parent.department_id)
  return related({
    booking: () => ({
      ...shift(db, parent),
      booking_sector: { customer: personOf(db, parent.customer_id), department: department() },
    }),
    created_by: () => personOf(db, record.created_by_id),
    talent: () => personOf(db, record.talent_id),
    department,
    external_department: () => departmentOf(db, record.external_department_id),
  })
}

export const interviewRequest = (db: Database, record: Bookings.InterviewRequest) => ({
  ...plainInterviewRequest(record),
  ...interviewParties(db, record),
})

export const interview = (db: Database, record: Bookings.Interview) => ({ ...record, ...interviewParties(db, record) })

/**
 * The five fields are taken out of the record and handed back through `related`, as the files are,
 * so they don't also stand among the plain fields.
 */
export function bookingPrefill(db: Database, record: Bookings.BookingPrefill) {
  const { answers, confirmation_fill, address, notification_types, ...plain } = record
  return {
    ...plain,
    ...related({
      answers: () => answers,
      confirmation_fill: () => confirmation_fill,
      address: () => address,
      notification_types: () => notification_types,
      files: () => filesOf(db, 'booking_prefills', record.id),
    }),
  }
}

/**
 * The record goes out as it is stored, so a field added to it shows up in answers at once. The
 * unused first parameter keeps the same form as the other functions here that take a database and
 * a record.
 */
export const customResourcePool = (_: Database, record: Bookings.CustomResourcePool) => record
