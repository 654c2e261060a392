// Interviews with applicants: the customer suggests times, the talent chooses.
import { refusals, refuse } from '../frame/answers'
import { anything, changes, listOf, need, number, oneOf, record, stamp, text, whole } from '../frame/body'
import type { Call } from '../frame/call'
import type { Database } from '../frame/database'
import { endpoints } from '../frame/endpoints'
import { list, same, touching, type FilterRule } from '../frame/lists'
import { interview as presentInterview, interviewRequest as presentRequest } from '../present/bookings'
import { BOOKING, type Booking, type Interview, type InterviewRequest, type InterviewSlot } from '../records/bookings'
import { requireEditor } from '../rules/booking-access'
import { isHiring } from '../rules/requests'

type Either = Interview | InterviewRequest

/** The department through which the talent applied. */
const senderOf = (db: Database, { external_department_id, booking_id }: Either) =>
  external_department_id ?? db.bookings.get(booking_id).department_id

const throughDepartment: FilterRule<Either> = (record, ids, { db }) => ids.includes(String(senderOf(db, record)))

/** Talents read their own, suppliers those of their talents, customers all. */
function readable(call: Call, record: Either) {
  const { department_id, middleman_department_id } = call.db.bookings.get(record.booking_id)
  return call.lists(record.talent_id, department_id, middleman_department_id, record.external_department_id)
}

const ofBooking = (call: Call) => (record: Either) =>
  record.booking_id === Number(call.params.id) && readable(call, record)
const FILTERS = { external_department_id: throughDepartment }

const readRequests = (call: Call) =>
  list(call, 'booking_interview_requests', call.db.interviewRequests.where(ofBooking(call)), {
    filters: FILTERS,
    present: (each) => presentRequest(call.db, each),
  })

const readInterviews = (call: Call) =>
  list(call, 'booking_interviews', call.db.interviews.where(ofBooking(call)), {
    filters: FILTERS,
    present: (each) => presentInterview(call.db, each),
  })

const SLOT = {
  start_date: stamp,
  end_date: stamp,
  appearance: oneOf('In person', 'Phone', 'Video'),
  appearance_option: text,
}
// Times that are not stored yet bring a number, or a text, of their own.
const SCHEDULES = { schedules: listOf(record({ ...SLOT, id: anything })) }

function checked<Slot extends Pick<InterviewSlot, 'start_date' | 'end_date'>>(slot: Slot) {
  need(slot, 'start_date', 'end_date')
  if (slot.end_date < slot.start_date) throw refuse('end_date', 'The end lies before the start.')
  return slot
}

/** The whole set: known times stay what they are, others are new. */
function schedulesFrom({ db, body }: Call, known: InterviewRequest['schedules'] = []): InterviewRequest['schedules'] {
  const sent = whole(body, SCHEDULES).schedules
  if (!sent.length) throw refuse('schedules', 'Suggest at least one time.')
  return sent.map(({ id, ...slot }) => {
    const before = known.find((each) => each.id === Number(id))
    const fresh = () => db.part({ accepted_by_talent: false, accepted_by_supplier: false })
    return { ...(before ?? fresh()), ...checked(slot) }
  })
}

function bookingToEdit(call: Call<'bookings/:id'>): Booking {
  const booking = call.db.bookings.get(call.params.id)
  requireEditor(call, booking)
  return booking
}

/** A request that nobody has answered yet. */
function openRequest({ db, params }: Call<'bookings/:id/interview-requests/:request'>) {
  const request = db.interviewRequests.get(params.request)
  if (request.booking_id !== params.id) throw refusals.notFound()
  if (request.accepted_by_talent_at) throw refuse('request', 'This has already been settled.')
  return request
}

function scheduleOf(call: Call<'bookings/:id/interview-requests/:request/schedules/:schedule'>) {
  bookingToEdit(call)
  const request = openRequest(call)
  const schedule = request.schedules.find(({ id }) => id === call.params.schedule)
  if (!schedule) throw refusals.notFound()
  return { request, schedule }
}

function interviewToEdit(call: Call<'bookings/:id/interviews/:interview'>) {
  const booking = bookingToEdit(call)
  const interview = call.db.interviews.get(call.params.interview)
  if (interview.booking_id !== booking.id) throw refusals.notFound()
  return interview
}

const isWith =
  ({ booking_id, talent_id }: Pick<Either, 'booking_id' | 'talent_id'>) =>
  (record: Pick<Either, 'booking_id' | 'talent_id'>) =>
    record.booking_id === booking_id && record.talent_id === talent_id

const within = (end: 'start_date' | 'end_date'): FilterRule<InterviewRequest> => {
  const touches = touching<InterviewSlot>((slot) => slot[end])
  return ({ schedules }, span, call) => schedules.some((slot) => touches(slot, span, call))
}

type Chosen = InterviewRequest['schedules'][number]

const earliestOf = (schedules: Chosen[]) =>
  [...schedules].sort((one, other) => (one.start_date < other.start_date ? -1 : 1))[0]

