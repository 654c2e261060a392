// Requests for leave: reading, asking, taking back.
import { refusals, refuse } from '../frame/answers'
import { need, number, stamp, whole } from '../frame/body'
import type { Call } from '../frame/call'
import type { Database } from '../frame/database'
import { endpoints } from '../frame/endpoints'
import { list, same, touching, type FilterRule } from '../frame/lists'
import { belongsTo } from '../frame/rights'
import { dayOf } from '../frame/time'
import { holidayRequest as present, leaveTypeOf } from '../present/time'
import { REVIEW, type HolidayRequest } from '../records/time'
import { approvedDays, inParts, leaveDates, leaveStatus, workingRuleFor } from '../rules/leave'
import { tellLeaveRequested } from '../rules/leave-news'

const { pending, approved, cancelled } = REVIEW

/**
 * A request stores no status of its own: it is worked out from its days with leaveStatus, then
 * turned into text because the values of a filter are compared as text. The period filter hands
 * both ends of the request to touching, so it looks at the stretch asked for and not at the single
 * days.
 */
const FILTERS = {
  ...same('department_id', 'requester_id'),
  request_status: (({ days }, values) => values.includes(String(leaveStatus(days)))) as FilterRule<HolidayRequest>,
  filter_between: touching<HolidayRequest>(
    ({ request_from_date }) => request_from_date,
    ({ request_to_date }) => request_to_date,
  ),
}

const answerList = (call: Call, requests: HolidayRequest[]) =>
  list(call, 'holiday_requests', requests, {
    filters: FILTERS,
    sort: '-created_at',
    present: (each) => present(call.db, each),
  })

const ownRequests = ({ db, caller }: Call) => db.holidayRequests.where(({ requester_id }) => requester_id === caller.id)

/** Waits for a decision, or is granted and not over yet. */
function isActive({ db }: Call, request: HolidayRequest) {
  const status = leaveStatus(request.days)
  // Takes the last element, so this relies on approvedDays keeping the days in order of date. The
  // comparison includes today: with 3, 4 and 5 June granted, the request is still active on 5 June
  // and historic from 6 June on.
  const lastDay = dayOf(approvedDays(request).at(-1)?.start_date ?? '')
  return status === pending || (status === approved && lastDay >= db.today)
}

/** Also by the number of one of its parts. */
export function requestNamed(db: Database, id: number): HolidayRequest {
  // Numbers of requests win: the days are searched only if no request has this number. Either way
  // the caller gets the whole request, not the part.
  const request =
    db.holidayRequests.find(id) ?? db.holidayRequests.first(({ days }) => days.some((day) => day.id === id))
  if (!request) throw refusals.notFound()
  return request
}

const REQUEST = {
  holiday_type_id: number,
  request_from_date: stamp,
  request_to_date: stamp,
  /** Whose leave it is; managers name the talent under either name. */
  requester_id: number,
  talent_id: number,
  department_id: number,
}

/** Talents ask for themselves, managers enter leave for others. */
function requesterFrom(call: Call, requesterId: number, departmentId: number) {
  // A talent may leave the number out and then stands for themselves; anyone else has to name
  // somebody, even for their own leave.
  if (!requesterId && !call.isTalent) throw refuse('talent_id', 'Choose a talent.')
  const requester = requesterId ? call.db.users.get(requesterId) : call.caller
  // Compares the records themselves, so naming your own number is treated like naming none,
  // provided that users.get returns the same object as the call holds.
  if (requester !== call.caller) call.requireManager(departmentId)
  // Holds for the caller too: nobody gets leave in a department they don't belong to.
  call.require(belongsTo(requester, departmentId))
  return requester
}

