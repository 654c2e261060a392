// The talents of a department's pool: who they are, and who of them works today.
import { refusals, refuse } from '../frame/answers'
import { changes, day, listOf, need, number, oneOf, record, text, whole, type Field } from '../frame/body'
import type { Call } from '../frame/call'
import type { Database } from '../frame/database'
import { endpoints } from '../frame/endpoints'
import { list, type FilterRule } from '../frame/lists'
import { belongsTo, usersOf } from '../frame/rights'
import { hashPassword } from '../frame/secrets'
import { at, dayOf, timeOf, type Span, type Stamp } from '../frame/time'
import { colleague } from '../present/changes'
import { avatarOf, supplier, talent as present } from '../present/people'
import { leaveTypeOf } from '../present/time'
import { BOOKING } from '../records/bookings'
import { ROLES, type User } from '../records/people'
import type { HolidayRequest, LeaveDay, TimeSheet } from '../records/time'
import { sendableFor } from '../rules/availability'
import { departmentsOf } from '../rules/booking-access'
import { approvedDays, leaveEnd, leaveStart } from '../rules/leave'
import { isInPool, offersService, poolOf } from '../rules/pool'
import { settingFilters } from '../rules/settings'
import { shiftOf } from '../rules/time-sheets'
import { ADDRESSES, addressesFrom, ANSWERS, newUser, requireFree, requirePasswords } from './account'
import { storedKey } from './files'
import { mayBookFor } from './organisation'

/**
 * Answers requests about people: the pool of a department, who works there today, and the accounts
 * themselves. Whoever may not see a pool or the customers of a department gets empty lists,
 * whereas writing without the right is refused. Bodies of accounts pass through one check that
 * returns only what is to be stored; creating completes it to a new user, changing merges it into
 * the stored one. The view of today gathers time sheets, shifts and leave, and runs all three
 * through the same search by name.
 */
const ofService: FilterRule<User> = (talent, ids) => ids.some((id) => offersService(talent, Number(id)))
/**
 * The asked ids are compared as text, so the talent's id is turned into text first. Several ids
 * find whoever has one of them.
 */
const withId: FilterRule<User> = ({ id }, ids) => ids.includes(String(id))

const ACCOUNT = {
  name: text,
  email: text,
  username: text,
  dob: day,
  gender: oneOf('male', 'female', 'other'),
  avatar_file: record({ key: text, name: text }),
}
const PASSWORD = { password: text, password_confirmation: text }
/** A record in place of the list leaves the answers as they are. */
const answers: Field<number[] | null> = {
  // Flattens the answers to all questions into one list: [1, 2] and [5] become [1, 2, 5]. Null is
  // kept apart from an empty list, since accountFrom falls back to the known answers only for
  // null.
  parse: (sent, name) =>
    Array.isArray(sent) ? ANSWERS.parse(sent, name).flatMap(({ answer_ids }) => answer_ids) : null,
  empty: null,
}
const PLACES = {
  departments: listOf(number),
  services: listOf(record({ id: number, questions: answers })),
  addresses: ADDRESSES,
}

/** The fields of an account, checked; `known`: whose they are already. */
function accountFrom({ db, body }: Call, known?: User) {
  // Fields that were not sent are absent here, which lets a change leave them alone. The avatar is
  // split off because its key has to go through storedKey.
  const { avatar_file, ...plain } = changes(body, ACCOUNT)
  const { services, addresses } = changes(body, PLACES)
  const { password, password_confirmation } = whole(body, PASSWORD)
  // Checks the result of the merge, not the body alone: a change that sends only the gender passes
  // with the stored name, but an empty name covers the stored one and is caught.
  need({ ...known, ...plain }, 'name', 'email')
  // The id of the known user goes along so that sending their own email or username again does not
  // count as taken.
  requireFree(db, 'email', plain.email ?? '', known?.id)
  requireFree(db, 'username', plain.username ?? '', known?.id)
  // A new account always has its password checked. For a known one an empty password means no
  // change, and it is left out of the result below.
  if (password || !known) requirePasswords(password, password_confirmation)
  // A service the talent did not offer before starts without answers.
  const answersTo = (serviceId: number) =>
    known?.services.find(({ service_id }) => service_id === serviceId)?.answer_ids ?? []
  // Each conditional part leaves its key out when nothing was sent; a key with undefined would
  // wipe the stored value in Object.assign. Services that are sent replace the whole list, so one
  // that is missing from it is dropped.
  return {
    ...plain,
    ...(avatar_file?.key && { avatar_file: { ...avatar_file, key: storedKey(db, avatar_file.key) } }),
    ...(services && {
      services: services.map(({ id, questions }) => ({ service_id: id, answer_ids: questions ?? answersTo(id) })),
    }),
    ...(addresses && { addresses: addressesFrom(db, addresses) }),
    ...(password && { password: hashPassword(password) }),
  }
}

