// Who is away when: the leave of a department's talents, month by month and as a spreadsheet.
import { useMutation } from '@tanstack/react-query'
import { send } from './client/answers'
import { useItem, type ItemQueryOptions } from './client/factory'
import { getParams, stringifyParams, type QueryParams } from './client/params'
import { sessionSignal } from './client/sessionSignal'
import { useUserSettingsContext } from './client/userSettings'
import { getLeaveType, SWATCHES_LINEAR } from './constants/leavesType'
import { daysAway } from './helpers/leaveDays'
import { openStoredFile } from './helpers/openStoredFile'
import { add, dayOf, difference, format, startOf } from './helpers/time'
import type { HolidayRequest } from './holidays'

export { useFetchTalentsTriggerLeavesSettings } from './leaveSettings'

export type Counts = { sick: number; vacation: number }

export type TalentLeaveSummary = {
  id: number
  name: string
  color: string
  /** Days of leave. */
  leaves: Counts
  /** Requests: unbroken stretches of leave. */
  consecutive: Counts
}

/** One talent's leave on one day. */
export type LeaveDayEntry = {
  /** "YYYY-MM-DD" */
  start: string
  isSickLeave: boolean
  isVacationLeave: boolean
  /** The name of the leave type. */
  type: string
  color: string
  /** With the counts that the talent had reached on that day. */
  user: TalentLeaveSummary
}

export type LeaveMonth = {
  /** "January" */
  name: string
  year: string
  /** "01" */
  val: string
  leaves: LeaveDayEntry[]
}

/** Two days, "YYYY-MM-DD", both included. */
type Span = { start: string; end: string }

export type AbsentTalent = {
  id: number
  name: string
  color?: string | null
  holiday_requests?: HolidayRequest[]
}

/** A talent's days of leave within the span, and their sum. */
function leaveOf({ id, name, holiday_requests = [] }: AbsentTalent, color: string, span: Span) {
  const days: LeaveDayEntry[] = []
  let user: TalentLeaveSummary = {
    id,
    name,
    color,
    leaves: { sick: 0, vacation: 0 },
    consecutive: { sick: 0, vacation: 0 },
  }
  for (const request of holiday_requests) {
    const type = request.holiday_type?.name ?? ''
    const { isSickLeave, isVacationLeave } = getLeaveType(type)
    const oneMore = ({ sick, vacation }: Counts) => ({
      sick: sick + Number(isSickLeave),
      vacation: vacation + Number(isVacationLeave),
    })
    const inSpan = daysAway(request)
      .map(({ start }) => dayOf(start))
      .filter((day) => day >= span.start && day <= span.end)
    if (inSpan.length) user = { ...user, consecutive: oneMore(user.consecutive) }
    for (const start of inSpan) {
      user = { ...user, leaves: oneMore(user.leaves) }
      days.push({ start, isSickLeave, isVacationLeave, type, color, user })
    }
  }
  return { days, user }
}

function monthsOf({ start, end }: Span) {
  const first = startOf(start, 'month')
  const count = difference(first, startOf(end, 'month'), 'months') + 1
  return Array.from({ length: count }, (_, index) => add(first, index, 'months'))
}

/** Sorts the talents' leave into the months of the span. Who has no colour gets one by their place in the list. */
export function leaveCalendar(users: AbsentTalent[], span: Span) {
  const talents = users.map((user, index) =>
    leaveOf(user, user.color || (SWATCHES_LINEAR[index % SWATCHES_LINEAR.length] ?? ''), span),
  )
  const days = talents.flatMap((talent) => talent.days)
  const months = monthsOf(span).map((month): LeaveMonth => {
    const prefix = format(month, 'YYYY-MM')
    return {
      name: format(month, 'MMMM'),
      year: format(month, 'YYYY'),
      val: format(month, 'MM'),
      leaves: days.filter(({ start }) => start.startsWith(prefix)),
    }
  })
  return { months, talents: talents.map(({ user }) => user) }
}

/** The leave calendar of the active department, and each talent's counts. */
export function useFetchTalentLeaves(span: Span, options?: ItemQueryOptions<{ users?: AbsentTalent[] }>) {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  const query = useItem<{ users?: AbsentTalent[] }>(
    'talent-users',
    {
      fetchWithQuery: true,
      queryParams: {
        inclusions: ['holidayRequests', 'holidayRequests.holidayType'],
        filter: {
          holiday_requests_start_date: span.start,
          holiday_requests_end_date: span.end,
          has_relation: ['holidayRequests', 'holidayRequests.holidayType'],
          department_id,
        },
        extraParams: { withColor: true },
      },
    },
    options,
  )
  const calendar = query.data && leaveCalendar(query.data.users ?? [], span)
  return { ...query, data: calendar?.months, talents: calendar?.talents }
}

const EXPORTED = ['holidayRequests', 'holidayAllocations', 'holidayRequests.holidayType']

/** Makes a spreadsheet of the active department's leave, saves it on the device and shows it. */
export async function exportLeave({ filters }: { filters: QueryParams }) {
  const signal = sessionSignal()
  const params = await getParams({
    inclusions: EXPORTED,
    showAll: true,
    filter: { has_relation: EXPORTED, ...filters },
    includeUserType: false,
  })
  // Here the whole answer is the path of the file.
  const url = `talent-users/holiday-requests/export?${stringifyParams(params)}`
  const path: unknown = await send({ url, kind: 'export' })
  if (typeof path !== 'string') throw path
  await openStoredFile(path, { name: 'talentsHolidayRequest.xlsx', signal })
}

export const useDownloadLeaveAssesment = () => useMutation({ mutationFn: exportLeave })