/** One yes is enough: the earliest time chosen becomes the interview. */
function accept(call: Call<'bookings/:id/interview-requests/:request'>) {
  const { db, now } = call
  const request = openRequest(call)
  if (!isHiring(db.bookings.get(request.booking_id))) throw refuse('request', 'This booking takes no more proposals.')
  const { schedule_ids } = whole(call.body, { schedule_ids: listOf(number) })
  const chosen = request.schedules.filter(({ id }) => schedule_ids.includes(id))
  const earliest = earliestOf(chosen)
  if (!earliest) throw refuse('schedule_ids', 'Choose at least one time.')
  chosen.forEach((schedule) => (schedule.accepted_by_talent = true))
  request.accepted_by_talent_at = now
  const { start_date, end_date, appearance, appearance_option } = earliest
  const { booking_id, created_by_id, talent_id, external_department_id } = request
  db.interviews.add({
    start_date,
    end_date,
    appearance,
    appearance_option,
    booking_id,
    created_by_id,
    talent_id,
    external_department_id,
    status: BOOKING.accepted,
  })
}

/** What was agreed moves in the request too. Other times that the talent chose as well no longer count. */
function moveChosen(schedules: Chosen[], { start_date, end_date, appearance, appearance_option }: Interview) {
  const agreed = earliestOf(schedules.filter(({ accepted_by_talent }) => accepted_by_talent))
  for (const schedule of schedules) schedule.accepted_by_talent = schedule === agreed
  if (agreed) Object.assign(agreed, { start_date, end_date, appearance, appearance_option })
}

export const interviews = endpoints({
  // Each side asks under a path of its own.
  'GET bookings/:id/interview-requests': readRequests,
  'GET bookings/:id/talent-interview-requests': readRequests,
  'GET bookings/:id/supplier-interview-requests': readRequests,
  'GET bookings/:id/interviews': readInterviews,
  'GET bookings/:id/talent-interviews': readInterviews,
  'GET bookings/:id/supplier-interviews': readInterviews,

  'GET department/:id/interview-requests': (call) => {
    const { db, params, isTalent } = call
    const isHere = (request: InterviewRequest) =>
      [request.external_department_id, db.bookings.get(request.booking_id).department_id].includes(params.id)
    const found = db.interviewRequests.where((request) => isHere(request) && readable(call, request))
    return list(call, 'booking_interview_requests', found, {
      filters: {
        between_start_dates: within('start_date'),
        between_end_dates: within('end_date'),
        ...(isTalent ? {} : same('talent_id')),
      },
      present: (request) => presentRequest(db, request),
    })
  },

  'POST bookings/:id/interview-requests': (call) => {
    const { db, caller, body } = call
    const booking = bookingToEdit(call)
    if (!isHiring(booking)) throw refuse('request', 'This booking takes no more proposals.')
    const parties = { booking_id: booking.id, talent_id: whole(body, { talent_id: number }).talent_id }
    const proposal = db.proposals.first((each) => isWith(parties)(each) && !each.is_draft)
    if (!proposal) throw refuse('talent_id', 'This talent has sent no proposal.')
    if (db.interviewRequests.first(isWith(parties)) ?? db.interviews.first(isWith(parties))) {
      throw refuse('talent_id', 'This talent is already invited.')
    }
    db.interviewRequests.add({
      ...parties,
      created_by_id: caller.id,
      external_department_id: proposal.department_id,
      accepted_by_talent_at: null,
      accepted_by_supplier_at: null,
      schedules: schedulesFrom(call),
    })
  },

  'PUT bookings/:id/interview-requests/:request': (call) => {
    bookingToEdit(call)
    const request = openRequest(call)
    request.schedules = schedulesFrom(call, request.schedules)
  },

  'PUT bookings/:id/interview-requests/:request/schedules/:schedule': (call) => {
    const { schedule } = scheduleOf(call)
    Object.assign(schedule, checked({ ...schedule, ...changes(call.body, SLOT) }))
  },

  /** With its last time the request goes too. */
  'DELETE bookings/:id/interview-requests/:request/schedules/:schedule': (call) => {
    const { request, schedule } = scheduleOf(call)
    request.schedules = request.schedules.filter((each) => each !== schedule)
    if (!request.schedules.length) call.db.interviewRequests.remove(request.id)
  },

  'POST bookings/:id/talent-interview-requests/:request/accept': (call) => {
    call.requireSelf(openRequest(call).talent_id)
    accept(call)
  },
  // A supplier answers for its talents, and so can whoever manages the booking.
  'POST bookings/:id/supplier-interview-requests/:request/accept': (call) => {
    call.requireManager(openRequest(call).external_department_id)
    accept(call)
  },
  'POST bookings/:id/interview-requests/:request/accept': (call) => {
    bookingToEdit(call)
    accept(call)
  },

  'PUT bookings/:id/interviews/:interview': (call) => {
    const interview = interviewToEdit(call)
    Object.assign(interview, checked({ ...interview, ...changes(call.body, SLOT) }))
    const schedules = call.db.interviewRequests.first(isWith(interview))?.schedules ?? []
    moveChosen(schedules, interview)
  },

  /** Called off, with the request that led to it: the talent can be invited anew. */
  'DELETE bookings/:id/interviews/:interview': (call) => {
    const { db } = call
    const interview = interviewToEdit(call)
    db.interviews.remove(interview.id)
    db.interviewRequests.where(isWith(interview)).forEach(({ id }) => db.interviewRequests.remove(id))
  },
})
