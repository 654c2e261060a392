// Who learns of leave that is asked for, entered or decided.
import type { Database } from '../frame/database'
import { usersOf } from '../frame/rights'
import { ROLES, type User } from '../records/people'
import { REVIEW, type HolidayRequest } from '../records/time'
import { aboutLeave, notify } from './notify'

function sendersFor(db: Database, request: HolidayRequest, by: User) {
  const { department_id: departmentId, requester_id } = request
  const common = { by, byDepartmentId: departmentId, departmentId, data: aboutLeave(db, request) }
  return {
    tellTalent: (type: string) => notify(db, { ...common, type, to: [db.users.get(requester_id)], role: ROLES.talent }),
    tellCustomers: (type: string) =>
      notify(db, {
        ...common,
        type,
        to: usersOf(db, departmentId, ROLES.customer),
        role: ROLES.customer,
        isActionable: true,
      }),
  }
}

export function tellLeaveRequested(db: Database, request: HolidayRequest, by: User) {
  const { tellTalent, tellCustomers } = sendersFor(db, request, by)
  if (by.id !== request.requester_id) return tellTalent('leave-applied-on-behalf-to-talent')
  tellCustomers('leave-request-to-customer')
  tellTalent('leave-request-to-talent')
}

/** `verdict`: what the days that were decided have become. Cancelled counts as rejected. */
export function tellLeaveDecided(db: Database, request: HolidayRequest, by: User, verdict: number) {
  const isWhole = request.days.every(({ status }) => status === verdict || status === REVIEW.cancelled)
  const outcome = verdict === REVIEW.approved ? 'approved' : 'rejected'
  sendersFor(db, request, by).tellTalent(`leave-${isWhole ? '' : 'partially-'}${outcome}-to-talent`)
}