/** May the caller see who orders for this department? Also suppliers that may book for it. */
function readsCustomers(call: Call, departmentId: number) {
  const customer = call.db.departments.get(departmentId)
  return call.reads(departmentId) || call.caller.department_ids.some((id) => mayBookFor(call, id, customer))
}

/** Talents find their colleagues in it. */
const seesPool = (call: Call, departmentId: number) =>
  call.isTalent ? call.caller.talent_department_ids.includes(departmentId) : call.reads(departmentId)

/**
 * Typed as plain numbers so that includes accepts any status_id.
 */
const WORKING: number[] = [BOOKING.assigned, BOOKING.started]

/** Every time also as the time of day. */
const withTimes = <Name extends string>(times: { [Each in Name]: Stamp | null }) =>
  Object.fromEntries(
    Object.entries<Stamp | null>(times).flatMap(([name, stamp]) => [
      [name, stamp],
      [`${name}_time_formatted`, stamp && timeOf(stamp)],
    ]),
  )

function sheetToday(db: Database, sheet: TimeSheet) {
  const { id, booking_id, check_in_time, check_out_time, hours, is_manual, time_sheet_breaks } = sheet
  // The two helpers sort the same times into two pairs of fields. A sheet written by hand with a
  // check-in at 08:00 gives check_in_time null and actual_check_in_time 08:00; a clocked one gives
  // the reverse.
  const clocked = (time: Stamp | null) => (is_manual ? null : time)
  const byHand = (time: Stamp | null) => (is_manual ? time : null)
  return {
    id,
    booking_id,
    hours,
    time_sheet_breaks,
    ...withTimes({
      booking_start_date: shiftOf(db, sheet)?.start_date ?? null,
      check_in_time: clocked(check_in_time),
      check_out_time: clocked(check_out_time),
      actual_check_in_time: byHand(check_in_time),
      actual_check_out_time: byHand(check_out_time),
    }),
  }
}

/** From the check-in up to now while it runs; hours alone are of their date. */
function spanOf({ date, check_in_time, check_out_time }: TimeSheet, now: Stamp): Span {
  // A check-in at 22:00 yesterday without a check-out reaches into today and is shown; with a
  // check-out at 23:30 yesterday it is not.
  return check_in_time
    ? { start_date: check_in_time, end_date: check_out_time ?? now }
    : { start_date: date, end_date: date }
}

/** On that day: whoever fell ill at ten the day before is away from midnight, and for all of it where the leave goes on. */
function hoursOfLeave(request: HolidayRequest, day: LeaveDay) {
  const [from, to] = [leaveStart(request, day), leaveEnd(request, day)]
  // Leave from midnight to the next midnight would otherwise read 00:00:00 to 00:00:00, as if it
  // had no length. Leave from 00:00 to 12:00 on one day keeps its 12:00:00.
  const isWhole = timeOf(from) === '00:00:00' && dayOf(to) > dayOf(from)
  return {
    request_from_date_time_formatted: timeOf(from),
    request_to_date_time_formatted: isWhole ? '23:59:00' : timeOf(to),
  }
}