export const leave = endpoints({
  'GET my-active-holiday-requests': (call) =>
    answerList(
      call,
      ownRequests(call).filter((request) => isActive(call, request)),
    ),

  'GET my-historic-holiday-requests': (call) =>
    answerList(
      call,
      ownRequests(call).filter((request) => !isActive(call, request)),
    ),

  'GET my-holiday-requests': (call) => answerList(call, ownRequests(call).flatMap(inParts)),

  /** Talents see the leave of one colleague at a time. */
  'GET holiday-requests': (call) => {
    const { db, caller } = call
    // This only opens the department's leave when a requester is named; the narrowing to that one
    // person happens later, through the requester_id filter in answerList. Without that filter a
    // talent is left with what call.lists allows.
    const isColleagues = ({ department_id }: HolidayRequest) =>
      call.isTalent && call.filter('requester_id') !== null && belongsTo(caller, department_id)
    const readable = db.holidayRequests.where(
      (request) => call.lists(request.requester_id, request.department_id) || isColleagues(request),
    )
    // Splitting comes after the check of rights and before the filters, so status and period are
    // judged for each part and not for the request it came from.
    return answerList(call, readable.flatMap(inParts))
  },

  'GET holiday-requests/:id': (call) => {
    const request = requestNamed(call.db, call.params.id)
    call.requireReader(request.requester_id, request.department_id)
    return { holiday_request: present(call.db, request) }
  },

  'POST holiday-requests': (call) => {
    const { db, caller } = call
    const sent = whole(call.body, REQUEST)
    need(sent, 'request_from_date', 'request_to_date')
    // A department of 0 counts as not sent, as do requester and talent numbers of 0 in the next
    // line.
    const department_id = sent.department_id || call.activeDepartmentId
    const requester = requesterFrom(call, sent.requester_id || sent.talent_id, department_id)
    const { holiday_type_id, request_from_date, request_to_date } = sent
    // Equal stamps are refused as well, so a request spans some time.
    if (request_to_date <= request_from_date) throw refuse('request_to_date', 'The end must lie after the start.')

    const type = leaveTypeOf(db, department_id, holiday_type_id)
    if (!type || type.is_deleted) throw refuse('holiday_type_id', 'Choose a leave type.')
    // Without a working rule any leave type of the department will do. With one, only the types it
    // lists: if it names 2 and 5, a request for 7 is refused.
    const rule = workingRuleFor(db, requester.id, department_id)
    if (rule && !rule.working_rule_leaves.some((each) => each.holiday_type_id === holiday_type_id)) {
      throw refuse('request', 'holiday_requests.allocation_not_exists')
    }
    const dates = leaveDates(request_from_date, request_to_date)
    // Looks at this person's requests in all departments, since one can't be away twice on a day.
    // Only waiting and granted days count; a cancelled day is free to be asked for again.
    const taken = db.holidayRequests
      .where(({ requester_id }) => requester_id === requester.id)
      .flatMap(({ days }) => days.filter(({ status }) => status === pending || status === approved))
    // Compared by calendar day, so other hours on the same date still collide. One day in common
    // refuses the whole request: with 4 June taken, asking for 3 to 5 June adds nothing.
    if (taken.some((day) => dates.some((date) => dayOf(date) === dayOf(day.start_date)))) {
      throw refuse('request', 'holiday_requests.holiday_request_exists')
    }

    // Each date becomes a day with its own status, which is why a request can later be granted in
    // part.
    const request = db.holidayRequests.add({
      holiday_type_id,
      requester_id: requester.id,
      department_id,
      request_from_date,
      request_to_date,
      reason: '',
      days: dates.map((start_date) => db.part({ start_date, status: pending, reason: '' })),
      projects: [],
      tags: [],
    })
    tellLeaveRequested(db, request, caller)
    return { holiday_request: present(db, request) }
  },

  'PUT holiday-requests/:id/cancel': (call) => {
    const request = requestNamed(call.db, call.params.id)
    call.requireSelf(request.requester_id)
    // Decided days keep their status. Of five days with two granted and three waiting, the three
    // are cancelled and the two stay granted. As requestNamed also takes the number of a part,
    // naming one day cancels every waiting day of its request.
    const waiting = request.days.filter(({ status }) => status === pending)
    if (!waiting.length) throw refuse('request', 'This request has already been decided.')
    waiting.forEach((day) => (day.status = cancelled))
  },
})
