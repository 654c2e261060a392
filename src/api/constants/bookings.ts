// Booking statuses: ids and keys as the server sends and expects them. A miss in a table means "none".
export const ALL_BOOKINGS = 0
/**
 * These ids are the keys of the tables below, so a new status needs an entry in each table that
 * should know it.
 */
export const PENDING = 1
export const ASSIGNED = 2
export const STARTED = 3
export const COMPLETED = 4
export const CANCELLED = 5
export const EXPIRED = 6
/**
 * The numbers don't follow the course of a booking: IN_PROGRESS is 7 and COMPLETED 4. Compare them
 * for equality, not by size.
 */
export const IN_PROGRESS = 7
export const REJECTED = 8
export const INTERVIEWING = 9
export const HIRED = 10
export const WITHDRAWN = 11
export const ACCEPTED = 12

/** Of bookings that still look for somebody. */
export const OPEN_STATUSES = [PENDING, IN_PROGRESS, INTERVIEWING]

/**
 * An empty `color` means that the status has none of its own here. It is falsy, so `color ||
 * other` falls back, while `color ?? other` keeps the empty string.
 */
type BookingStatus = { id: number; title: string; color: string }

/**
 * The one table with an entry for 0; the others give undefined for it. The type promises an entry
 * for any number, yet an unknown id such as 13 gives undefined at run time.
 */
export const BOOKING_STATUSES: Readonly<Record<number, Readonly<BookingStatus>>> = {
  [ALL_BOOKINGS]: { id: ALL_BOOKINGS, title: 'NO_STATUS', color: '' },
  [PENDING]: { id: PENDING, title: 'PENDING', color: '' },
  [ASSIGNED]: { id: ASSIGNED, title: 'ASSIGNED', color: '' },
  [STARTED]: { id: STARTED, title: 'STARTED', color: '#219653' },
  [COMPLETED]: { id: COMPLETED, title: 'COMPLETED', color: '#219653' },
  [CANCELLED]: { id: CANCELLED, title: 'CANCELLED', color: '#A9A9A9' },
  [EXPIRED]: { id: EXPIRED, title: 'EXPIRED', color: '' },
  [IN_PROGRESS]: { id: IN_PROGRESS, title: 'IN_PROGRESS', color: '' },
  [REJECTED]: { id: REJECTED, title: 'REJECTED', color: '' },
  [INTERVIEWING]: { id: INTERVIEWING, title: 'INTERVIEWING', color: '' },
  [HIRED]: { id: HIRED, title: 'HIRED', color: '' },
  [WITHDRAWN]: { id: WITHDRAWN, title: 'WITHDRAWN', color: '' },
  [ACCEPTED]: { id: ACCEPTED, title: 'ACCEPTED', color: '' },
}

/**
 * The way back is `BOOKING_STATUS`, but not for every key: 7 gives `inprogress` and that gives 7
 * again, while 3 gives `started`, which finds no id there. `inprogress` is written without a
 * separator, unlike the title and the filter label.
 */
export const BOOKING_STATUS_BY_ID: Readonly<Record<number, string>> = {
  [PENDING]: 'pending',
  [ASSIGNED]: 'assigned',
  [STARTED]: 'started',
  [COMPLETED]: 'completed',
  [CANCELLED]: 'cancelled',
  [EXPIRED]: 'expired',
  [IN_PROGRESS]: 'inprogress',
  [REJECTED]: 'rejected',
  [INTERVIEWING]: 'interviewing',
  [HIRED]: 'hired',
  [WITHDRAWN]: 'withdrawn',
  [ACCEPTED]: 'accepted',
}

/**
 * Left without a type of its own, so that `BOOKING_STATUS` can take the exact keys from it:
 * `pending` is known to be there, while any other string may give undefined.
 */
const ID_BY_KEY = {
  pending: PENDING,
  assigned: ASSIGNED,
  inprogress: IN_PROGRESS,
  completed: COMPLETED,
  cancelled: CANCELLED,
  expired: EXPIRED,
  interviewing: INTERVIEWING,
  hired: HIRED,
  withdrawn: WITHDRAWN,
  accepted: ACCEPTED,
} as const

/** Ids by key. "started" and "rejected" have none on purpose: their readers treat them as no status. */
export const BOOKING_STATUS: typeof ID_BY_KEY & Readonly<Record<string, number | undefined>> = ID_BY_KEY

/**
 * "All" has the value `all`, not ALL_BOOKINGS, so readers must expect a string beside the numeric
 * ids. HIRED, WITHDRAWN and ACCEPTED aren't offered.
 */
export const BOOKING_FILTER_STATUSES = [
  { value: 'all', label: 'All' },
  { value: PENDING, label: 'Pending' },
  { value: ASSIGNED, label: 'Assigned' },
  { value: STARTED, label: 'Started' },
  { value: COMPLETED, label: 'Completed' },
  { value: CANCELLED, label: 'Cancelled' },
  { value: EXPIRED, label: 'Expired' },
  { value: IN_PROGRESS, label: 'In-progress' },
  { value: REJECTED, label: 'Rejected' },
  { value: INTERVIEWING, label: 'Interviewing' },
] as const

/** Backgrounds by status id. */
export const BOOKING_STATUS_COLORS: Readonly<Record<number, string>> = {
  [PENDING]: '#fff5e4cc',
  [ASSIGNED]: '#f9f3fb',
  [STARTED]: '#f9f3fb',
  [COMPLETED]: '#f4faf1',
  [CANCELLED]: '#ffebeb',
  [EXPIRED]: '#f9eeee',
  [IN_PROGRESS]: '#e4f5ffc4',
  [INTERVIEWING]: '#e4f5ffc4',
}

/** Approval of timesheets and leave requests. */
export const TIMESHEET_STATUS_BY_ID: Readonly<Record<number, string>> = {
  1: 'pending',
  2: 'approved',
  3: 'rejected',
  4: 'cancelled',
}
