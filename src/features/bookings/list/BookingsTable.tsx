import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ComponentProps } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { DateRange, globalStyles, QueryList, Search, theme, Touchable } from '@/ui'
import { BookingsListItemInfo } from '../details/BookingsListItemInfo'
import type { ShownBooking } from '../rules'
import { BookingsListItem } from './BookingsListItem'
import { BookingsSortMenu } from './BookingsSortMenu'
import type { BookingsTab } from './useBookingsTab'

type BookingsTableProps = Pick<ComponentProps<typeof QueryList<ShownBooking>>, 'ListEmptyComponent'> & {
  tab: BookingsTab
  /** Unless given, a pressed booking opens in a sheet. */
  onSelectItem?: (booking: Booking) => void
  /** It is the talent's own list. */
  isTalent?: boolean
  showTalentDetails?: boolean
  hasStatusOrder?: boolean
}

/** Rows of bookings, to be searched, sorted, scrolled and opened. */
export function BookingsTable(props: BookingsTableProps) {
  const { tab, onSelectItem, isTalent, showTalentDetails, hasStatusOrder, ...list } = props
  const t = useT()
  const { state, memos, eventHandlers, apis, refs } = tab
  const { details } = refs
  // What rows use stands by itself: with its object it would change on every page, and all rows would be drawn again.
  const { groupOf } = memos
  const { onGiveRating, toggleGroup } = eventHandlers
  const open = onSelectItem ?? eventHandlers.onSelectItem
  return (
    <>
      <View style={styles.tools}>
        <Search
          inputProps={{ value: state.searchText, onChangeText: eventHandlers.onSearchTextChange }}
          searchContainerStyle={globalStyles.flex1}
        />
        <BookingsSortMenu order={state.filter} hasStatus={hasStatusOrder} onPressView={eventHandlers.handleSortFilter}>
          <Touchable accessibilityLabel={t('brv_label_sort')} style={styles.sort}>
            <MaterialIcons name="sort" size={24} color={theme.colors.text.default} />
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
            onSelectItem={open}
            onGiveRating={onGiveRating}
            isTalent={isTalent}
          />
        )}
        // Early enough for a fling: rows that come late would all have to be drawn in one frame.
        onEndReachedThreshold={1.5}
        contentContainerStyle={styles.rows}
        {...list}
      />
      <DateRange
        open={state.dateRangeVisible}
        onClose={eventHandlers.onCloseDateRangePicker}
        setDateRange={eventHandlers.handleDateRange}
      />
      <BookingsListItemInfo
        reference={details.reference}
        itemId={details.item?.id}
        preview={details.item}
        isSubBooking={details.item?.isSubBooking}
        isTalent={isTalent}
        statusButtons
        showStatusHeader
        showTalentDetails={showTalentDetails}
        onGiveRating={onGiveRating}
      />
    </>
  )
}

const styles = {
  tools: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  sort: { padding: 4 },
  // The last row can be scrolled out from under a floating button.
  rows: { paddingBottom: 88 },
} satisfies Record<string, ViewStyle>
