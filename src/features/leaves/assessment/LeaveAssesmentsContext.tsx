// What the leave assessment shows: a year or some of its months, which kind of leave, and whose.
import { createContext, use, useDeferredValue, useState, type ReactNode } from 'react'
import { helpers, queries } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { today } from '@/api/helpers/time'
import { periodOf, WHOLE_YEAR } from './rules'

/** A second tap on the way to another year would miss what the first has just drawn. */
const PAUSE = 500

function useLeaveAssesments() {
  const [currentYear, setCurrentYear] = useState(() => Number(today().slice(0, 4)))
  const [isUpdatingCalendar, setIsUpdatingCalendar] = useState(false)
  const [dateRange, setDateRange] = useState(WHOLE_YEAR)
  const [leavesType, setLeavesType] = useState(0)
  const [selectedTalents, setSelectedTalents] = useState<number[]>([])
  const { start, end } = periodOf(currentYear, dateRange)
  const { data, talents, error, isFetching, refetch } = queries.leaves.useFetchTalentLeaves({ start, end }, READ_OFTEN)
  const download = queries.leaves.useDownloadLeaveAssesment()

  return {
    currentYear,
    isUpdatingCalendar,
    dateRange,
    setDateRange,
    leavesType,
    setLeavesType,
    selectedTalents,
    /** The same for the months, which follow a moment later: a tap on a talent shows at once. */
    talentsOfMonths: useDeferredValue(selectedTalents),
    leavesData: data,
    talents,
    query: { error, isFetching, refetch },
    exportLoading: download.isPending,

    handleSelectedTalents: (id: number) =>
      setSelectedTalents((ids) => (ids.includes(id) ? ids.filter((each) => each !== id) : [...ids, id])),

    handleYearChange(direction: 'backward' | 'forward') {
      if (isUpdatingCalendar) return
      setIsUpdatingCalendar(true)
      setTimeout(() => setIsUpdatingCalendar(false), PAUSE)
      setCurrentYear(currentYear + (direction === 'backward' ? -1 : 1))
      setDateRange(WHOLE_YEAR)
    },

    handleDownloadLeaves: () =>
      helpers.submit(download, {
        filters: { holiday_requests_start_date: start, holiday_requests_end_date: end },
      }),
  }
}

export const LeaveAssesmentsCtx = createContext<ReturnType<typeof useLeaveAssesments> | null>(null)

export const Provider = ({ children }: { children: ReactNode }) => (
  <LeaveAssesmentsCtx value={useLeaveAssesments()}>{children}</LeaveAssesmentsCtx>
)

export function useLeaveAssesmentsContext() {
  const assessment = use(LeaveAssesmentsCtx)
  if (!assessment) throw new Error('There is no leave assessment around this component')
  return assessment
}
