/*
 * Draws one tab of bookings with its search field, sort menu, date range picker, detail sheet and
 * feedback modal. `useBookingsTab` holds the state, and this component wires it to the parts. A
 * row reports a press or a rating through the handlers, the hook's `selectedItem` then says which
 * booking the sheet and the modal are about, and the refs give the hook a hold on both. The search
 * text and the chosen order go back to the same hook, whose `rows` feed the list.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import type { QueryParams } from '@/api/params'
import { useT } from '@/i18n'
import { DateRange, globalStyles, QueryList, Search, Touchable, useTheme } from '@/ui'
import { useBookingsTab } from '../hooks/useBookingsTab'
import { ratedUserId } from '../rules'
import { BookingsListItemInfo } from '../sheets/BookingsListItemInfo'
import { FeedbackModal } from '../sheets/FeedbackModal'
import { BookingsListItem } from './BookingsListItem'
import { BookingsSortMenu } from './BookingsSortMenu'

/**
 * `type` and `filters` go to the hook untouched; nothing else here depends on them.
 */
export type BookingsListProps = { type: 'upcoming' | 'historic'; filters?: QueryParams }

/** One tab of the user's bookings: to be searched, sorted, scrolled and opened. */
export function BookingsList({ type, filters }: BookingsListProps) {
  const t = useT()
  // The icon takes its colour as a prop, so it is read from the theme at render time, unlike the
  // styles below, which are built once.
  const { colors } = useTheme()
  const { state, memos, setters, eventHandlers, refs, apis } = useBookingsTab({ type, filters })
  // Undefined while nothing is selected, hence the `?.` below: the sheet and the modal are
  // rendered even then.
  const { selectedItem } = state
  // What rows use stands by itself: with its object it would change on every page, and all rows would be drawn again.
  const { groupOf } = memos
  // Rows get these three directly. `onGiveRating` also goes to the detail sheet, so a rating
  // starts the same way from either place. A booking may appear both by itself and inside a group,
  // and the row keys keep those apart: "booking-12" and "in-group-12".
  const { openBooking, onGiveRating, toggleGroup } = eventHandlers

  return (
    <View style={globalStyles.flex1}>
      <View style={styles.tools}>
        <Search
          inputProps={{ value: state.searchText, onChangeText: eventHandlers.onSearchTextChange }}
          searchContainerStyle={globalStyles.flex1}
        />
        <BookingsSortMenu order={state.filter} onPressView={eventHandlers.handleSortFilter}>
          <Touchable accessibilityLabel={t('brv_label_sort')} style={styles.sort}>
            <MaterialIcons name="sort" size={24} color={colors.text.default} />
          </Touchable>
        </BookingsSortMenu>
      </View>
      <QueryList
        query={apis.list}
        data={memos.rows}
        keyExtractor={({ id, isSubBooking }) => `${isSubBooking ? 'in-group' : 'booking'}-${id}`}
        renderItem={({ item }) => (
          <BookingsListItem
            item={item}
            group={groupOf(item)}
            onToggleGroup={toggleGroup}
            onSelectItem={openBooking}
            onGiveRating={onGiveRating}
          />
        )}
        contentContainerStyle={styles.rows}
      />
      <DateRange
        open={state.dateRangeVisible}
        onClose={eventHandlers.onCloseDateRangePicker}
        setDateRange={eventHandlers.handleDateRange}
      />
      <BookingsListItemInfo
        reference={refs.bookingDetailsSheetRef}
        itemId={selectedItem?.id}
        preview={selectedItem}
        isSubBooking={selectedItem?.isSubBooking}
        statusButtons
        showStatusHeader
        showTalentDetails={!memos.isTalent}
        onGiveRating={onGiveRating}
      />
      <FeedbackModal
        title={t(memos.isTalent ? 'brv_label_give_feedback_customer' : 'brv_label_give_feedback_to_talent')}
        itemId={selectedItem?.id}
        receiverInfo={{ id: ratedUserId(selectedItem, memos.isTalent) }}
        feedbackModalRef={refs.feedbackModalRef}
        setShowRatingModal={setters.setShowRatingModal}
      />
    </View>
  )
}

/**
 * Outside the component, so each render hands over the same style objects.
 */
const styles = {
  tools: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  sort: { padding: 4 },
  // The last row can be scrolled out from under the floating button.
  rows: { paddingBottom: 88 },
} satisfies Record<string, ViewStyle>
