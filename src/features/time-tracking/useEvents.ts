import { helpers, queries, useUserSettingsContext } from '@/api'
import { LEAVE_STATUS } from '@/api/constants/leavesType'
import { useT } from '@/i18n'
import { listEvents, type DateRange } from './events'

/** 0 everything, 1 work without its breaks, 2 only what has breaks. */
export type TypeFilter = 0 | 1 | 2

type Period = { dateRange: DateRange | null; selectedFilters: TypeFilter }

/** Others may have changed it meanwhile: whoever opens a screen, or comes back to it, sees the latest. */
const ALWAYS_FRESH = { staleTime: 0, refetchOnMount: 'always' } as const

/** A talent's time sheets and leave; without a range, all of them. */
export function useEvents(talentId: number | undefined, { dateRange, selectedFilters }: Period) {
  const t = useT()
  const { getTimeDifference } = helpers.useTime()
  const { isTalent, getActiveDeptID: department_id } = useUserSettingsContext()
  const enabled = Boolean(talentId)

  const timesheets = queries.timesheets.useFetchTalentTimesheets(
    {
      queryParams: {
        inclusions: ['time_sheet_breaks', 'booking.service', 'overtime_and_shorttime'],
        filter: {
          talent_id: talentId,
          department_id,
          range: dateRange ? `date,${dateRange.from},${dateRange.to}` : undefined,
          has_time_sheet_breaks: selectedFilters === 2 || undefined,
        },
        sortBy: '-date',
        showAll: true,
      },
    },
    { enabled, ...ALWAYS_FRESH },
  )
  const leaves = queries.holidays.useGetHolidayRequests(
    {
      endpoint: isTalent ? 'my-holiday-requests' : 'holiday-requests',
      talent_id: talentId,
      filter: {
        request_status: [LEAVE_STATUS.PENDING, LEAVE_STATUS.APPROVED, LEAVE_STATUS.REJECTED],
        filter_between: dateRange ? `${dateRange.from},${dateRange.to}` : undefined,
      },
    },
    { enabled, ...ALWAYS_FRESH },
  )

  const events = listEvents(timesheets.data?.list ?? [], leaves.data?.list ?? [], { t, getTimeDifference })
  return {
    events,
    hasTimesheets: timesheets.isSuccess && !timesheets.isFetching,
    query: {
      isFetching: timesheets.isFetching || leaves.isFetching,
      error: timesheets.error ?? leaves.error,
      async refetch() {
        const answers = await Promise.all([timesheets.refetch(), leaves.refetch()])
        return { error: answers.find(({ error }) => error)?.error ?? null }
      },
    },
  }
}
