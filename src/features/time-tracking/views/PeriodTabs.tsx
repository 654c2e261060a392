/*
 * Offers the given tabs under translated labels. The selected tab is read from the timesheet and
 * written back to it, so nothing is kept here.
 */
import { View } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, TabOptions } from '@/ui'
import type { TimesheetOfTalent, TimesheetTab } from '../useTimesheet'

/**
 * Keyed by tab value: a new tab needs its label here.
 */
const LABELS = { list: 'brv_label_list_view', week: 'brv_label_weekly', month: 'brv_label_monthly' }

/** How a talent's time is shown. */
export function PeriodTabs({ timesheet, tabs }: { timesheet: TimesheetOfTalent; tabs: TimesheetTab[] }) {
  const t = useT()
  return (
    <View style={globalStyles.padding16}>
      <TabOptions
        options={tabs.map((value) => ({ value, label: t(LABELS[value]) }))}
        selectedItem={timesheet.state.selectedTab}
        setSelectedItem={timesheet.setters.setSelectedTab}
      />
    </View>
  )
}
