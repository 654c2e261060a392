import { LEAVE_STATUS } from '@/api/constants/leavesType'
import { daysAway, daysOfRequest } from '@/api/helpers/leaveDays'
import { format } from '@/api/helpers/time'
import type { HolidayRequest } from '@/api/holidays'
import { t } from '@/i18n'
import { handleDays } from '../rules'

/** "2023-06-05 at 08:00:00", or "--" where there is no date. */
export const formatDateAndTime = (date: string | null | undefined) => format(date, 'YYYY-MM-DD [at] HH:mm:ss') || '--'

export type LeavesTab = 'active' | 'historic'

/** How long leave lasts. Of approved leave only the days that were approved count. */
export function lengthOf(request: HolidayRequest, translate = t) {
  const days = request.request_status === LEAVE_STATUS.APPROVED ? daysAway(request) : daysOfRequest(request)
  return handleDays(days[0]?.start, days.at(-1)?.end, translate, days.length)
}

/** Where the row of a request begins. Approved leave may begin later than what was asked for, as active requests say. */
export function startOn(tab: LeavesTab, { request_status, request_from_date, approved_from_date }: HolidayRequest) {
  if (tab === 'historic') return { start: request_from_date, date: format(request_from_date, 'DD, MMM YYYY') }
  const isApproved = request_status === LEAVE_STATUS.APPROVED && approved_from_date
  const start = isApproved ? approved_from_date : request_from_date
  return { start, date: format(start, 'ddd D, MMM YYYY') }
}
