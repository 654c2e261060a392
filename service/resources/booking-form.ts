// Making bookings and changing them.
import { isDeepStrictEqual } from 'node:util'
import { refuse } from '../frame/answers'
import { changes, day, flag, listOf, need, number, oneOf, optional, record, stamp, text, whole } from '../frame/body'
import type { Call } from '../frame/call'
import type { Database } from '../frame/database'
import { endpoints } from '../frame/endpoints'
import { belongsTo } from '../frame/rights'
import type { Span } from '../frame/time'
import { booking as present } from '../present/bookings'
import { filesOf } from '../present/people'
import { BOOKING, type Booking, type Timeslot } from '../records/bookings'
import type { User } from '../records/people'
import { obstaclesDuring } from '../rules/availability'
import { planBatches } from '../rules/batches'
import { homeOf, requireEditor } from '../rules/booking-access'
import { tellAssigned, tellBookedOnBehalf } from '../rules/booking-news'
import { giveBookings, REASONS, refuseReply } from '../rules/giving'
import { newBooking } from '../rules/new-booking'
import { isInPool } from '../rules/pool'
import { sendDueBatches } from '../rules/requests'
import { scheduleOf, slotsFor } from '../rules/slots'
import { timetable } from '../rules/timetable'
import { batchesFrom, fieldsFrom, shiftsFrom } from './booking-body'
import { attachFiles, FILES, storedKey } from './files'
import { mayBookFor } from './organisation'

/**
 * Turns the form's body into bookings and sends them on. `create` and `readChange` read the
 * fields, let `timesFrom` sort the spans into one list for each booking, and check them before
 * anything is stored. One list belongs to the main booking, and `addShifts` copies that booking
 * for the others. `readChange` hands back `apply` instead of writing, so that the routes can still
 * run `requireFree` and `talentFrom` on the new times. `sendOut` then gives the bookings to a
 * chosen talent or plans their batches, while shifts added to an assigned booking go straight to
 * its holder.
 */
type Kind = Span & Pick<Booking, 'is_urgent' | 'accepts_proposals'>
type ListName = Parameters<typeof shiftsFrom>[1]

/** The times of every booking that the form makes: one with all of them on the marketplace, or if it had several; else one for each. */
function timesFrom(body: unknown, { is_urgent, accepts_proposals, ...span }: Kind, list: ListName, known?: Booking) {
  // An urgent booking takes no shifts from the form, so it gets the one span from start to end
  // unless its known slots are kept.
  const shifts = is_urgent ? undefined : shiftsFrom(body, accepts_proposals ? 'timeslots' : list)
  // Without this test, a change that leaves the times alone and sends no shifts would melt several
  // timeslots into one long one.
  const isUnmoved = !shifts && known?.start_date === span.start_date && known.end_date === span.end_date
  // The name hides the imported `whole` within this function.
  const whole = isUnmoved ? known.timeslots : [{ start_date: span.start_date, end_date: span.end_date }]
  // An empty list of shifts counts as none sent.
  const spans = shifts?.length ? shifts : whole
  // The outer span is checked along with each shift, and an end equal to its start is refused. The
  // stamps are compared as text, so they must be in a form that sorts by time.
  if ([span, ...spans].some(({ start_date, end_date }) => end_date <= start_date)) {
    throw refuse('end_date', 'The end must lie after the start.')
  }
  const isShared = Boolean(known && known.timeslots.length > 1)
  // Three shifts a, b and c give `[[a, b, c]]` when they share a booking, else `[[a], [b], [c]]`.
  // A known booking with a single slot does not count as shared.
  return accepts_proposals || isShared ? [spans] : spans.map((each) => [each])
}

/** A booking is for people of its department, or for whoever makes it. */
function requireCustomer({ db, caller }: Call, customerId: number, departmentId: number) {
  if (customerId !== caller.id && !belongsTo(db.users.get(customerId), departmentId)) {
    throw refuse('customer_id', 'This person does not belong to the department.')
  }
}

