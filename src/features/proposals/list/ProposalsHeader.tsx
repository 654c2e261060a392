/*
 * Gives a list its search field, filter button and sort menu, all working on the filter object
 * that is passed in. It keeps no search or sort state itself, so two lists with different filters
 * don't affect each other. Supplier and status are chosen in the sheet that the filter button
 * opens.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { FilterButton, globalStyles, PopupMenu, Search, theme, Touchable, useSheet } from '@/ui'
import { FiltersSheet } from './FiltersSheet'
import type { ProposalsFilter } from './useProposalsFilter'

/** What each sorts by, the highest first. */
const ORDERS = [
  ['-budget', 'brv_label_budget'],
  ['-average_rating', 'brv_label_top_ranked_proposal'],
  ['-total_timeslots_completed', 'brv_label_most_hired'],
  ['-offered_booking_timeslots_count', 'brv_label_most_timeslots_offered'],
  ['-total_timeslots_in_minutes', 'brv_label_most_working_hours_offered'],
] as const

/**
 * showStatusFilter goes straight on to the sheet. It is false for a list with a fixed status,
 * where a chosen status would have no effect.
 */
type ProposalsHeaderProps = { filter: ProposalsFilter; showStatusFilter: boolean }

/** Searches, narrows and sorts a list of proposals. */
export function ProposalsHeader({ filter, showStatusFilter }: ProposalsHeaderProps) {
  const t = useT()
  // The sheet below is rendered whether it is open or not, so picks that it keeps aren't lost by
  // closing it.
  const filters = useSheet()
  // Search text and sort order reach the filter at once, while supplier and status wait until the
  // sheet is saved. isNarrowed looks at these last two only, so searching or sorting doesn't turn
  // the filter button on.
  const { states, setters } = filter
  return (
    <View style={styles.row}>
      <Search
        inputProps={{ value: states.searchText, onChangeText: setters.setSearchText }}
        searchInputStyle={styles.search}
        searchContainerStyle={globalStyles.flex1}
      />
      <FilterButton
        isOn={states.isNarrowed}
        size={24}
        hitSlop={4}
        onPress={() => filters.open()}
        style={styles.button}
      />
      <PopupMenu options={ORDERS.map(([id, title]) => ({ id, title: t(title) }))} onPressView={setters.setSelectedSort}>
        <Touchable accessibilityLabel={t('brv_label_sort')} hitSlop={4} style={styles.button}>
          <MaterialIcons name="sort" size={24} color={theme.colors.text.default} />
        </Touchable>
      </PopupMenu>
      <FiltersSheet reference={filters.reference} filter={filter} showStatusFilter={showStatusFilter} />
    </View>
  )
}

/**
 * The search field and the buttons share the height of 45 to line up in the row; change them
 * together.
 */
const styles = {
  row: { ...globalStyles.rowAlignCenter, gap: 8, paddingHorizontal: 16 },
  search: { height: 45 },
  button: { ...globalStyles.iconContainer, width: 45, height: 45, paddingHorizontal: 0 },
} satisfies Record<string, ViewStyle>