/** Who works today, is expected to, or is on leave. Of leave a talent reads their own alone: its type says who is sick. */
function workingToday(call: Call, departmentId: number) {
  const { db, query, now } = call
  const { today } = db
  // Without a search this is empty text, which every name includes, so nobody is left out.
  const wanted = query.get('q')?.trim().toLowerCase() ?? ''
  // Returns a list of one entry or none, so that the flatMap calls below drop whoever does not
  // match the search.
  const named = <Entry extends object>(talentId: number, entry: Entry) => {
    const talent = db.users.get(talentId)
    if (!talent.name.toLowerCase().includes(wanted)) return []
    return [{ ...entry, talent_name: talent.name, avatar_path: avatarOf(talent) }]
  }
  // Compares days and not times: a span from yesterday to tomorrow counts, and so does one that
  // ended earlier today.
  const isToday = ({ start_date, end_date }: Span) => dayOf(start_date) <= today && dayOf(end_date) >= today

  const sheets = db.timeSheets.where((sheet) => sheet.department_id === departmentId && isToday(spanOf(sheet, now)))
  // This only narrows the bookings down. One from Monday to Friday passes on Wednesday even
  // without a shift that day, which is why its timeslots are filtered again below.
  const bookings = db.bookings.where(
    (booking) =>
      isToday(booking) && WORKING.includes(booking.status_id) && departmentsOf(booking).includes(departmentId),
  )
  // Each approved day becomes an entry with a copy of its request, because hoursOfLeave needs
  // both. Of leave from Monday to Wednesday only the day that starts today remains.
  const leaves = db.holidayRequests
    .where((request) => request.department_id === departmentId && call.lists(request.requester_id, departmentId))
    .flatMap((request) => approvedDays(request).map((day) => ({ ...request, day })))
    .filter(({ day }) => dayOf(day.start_date) === today)
  // Shifts without a talent yield nothing, as there is no name to show.
  return {
    time_sheets: sheets.flatMap((sheet) => named(sheet.talent_id, sheetToday(db, sheet))),
    bookings: bookings.flatMap(({ id: booking_id, status_id, timeslots }) =>
      timeslots
        .filter(isToday)
        .flatMap(({ id, start_date, end_date, talent_id }) =>
          talent_id ? named(talent_id, { id, booking_id, start_date, end_date, booking: { status_id } }) : [],
        ),
    ),
    holiday_requests: leaves.flatMap((leave) =>
      named(leave.requester_id, {
        id: leave.id,
        ...hoursOfLeave(leave, leave.day),
        holiday_type: { name: leaveTypeOf(db, leave.department_id, leave.holiday_type_id)?.name ?? '' },
      }),
    ),
  }
}