/** The files named, all of them uploaded; undefined when the form says nothing of files. */
function filesFrom({ db, body }: Call) {
  // An empty list differs from a missing one: on a change, only `undefined` makes `readChange`
  // fall back on the files the booking already has.
  const { booking_files } = changes(body, { booking_files: FILES })
  booking_files?.forEach(({ key }) => storedKey(db, key))
  return booking_files
}

/** The talent to whom the form gives the booking at once, if it does. */
function talentFrom({ db, body }: Call, homeId: number, spans: Span[], except: number[] = []) {
  const { force_assign, assigned_talent_id } = whole(body, { force_assign: flag, assigned_talent_id: number })
  // Without the flag, a talent named in the form is ignored and not even looked up.
  if (!force_assign) return null
  if (!assigned_talent_id) throw refuse('assigned_talent_id', 'Choose a talent.')
  const talent = db.users.get(assigned_talent_id)
  // `except` names bookings that do not count as obstacles, so that a booking being changed does
  // not stand in its own way.
  const obstacles = obstaclesDuring(db, spans, except)(talent).map(({ text }) => text)
  // For somebody outside the pool this is the only reason given; their obstacles are not passed
  // on.
  const reasons = isInPool(talent, homeId) ? obstacles : [REASONS.stranger]
  if (reasons.length) throw refuseReply(...reasons)
  return talent
}

/** Further shifts of the same group; everything else is as in the first. */
function addShifts(db: Database, first: Booking, times: Span[][]) {
  // This must come before the copying below, so that each copy carries the group's id. A booking
  // that already has a group keeps it, and no group is made when there is nothing to add.
  if (times.length) first.booking_group_id ??= db.bookingGroups.add({}).id
  return times.map((spans) => {
    // The id and creation time are left out because the copy is a record of its own, and the deep
    // clone keeps nested lists from being shared with the first booking.
    const { id: _id, created_at: _created, ...same } = structuredClone(first)
    // What follows the spread wins: even when the first booking is assigned, its copy starts out
    // pending, without supplier, assignments, batches or feedback.
    return db.bookings.add({
      ...same,
      ...scheduleOf(slotsFor(db, [], spans), first.booking_breaks),
      status_id: BOOKING.pending,
      external_department_id: null,
      assignments: [],
      internal_batches: [],
      external_batches: [],
      feedbacks: [],
    })
  })
}

/** The bookings go to the talent at once, or out to their pools. */
function sendOut({ db, caller }: Call, bookings: Booking[], talent: User | null) {
  const [first] = bookings
  // An empty list is normal here: it comes from a change that added no shifts and needs no new
  // requests.
  if (!first) return
  if (!talent) {
    // All bookings are planned first, and a single call then sends whatever is due.
    bookings.forEach((booking) => planBatches(db, booking, caller))
    return sendDueBatches(db)
  }
  // The first booking can speak for the rest, because `addShifts` copies the middleman's
  // department along with the other fields.
  const supplierId = first.middleman_department_id
  // Given directly, the bookings need no batches, so those settings are emptied.
  bookings.forEach((booking) => Object.assign(booking, { force_assign: true, batches_settings: {} }))
  giveBookings(db, bookings, talent.id, { byId: caller.id, supplierId })
  const actor = { by: caller, byDepartmentId: homeOf(first) }
  const giver = supplierId ? 'supplier' : 'customer'
  // The news is told once for the whole lot, with the number of bookings in `count`.
  tellAssigned(db, first, actor, { giver, talent, supplierId, count: bookings.length })
}

