// Managers decide about leave: whole requests, or single days of them.
import { refuse } from '../frame/answers'
import { changes, day, flag, listOf, number, oneOf, text, whole } from '../frame/body'
import type { Call } from '../frame/call'
import { endpoints } from '../frame/endpoints'
import { dayOf } from '../frame/time'
import { ROLES } from '../records/people'
import { REVIEW, type HolidayRequest } from '../records/time'
import { tellLeaveDecided } from '../rules/leave-news'
import { seekReplacements } from '../rules/sick-leave'
import { requestNamed } from './leave'

type Verdict = {
  status: number
  /** The members of the body that name the days: by date, or by number in a request that is split already. */
  dates: string
  ids: string
  /** The member that settles the other days too, the other way. */
  others?: [member: string, status: number]
}

const { approved, rejected, cancelled } = REVIEW
const APPROVE: Verdict = {
  status: approved,
  dates: 'approval_dates',
  ids: 'approval_ids',
  others: ['reject_other', rejected],
}
const REJECT: Verdict = {
  status: rejected,
  dates: 'rejected_dates',
  ids: 'rejected_ids',
  others: ['approve_other', approved],
}
const CANCEL: Verdict = { status: cancelled, dates: 'cancelled_dates', ids: 'cancelled_ids' }

const REVIEW_BODY = { approval_type: oneOf('range', 'custom', 'child'), reason: text }

/** Cancelled days stay cancelled. */
function chosenDays(call: Call, { days }: HolidayRequest, { dates, ids }: Verdict) {
  const { approval_type } = whole(call.body, REVIEW_BODY)
  const open = days.filter(({ status }) => status !== cancelled)
  const sentDates = changes(call.body, { [dates]: listOf(day) })[dates] ?? []
  const sentIds = changes(call.body, { [ids]: listOf(number) })[ids]?.filter(Boolean) ?? []
  if (approval_type === 'range') return open
  if (approval_type === 'child' && sentIds.length) return open.filter(({ id }) => sentIds.includes(id))
  return open.filter(({ start_date }) => sentDates.includes(dayOf(start_date)))
}

function decide(call: Call<'holiday-requests/:id'>, verdict: Verdict) {
  const { db, caller } = call
  const request = requestNamed(db, call.params.id)
  call.requireManager(request.department_id)
  if (verdict === CANCEL) call.require(administers(call, request.department_id))
  const chosen = chosenDays(call, request, verdict)
  if (!chosen.length) throw refuse('request', 'Choose at least one day.')

  const { reason } = whole(call.body, REVIEW_BODY)
  chosen.forEach((each) => Object.assign(each, { status: verdict.status, reason }))
  request.reason = reason || request.reason
  const [member = '', status] = verdict.others ?? []
  if (status && changes(call.body, { [member]: flag })[member]) {
    const others = request.days.filter((each) => !chosen.includes(each) && each.status !== cancelled)
    others.forEach((each) => Object.assign(each, { status, reason }))
  }
  tellLeaveDecided(db, request, caller, verdict.status)
  seekReplacements(db, request)
}

/** Is the department, or a level above it, given into the caller's care? Working there is not enough. */
function administers({ db, caller }: Call, departmentId: number) {
  const { company_id } = db.departments.get(departmentId)
  return (
    caller.roles.includes(ROLES.admin) ||
    caller.managed_department_ids.includes(departmentId) ||
    caller.managed_company_ids.includes(company_id) ||
    caller.managed_municipality_ids.includes(db.companies.get(company_id).municipality_id)
  )
}

export const leaveReviews = endpoints({
  'PUT holiday-requests/:id/approve': (call) => decide(call, APPROVE),
  'PUT holiday-requests/:id/reject': (call) => decide(call, REJECT),
  'PUT holiday-requests/:id/force-cancel': (call) => decide(call, CANCEL),
})