export const talents = endpoints({
  /** Talents find their colleagues there, with no more than colleagues may know. */
  'GET internal-pool': (call) => {
    const { db, departmentId, caller, isTalent, asked } = call
    const pool = seesPool(call, departmentId) ? poolOf(db, departmentId) : []
    // Holds only when a talent asks, and then for everyone but themselves. It decides below both
    // what is searched and what is shown.
    const isPrivate = ({ id }: User) => isTalent && id !== caller.id
    // Here "talent.files" asks for the same as "files".
    if (typeof asked === 'object') Object.assign(asked, asked.talent)
    return list(call, 'users', pool, {
      filters: { service_id: ofService, talent_id: withId, ...settingFilters('users', departmentId) },
      // A match on the email would tell a talent something about a colleague's address, so
      // colleagues are found by name alone.
      search: (talent) => (isPrivate(talent) ? [talent.name] : [talent.name, talent.email]),
      sorts: { talent_id: ({ id }) => id, all_feedback: ({ rating }) => rating },
      present: (talent) =>
        isPrivate(talent)
          ? { ...colleague(db, talent), talent_rating: talent.rating, gender: talent.gender }
          : present(db, talent),
    })
  },

  /** Who of the pool is free today. */
  'GET internal-pool-talents-availability': (call) => {
    const { db, departmentId } = call
    const pool = poolOf(db, departmentId).filter((talent) => call.lists(talent.id, departmentId))
    // The question is put as a booking with one shift over the whole day, because sendableFor
    // judges talents against timeslots. It returns a function that is then applied to each talent
    // listed.
    const today = { start_date: at(db.today, '00:00'), end_date: at(db.today, '23:59') }
    const sendable = sendableFor(db, { id: 0, timeslots: [today] })
    return list(call, 'users', pool, { present: (talent) => ({ ...present(db, talent), ...sendable(talent) }) })
  },

  'GET talents': (call) => {
    const { db } = call
    const talents = db.users.where(
      ({ id, roles, talent_department_ids }) =>
        roles.includes(ROLES.talent) && call.lists(id, ...talent_department_ids),
    )
    return list(call, 'talents', talents, { present: (talent) => present(db, talent) })
  },

  'GET talent-departments': ({ db, caller }) => ({
    agencies: db.departments
      .pick(caller.talent_department_ids)
      .filter(({ is_supplier }) => is_supplier)
      .map((each) => supplier(db, each)),
  }),

  'POST internal-pool/remove-talent': (call) => {
    const { db, activeDepartmentId } = call
    call.requireManager(activeDepartmentId)
    const talent = db.users.get(whole(call.body, { talent_id: number }).talent_id)
    // Without this check the filter below would change nothing and the request would still seem to
    // succeed.
    if (!isInPool(talent, activeDepartmentId)) throw refuse('talent_id', 'This talent is not in the pool.')
    // Only this one link goes: [4, 7] without 7 leaves [4]. The account and its place in other
    // pools remain.
    talent.talent_department_ids = talent.talent_department_ids.filter((id) => id !== activeDepartmentId)
  },

  'GET working-talents': (call) => {
    // The department is taken from the filter, then from the plain query parameter, then from the
    // active department. A missing or unreadable parameter becomes 0 or NaN, and both fall through
    // to the last.
    const departmentId =
      call.filterId('department_id') ?? (Number(call.query.get('department_id')) || call.activeDepartmentId)
    const isOpen = seesPool(call, departmentId)
    return {
      users: isOpen ? workingToday(call, departmentId) : { time_sheets: [], bookings: [], holiday_requests: [] },
    }
  },

  'GET users': (call) => {
    const { db, departmentId } = call
    // Without a role in the filter the customers are meant.
    const role = call.filterId('role') ?? ROLES.customer
    const people = readsCustomers(call, departmentId) ? usersOf(db, departmentId, role) : []
    return list(call, 'users', people, {
      present: (user) => ({ id: user.id, name: user.name, avatar_url: avatarOf(user), avatar_path: avatarOf(user) }),
    })
  },

  'GET users/:id': (call) => {
    const user = call.db.users.get(call.params.id)
    const departments = [...user.department_ids, ...user.talent_department_ids]
    // Open to the person themselves, to whoever belongs to one of their departments, and to
    // whoever may read one. Departments they order for and those they work for count alike.
    call.require(user.id === call.caller.id || departments.some((id) => belongsTo(call.caller, id) || call.reads(id)))
    return { user: present(call.db, user) }
  },

  'POST users': (call) => {
    // Only the first department counts: [4, 9] creates the talent in 4, and the right to manage is
    // checked for 4 alone.
    const [departmentId] = whole(call.body, PLACES).departments
    if (!departmentId) throw refuse('departments', 'Choose a department.')
    call.requireManager(departmentId)
    // The defaults are there for the types; without a known user accountFrom has already checked
    // name, email and password.
    const { name = '', email = '', password = '', ...rest } = accountFrom(call)
    // Role and department are set here, since accountFrom returns neither.
    const known = { ...rest, name, email, password, roles: [ROLES.talent], talent_department_ids: [departmentId] }
    return { user: present(call.db, call.db.users.add(newUser(call.db, known))) }
  },

  'PUT users/:id': (call) => {
    const talent = call.db.users.get(call.params.id)
    if (!talent.roles.includes(ROLES.talent)) throw refusals.forbidden()
    call.requireManager(...talent.talent_department_ids)
    const account = accountFrom(call, talent)
    // Whoever also manages or orders must not lose that account to a manager of the pool.
    const isOnlyTalent = talent.roles.every((role) => role === ROLES.talent)
    // Sending the stored email again is no change, so a form that posts all its fields still works
    // for somebody with further roles.
    const isKey = account.password || (account.email && account.email !== talent.email)
    if (isKey && !isOnlyTalent) throw refusals.forbidden()
    // Departments that the caller does not manage are dropped without a refusal.
    const further = whole(call.body, PLACES).departments.filter(call.manages)
    // Departments are only ever added here: [4] with [4, 9] sent becomes [4, 9], and sending none
    // keeps [4]. Leaving a pool has its own endpoint.
    Object.assign(talent, account, {
      talent_department_ids: [...new Set([...talent.talent_department_ids, ...further])],
    })
    return { user: present(call.db, talent) }
  },
})