function create(call: Call, middlemanId: number | null = null) {
  const { db, caller, body } = call
  const fields = fieldsFrom(db, body)
  need(fields, 'service_id', 'department_id', 'start_date', 'end_date')
  // `need` has already asked for the first four, so their defaults mainly settle the types. The
  // one for `customer_id` matters: without a customer the booking is for the caller.
  const { service_id = 0, department_id = 0, start_date = '', end_date = '', customer_id = caller.id } = fields
  const { is_urgent = false, accepts_proposals = false } = fields
  db.services.get(service_id)
  requireCustomer(call, customer_id, department_id)
  const times = timesFrom(body, { is_urgent, accepts_proposals, start_date, end_date }, 'bookings')
  const files = filesFrom(call) ?? []
  // A talent given the booking at once must be in the middleman's pool if there is one, else in
  // the department's, and must be free for the shifts of all the bookings together.
  const talent = talentFrom(call, middlemanId ?? department_id, times.flat())
  const batches_settings = batchesFrom(db, body) ?? {}

  // The first list of spans goes to the main booking and the rest to `addShifts`.
  const [own = [], ...more] = times
  // The order of the spreads counts: the schedule worked out from the slots replaces the times in
  // `fields`, and the values named below replace both.
  const first = db.bookings.add(
    newBooking(db, {
      ...fields,
      ...scheduleOf(slotsFor(db, [], own), fields.booking_breaks),
      service_id,
      department_id,
      customer_id,
      batches_settings,
      created_by_id: caller.id,
      middleman_department_id: middlemanId,
      is_created_by_middleman: middlemanId !== null,
    }),
  )
  const bookings = [first, ...addShifts(db, first, more)]
  // Files hang on a booking's id, so they can be attached only once the bookings are stored.
  bookings.forEach(({ id }) => attachFiles(db, 'bookings', id, files))
  sendOut(call, bookings, talent)
  return first
}

/** Reads a change and checks it; `apply` makes it, and answers the bookings that came with it. */
function readChange(call: Call, booking: Booking, list: ListName, mayMoveTaken = false) {
  const { db, body } = call
  const fields = fieldsFrom(db, body)
  // A merged view for the checks; the booking itself stays untouched until `apply` runs.
  const next = { ...booking, ...fields }
  // Moving a booking takes rights in the new department as well as in the old one.
  if (next.department_id !== booking.department_id) call.requireManager(next.department_id)
  if (next.customer_id !== booking.customer_id) requireCustomer(call, next.customer_id, next.department_id)
  db.services.get(next.service_id)
  const times = timesFrom(body, next, list, booking)
  // The booking keeps the list that contains its present start, and failing that the first. If it
  // starts on Tuesday at 9:00 and the form sends Monday, Tuesday and Wednesday at 9:00, Tuesday
  // stays here and the other two become bookings of their own.
  const own = times.find((spans) => spans.some(({ start_date }) => start_date === booking.start_date)) ?? times[0] ?? []
  const more = times.filter((spans) => spans !== own)
  const timeslots = slotsFor(db, booking.timeslots, own, mayMoveTaken)
  const sentFiles = filesFrom(call)

  const apply = () => {
    Object.assign(booking, fields, scheduleOf(timeslots, fields.booking_breaks), { updated_at: db.now })
    const added = addShifts(db, booking, more)
    // When the form says nothing of files, the added bookings receive those the booking already
    // has.
    const files = sentFiles ?? filesOf(db, 'bookings', booking.id)
    ;[booking, ...added].forEach(({ id }) => attachFiles(db, 'bookings', id, files))
    return added
  }
  return { timeslots, more: more.flat(), next, apply }
}

/** Refuses new times at which a talent of the booking is not free. */
function requireFree(db: Database, booking: Booking, timeslots: Timeslot[], more: Span[]) {
  // Slots equal to a known one in every field are skipped, so an old clash does not block a change
  // that leaves them alone.
  const moved = timeslots.filter((slot) => !booking.timeslots.some((known) => isDeepStrictEqual(known, slot)))
  for (const { talent_id } of booking.assignments) {
    const talent = db.users.get(talent_id)
    // Each talent is checked against their own moved slots only, but against all the added shifts.
    const spans = [...moved.filter((slot) => slot.talent_id === talent_id), ...more]
    // The booking itself is left out of the search, since its old times are about to be replaced.
    // Only the first obstacle found is reported.
    const [obstacle] = obstaclesDuring(db, spans, [booking.id])(talent)
    if (obstacle) {
      throw refuse('request', obstacle.text, { data: { talent_name: talent.name, reason: obstacle.key } })
    }
  }
}

