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
    /** The customer's people; of a supplier's talent the supplier's. */
    tellManagers: (type: string) => {
      // The department of the request decides both the role that is looked up and the ending of
      // the type, so "leave-request" becomes "leave-request-to-supplier" or
      // "leave-request-to-customer".
      const side = db.departments.get(departmentId).is_supplier ? 'supplier' : 'customer'
      const role = ROLES[side]
      const to = usersOf(db, departmentId, role)
      notify(db, { ...common, type: `${type}-to-${side}`, to, role, isActionable: true })
    },
  }
}

export function tellLeaveRequested(db: Database, request: HolidayRequest, by: User) {
  const { tellTalent, tellManagers } = sendersFor(db, request, by)
  // Leave entered by somebody else ends here: the talent is informed, and no manager gets an
  // actionable message.
  if (by.id !== request.requester_id) return tellTalent('leave-applied-on-behalf-to-talent')
  tellManagers('leave-request')
  tellTalent('leave-request-to-talent')
}

/** `verdict`: what the days that were decided have become. Cancelled counts as rejected. */
export function tellLeaveDecided(db: Database, request: HolidayRequest, by: User, verdict: number) {
  // Cancelled days don't make a decision partial: approved, approved, cancelled gives
  // "leave-approved-to-talent". A day that is still pending or was decided the other way does:
  // approved, rejected with an approving verdict gives "leave-partially-approved-to-talent".
  const isWhole = request.days.every(({ status }) => status === verdict || status === REVIEW.cancelled)
  const outcome = verdict === REVIEW.approved ? 'approved' : 'rejected'
  sendersFor(db, request, by).tellTalent(`leave-${isWhole ? '' : 'partially-'}${outcome}-to-talent`)
}
