/*
 * Shows the signed-in user's own time as a list, a week or a month. A single useTimesheet result
 * holds the chosen tab, the filters and the events, and it is handed on to the tabs, the calendar
 * and the sheets, so they all act on the same state. The header buttons open the export and filter
 * modals, which are mounted below the events.
 */
import { useUserSettingsContext } from '@/api'
import type { ScreenProps } from '@/app/routes'
import { FilterButton, ListPage, useHeaderRight, useSheet } from '@/ui'
import { TimeSheetExceModal } from '../export/TimeSheetExceModal'
import { HeaderButtons } from '../HeaderButtons'
import { TimesheetSheets } from '../TimesheetSheets'
import { useTimesheet } from '../useTimesheet'
import { CalendarOfTalent } from '../views/CalendarOfTalent'
import { Default } from '../views/Default'
import { PeriodTabs } from '../views/PeriodTabs'
import { TimeSheeFilterModal } from './TimeSheeFilterModal'

/** All of the talent's own time. */
export function TimeSheetsList({ route }: ScreenProps<'Timesheet'>) {
  const { getActiveUserID: talentId } = useUserSettingsContext()
  const timesheet = useTimesheet({ talentId })
  const { state, setters, eventHandlers, apis } = timesheet
  const exporting = useSheet()
  const filtering = useSheet()

  useHeaderRight(
    <HeaderButtons onExport={() => exporting.open()}>
      <FilterButton isOn={state.isNarrowed} onPress={() => filtering.open()} />
    </HeaderButtons>,
  )

  // The filter modal gets setListRange and not setDateRange, because the latter moves the calendar
  // while a week or a month is shown.
  return (
    <ListPage>
      <PeriodTabs timesheet={timesheet} tabs={['list', 'week', 'month']} />
      {state.selectedTab === 'list' ? (
        <Default events={state.events} query={apis.query} onPressEvent={eventHandlers.onSelectEvent} />
      ) : (
        <CalendarOfTalent timesheet={timesheet} />
      )}
      <TimesheetSheets timesheet={timesheet} talentId={talentId} isBreakAllowed={route.params?.mode === 'mode1'} />
      <TimeSheetExceModal reference={exporting.reference} isTalent defaultExportAll />
      <TimeSheeFilterModal
        reference={filtering.reference}
        hideRange={state.selectedTab !== 'list'}
        setSelectedFilters={setters.setSelectedFilters}
        setDateRange={setters.setListRange}
      />
    </ListPage>
  )
}
