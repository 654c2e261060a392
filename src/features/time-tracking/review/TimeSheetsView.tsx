import { useRef } from 'react'
import { View } from 'react-native'
import type { ScreenProps } from '@/app/routes'
import { globalStyles, type SheetReference } from '@/ui'
import { TimeSheetExceModal } from '../export/TimeSheetExceModal'
import { TimesheetSheets } from '../TimesheetSheets'
import { useTimesheet } from '../useTimesheet'
import { CalendarOfTalent } from '../views/CalendarOfTalent'
import { PeriodTabs } from '../views/PeriodTabs'
import { LoadingMark } from './LoadingMark'
import { ReviewBar } from './ReviewBar'
import { useReviewHeader } from './useReviewHeader'

/** A manager reviews the time of one talent, week by week or month by month. */
export function TimeSheetsView({ route }: ScreenProps<'CustomerTimesheetsView'>) {
  const { talentId, talentName } = route.params
  const timesheet = useTimesheet({ talentId })
  const exportSheet = useRef<SheetReference>(null)
  useReviewHeader({ talentName, timesheet, onExport: () => exportSheet.current?.open() })

  return (
    <View style={globalStyles.container}>
      <PeriodTabs timesheet={timesheet} tabs={['week', 'month']} />
      <View style={globalStyles.flex1}>
        <CalendarOfTalent timesheet={timesheet} />
        {timesheet.state.isLoadingTimesheets ? <LoadingMark /> : null}
      </View>
      <ReviewBar timesheet={timesheet} />
      <TimesheetSheets timesheet={timesheet} talentId={talentId} />
      <TimeSheetExceModal reference={exportSheet} talentId={talentId} />
    </View>
  )
}
