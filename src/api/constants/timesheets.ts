/** A timesheet's `approval_status_id`. */
export const TIMESHEET_STATUS = { PENDING: 1, APPROVED: 2, DECLINED: 3 } as const

/** What badges and texts call the state of a timesheet or of leave. */
export const TIMESHEET_STATUS_BY_ID = { 1: 'pending', 2: 'approved', 3: 'rejected', 4: 'cancelled' } as const

/** A timesheet's `mode_id`. Mode 3 records a number of hours instead of times. */
export const TRACKER_MODES = { MODE_1: 1, MODE_2: 2, MODE_3: 3, MODE_4: 4 } as const
