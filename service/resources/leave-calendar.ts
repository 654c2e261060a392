// Who of a department's pool is away when, as a list and as a spreadsheet.
import { colourOf } from '../documents'
import { answer, bare } from '../frame/answers'
import type { Call } from '../frame/call'
import { endpoints } from '../frame/endpoints'
import { spanOf } from '../frame/lists'
import { related } from '../frame/relations'
import { holidayRequest as present, leaveTypeOf } from '../present/time'
import { status } from '../present/shifts'
import { REVIEW, type HolidayRequest } from '../records/time'
import { inParts, leaveStatus } from '../rules/leave'
import { poolOf } from '../rules/pool'
import { storeSpreadsheet } from '../rules/spreadsheet'

const SHOWN: number[] = [REVIEW.pending, REVIEW.approved]

function askedSpan(call: Call) {
  const value = (name: string) => call.filter(`holiday_requests_${name}_date`)?.[0] ?? ''
  return spanOf([value('start'), value('end')])
}

/** The pool's talents with their leave in the asked span; what was refused or cancelled doesn't count. */
function absences(call: Call) {
  const { db, departmentId } = call
  const [from, to] = askedSpan(call)
  const isShown = ({ days, request_from_date, request_to_date }: HolidayRequest) =>
    SHOWN.includes(leaveStatus(days)) && request_from_date <= to && request_to_date > from
  return poolOf(db, departmentId)
    .filter(({ id }) => call.lists(id, departmentId))
    .map((talent) => ({
      talent,
      requests: db.holidayRequests
        .where(({ requester_id }) => requester_id === talent.id)
        .flatMap(inParts)
        .filter(isShown),
    }))
}

const colourFor = (name: string) => `#${Buffer.from(colourOf(name)).toString('hex')}`

const TITLES = ['Talent', 'Type', 'From', 'To', 'Days', 'Status']

export const leaveCalendar = endpoints({
  'GET talent-users': (call) => {
    const withColour = call.query.get('withColor') === 'true'
    const users = absences(call).map(({ talent: { id, name }, requests }) => ({
      id,
      name,
      ...(withColour && { color: colourFor(name) }),
      ...related({ holiday_requests: () => requests.map((request) => present(call.db, request)) }),
    }))
    const meta = { current_page: 1, last_page: 1, per_page: Math.max(1, users.length), total: users.length }
    return answer({ users, meta })
  },

  'GET talent-users/holiday-requests/export': (call) => {
    const { db } = call
    const [from, to] = askedSpan(call)
    const rows = absences(call).flatMap(({ talent, requests }) =>
      requests.map(({ department_id, holiday_type_id, request_from_date, request_to_date, days }) => [
        talent.name,
        leaveTypeOf(db, department_id, holiday_type_id)?.name ?? '',
        request_from_date,
        request_to_date,
        days.filter(({ start_date }) => start_date >= from && start_date <= to).length,
        status(REVIEW, leaveStatus(days)).key,
      ]),
    )
    return bare(storeSpreadsheet(db, TITLES, rows))
  },
})
