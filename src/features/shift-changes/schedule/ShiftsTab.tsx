/*
 * Joins the talent's week with a filter sheet and a filter button in the header. One result of
 * useShiftsHook is shared by all three: the container draws from it, the button opens the sheet
 * through its refs, and `apply` writes the sheet's choice back, turns the week and closes the
 * sheet.
 */
import { View } from 'react-native'
import { FilterButton, globalStyles, useHeaderRight } from '@/ui'
import { FilterSheet, type ScheduleFilter } from './FilterSheet'
import { ShiftsTabContainer } from './ShiftsTabContainer'
import { useShiftsHook } from './useShiftsHook'

/** The talent's own schedule. */
export function ShiftsTab() {
  const hook = useShiftsHook()
  const { states, setters, refs } = hook

  const apply = ({ selectedEventTypes, calendarDate }: ScheduleFilter) => {
    setters.setSelectedEventsToShow(selectedEventTypes)
    setters.setSelectedDate(calendarDate)
    // Also when that date was applied before, and the user has turned to another week since.
    refs.week_view.current?.goToDate(calendarDate)
    refs.filters.close()
  }

  useHeaderRight(<FilterButton isOn={states.isNarrowed} size={24} onPress={() => refs.filters.open()} />)

  return (
    <View style={globalStyles.container}>
      <ShiftsTabContainer hook={hook} />
      <FilterSheet
        reference={refs.filters.reference}
        selectedEventsToShow={states.selectedEventsToShow}
        selectedDate={states.selectedDate}
        onBottomButtonPress={apply}
      />
    </View>
  )
}