const SCHEDULE = {
  start_date: stamp,
  end_date: stamp,
  is_single_timeslot: flag,
  is_repeat_timeslot: flag,
  repeat_options: record({
    repeat_frequency: oneOf('daily', 'weekly', 'monthly'),
    repeat_interval: number,
    days_pattern: listOf(text),
    repeat_until: optional(day),
  }),
}

export const bookingForm = endpoints({
  'POST bookings': (call) => {
    call.requireManager(whole(call.body, { department_id: number }).department_id)
    return { booking: present(call.db, create(call)) }
  },

  'POST bookings/as-middleman': (call) => {
    const { db, caller, activeDepartmentId } = call
    const sent = whole(call.body, { department_id: number, external_department_id: number })
    const supplier = db.departments.get(sent.external_department_id || activeDepartmentId)
    call.requireManager(supplier.id)
    // The caller must manage the supplier, and the supplier must be allowed to book for the
    // customer's department.
    call.require(supplier.is_supplier && mayBookFor(call, supplier.id, db.departments.get(sent.department_id)))
    // Handing over the supplier's id makes `create` record it as middleman and look for a forced
    // talent in its pool.
    const booking = create(call, supplier.id)
    tellBookedOnBehalf(db, booking, { by: caller, byDepartmentId: supplier.id })
    return { booking: present(db, booking) }
  },

  'POST bookings/calculate-timeslots': ({ body }) => {
    const { is_single_timeslot, is_repeat_timeslot, repeat_options, ...span } = whole(body, SCHEDULE)
    need(span, 'start_date', 'end_date')
    if (span.end_date <= span.start_date) throw refuse('end_date', 'The end must lie after the start.')
    // The interval is raised to at least 1: 0 becomes 1, while 3 stays 3.
    const repetition = { ...repeat_options, repeat_interval: Math.max(1, repeat_options.repeat_interval) }
    return { booking_timeslots: timetable(span, is_single_timeslot, is_repeat_timeslot ? repetition : null) }
  },

  'PUT bookings/:id': (call) => {
    const { db, body } = call
    const booking = db.bookings.get(call.params.id)
    requireEditor(call, booking)
    if (booking.status_id !== BOOKING.pending) throw refuse('request', 'Only a pending booking can be changed.')
    const { timeslots, more, next, apply } = readChange(call, booking, 'bookings')
    // This looks after talents already assigned to the booking; `talentFrom` below looks at the
    // one the form wants to give it to.
    requireFree(db, booking, timeslots, more)
    const talent = talentFrom(call, homeOf(next), [...timeslots, ...more], [booking.id])
    const batches_settings = batchesFrom(db, body) ?? booking.batches_settings
    // Both comparisons need the old values, so they must run before the settings are overwritten
    // and before `apply` writes the new service.
    const isAskedAnew =
      !isDeepStrictEqual(batches_settings, booking.batches_settings) || next.service_id !== booking.service_id
    // Set before `apply`, because the added shifts are cloned from the booking and take these
    // settings with them.
    booking.batches_settings = batches_settings
    const added = apply()
    // If only the times changed, the booking itself is not sent out again, just the shifts that
    // were added.
    sendOut(call, talent || isAskedAnew ? [booking, ...added] : added, talent)
    return { booking: present(db, booking) }
  },

  'PUT bookings/:id/assigned': (call) => {
    const { db, caller } = call
    const booking = db.bookings.get(call.params.id)
    requireEditor(call, booking)
    if (booking.status_id !== BOOKING.assigned) throw refuse('request', 'This booking is not assigned.')
    // This is the one route that lets taken slots move, so `requireFree` has to confirm that the
    // talents can make the new times.
    const { timeslots, more, apply } = readChange(call, booking, 'timeslots', true)
    requireFree(db, booking, timeslots, more)
    const added = apply()
    const [holder] = booking.assignments
    const how = { byId: caller.id, supplierId: booking.external_department_id }
    // `addShifts` leaves the added bookings pending, so they are given to the first assigned
    // talent here, through the same supplier as before.
    if (holder) giveBookings(db, added, holder.talent_id, how)
    return { booking: present(db, booking) }
  },
})
