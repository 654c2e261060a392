import { useRef } from 'react'
import { View } from 'react-native'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { globalStyles, TabOptions, type SheetReference } from '@/ui'
import { TimeSheetExceModal } from '../export/TimeSheetExceModal'
import { TimesheetSheets } from '../TimesheetSheets'
import { useTimesheet, type TimesheetTab } from '../useTimesheet'
import { CalendarOfTalent } from '../views/CalendarOfTalent'
import { LoadingMark } from './LoadingMark'
import { ReviewBar } from './ReviewBar'
import { useReviewHeader } from './useReviewHeader'

/** A manager reviews the time of one talent, week by week or month by month. */
export function TimeSheetsView({ route }: ScreenProps<'CustomerTimesheetsView'>) {
  const { talentId, talentName } = route.params
  const t = useT()
  const timesheet = useTimesheet({ talentId })
  const { state, setters } = timesheet
  const exportSheet = useRef<SheetReference>(null)
  useReviewHeader({ talentName, timesheet, onExport: () => exportSheet.current?.open() })

  const tabs: { value: TimesheetTab; label: string }[] = [
    { value: 'week', label: t('brv_label_weekly') },
    { value: 'month', label: t('brv_label_monthly') },
  ]
  return (
    <View style={globalStyles.container}>
      <View style={globalStyles.padding16}>
        <TabOptions options={tabs} selectedItem={state.selectedTab} setSelectedItem={setters.setSelectedTab} />
      </View>
      <View style={globalStyles.flex1}>
        <CalendarOfTalent timesheet={timesheet} />
        {state.isLoadingTimesheets ? <LoadingMark /> : null}
      </View>
      <ReviewBar timesheet={timesheet} />
      <TimesheetSheets timesheet={timesheet} talentId={talentId} />
      <TimeSheetExceModal reference={exportSheet} talentId={talentId} />
    </View>
  )
}
