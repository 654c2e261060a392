import { LEAVE_STATUS } from '@/api/constants/leavesType'
import { add, format } from '@/api/helpers/time'
import type { HolidayRequest } from '@/api/holidays'

/** "2023-06-05 at 08:00:00", or "--" where there is no date. */
export const formatDateAndTime = (date: string | null | undefined) => format(date, 'YYYY-MM-DD [at] HH:mm:ss') || '--'

export type LeavesTab = 'active' | 'historic'

/** Where approved leave ends, without the days before its end that weren't approved. */
function shortenedEnd({ approved_from_date: from, approved_to_date: to, date_statuses = [] }: HolidayRequest) {
  const left = date_statuses.filter(
    ({ start_date, status }) => status !== LEAVE_STATUS.APPROVED && from && to && start_date > from && start_date < to,
  )
  return left.length ? add(to, -left.length, 'days') : to
}

/**
 * Where the row of a request begins, and the span whose length it tells. Approved leave may be shorter than what was asked
 * for: then its own length is told, and of active requests its own beginning.
 */
export function shownSpan(request: HolidayRequest, tab: LeavesTab) {
  const { request_status, request_from_date, request_to_date, approved_from_date, approved_to_date } = request
  const isApproved = request_status === LEAVE_STATUS.APPROVED && approved_from_date && approved_to_date
  const span = isApproved
    ? ([approved_from_date, shortenedEnd(request)] as const)
    : ([request_from_date, request_to_date] as const)
  if (tab === 'historic') {
    return { start: request_from_date, date: format(request_from_date, 'DD, MMM YYYY'), span }
  }
  const start = isApproved ? approved_from_date : request_from_date
  return { start, date: format(start, 'ddd D, MMM YYYY'), span }
}
