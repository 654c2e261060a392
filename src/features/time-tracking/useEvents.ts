import { queries, useUserSettingsContext } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { LEAVE_STATUS } from '@/api/constants/leavesType'
import { together } from '@/api/helpers/together'
import { useT } from '@/i18n'
import { listEvents, type DateRange, type TimesheetEvent } from './events'

/** 0 everything, 1 work alone, without its breaks, 2 only work that has breaks. */
export type TypeFilter = 0 | 1 | 2

type Period = { dateRange: DateRange | null; selectedFilters: TypeFilter }

/** A talent's leave, day by day; without a range, all of it. */
function useLeaves(talent_id: number | undefined, dateRange: DateRange | null) {
  const { isTalent } = useUserSettingsContext()
  return queries.holidays.useGetHolidayRequests(
    {
      endpoint: isTalent ? 'my-holiday-requests' : 'holiday-requests',
      talent_id,
      filter: {
        request_status: [LEAVE_STATUS.PENDING, LEAVE_STATUS.APPROVED, LEAVE_STATUS.REJECTED],
        filter_between: dateRange ? `${dateRange.from},${dateRange.to}` : undefined,
      },
    },
    { enabled: Boolean(talent_id), ...READ_OFTEN },
  )
}

/** A talent's time sheets; without a range, all of them. */
export function useSheetsOfPeriod(
  talentId: number | undefined,
  { dateRange, selectedFilters }: Period,
  enabled = true,
) {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  return queries.timesheets.useFetchTalentTimesheets(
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
    { enabled: enabled && Boolean(talentId), ...READ_OFTEN },
  )
}

/** A talent's time sheets and leave; without a range, all of them. */
export function useEvents(talentId: number | undefined, period: Period) {
  const t = useT()
  const timesheets = useSheetsOfPeriod(talentId, period)
  const leaves = useLeaves(talentId, period.dateRange)

  const requests = period.selectedFilters === 0 ? leaves.data?.list : null
  const { from = '', to = '9999' } = period.dateRange ?? {}
  // Leave that only touches the range comes with all of its days.
  const isInRange = ({ date }: TimesheetEvent) => date >= from && date <= to
  return {
    events: listEvents(timesheets.data?.list ?? [], requests ?? [], t).filter(isInRange),
    // What lay there from an earlier visit may have been edited since. A decision of one's own is shown at once.
    hasTimesheets: timesheets.isSuccess && timesheets.isFetchedAfterMount,
    query: together(timesheets, leaves),
  }
}
