/*
 * Puts the review of one talent together around a single timesheet object. The header, tabs,
 * calendar, sheets and footer all get that same object, so a selection made in one place shows up
 * in the others, such as in the counts of the review bar.
 */
import { View } from 'react-native'
import type { ScreenProps } from '@/app/routes'
import { globalStyles, ListPage, useSheet } from '@/ui'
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
  const exporting = useSheet()
  useReviewHeader({ talentName, timesheet, onExport: () => exporting.open() })

  // The inner view encloses just the calendar and the loading mark, because the mark is positioned
  // absolutely and shall float above the calendar rather than the whole page.
  return (
    <ListPage footer={<ReviewBar timesheet={timesheet} />}>
      <PeriodTabs timesheet={timesheet} tabs={['week', 'month']} />
      <View style={globalStyles.flex1}>
        <CalendarOfTalent timesheet={timesheet} />
        {timesheet.state.isLoadingTimesheets ? <LoadingMark /> : null}
      </View>
      <TimesheetSheets timesheet={timesheet} talentId={talentId} />
      <TimeSheetExceModal reference={exporting.reference} talentId={talentId} />
    </ListPage>
  )
}
