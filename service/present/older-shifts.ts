/*
 * Turns stored shift managers and the requests to change them into answers, with ids resolved to
 * the records they point to. A request resolves its people through personOf and its shifts through
 * the local shiftOf. That path ends in shiftManager, which adds a service and nothing that leads
 * back to a request, so the nesting stops there.
 */
import type { Database } from '../frame/database'
import { related } from '../frame/relations'
import type { ShiftChangeRequest, ShiftManager } from '../records/time'
import { personOf, serviceOf } from './people'

export const shiftManager = (db: Database, record: ShiftManager) => ({
  ...record,
  ...related({ service: () => serviceOf(db, record.service_id) }),
})

/**
 * Answers null where the id finds no record, so both users of this lookup can pass an id that is
 * not set.
 */
function shiftOf(db: Database, id: number | null) {
  const record = db.shiftManagers.find(id)
  return record ? shiftManager(db, record) : null
}

export const shiftChangeRequest = (db: Database, { users, ...record }: ShiftChangeRequest) => ({
  ...record,
  ...related({
    requester_user: () => personOf(db, record.requester_user_id),
    assigned_user: () => personOf(db, record.assigned_user_id),
    approver_user: () => personOf(db, record.approver_user_id),
    shift_manager: () => shiftOf(db, record.shift_manager_id),
    shift_change_request_users: () =>
      users.map((row) => ({
        ...row,
        ...related({
          adopter_user: () => personOf(db, row.adopter_user_id),
          swappable_shift_manager: () => shiftOf(db, row.swappable_shift_manager_id),
        }),
      })),
  }),
})
