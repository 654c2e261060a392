/*
 * Draws the row of a booking or of a group, and under its facts the state of the group's query
 * while the group is open. It reads the booking in two forms: the item as listed gives the number,
 * the budget and the proposals, while its own share gives the picture, the period, the status and
 * whether there is a place for feedback. Whether a group is open is decided by the parent, which
 * hears of presses through callbacks.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import {
  Avatar,
  Chevron,
  globalStyles,
  NO_CONTROL,
  NotLoaded,
  SmallSpinner,
  StatusBadge,
  Text,
  theme,
  Touchable,
} from '@/ui'
import { FACT, TITLE } from '../looks'
import { getBookingType, getBudgetInKr, isBookingCompleted, isGroupBooking, type ShownBooking } from '../rules'
import { useOwnShare } from '../useOwnShare'
import { GiveRatingButton } from './GiveRatingButton'
import { ProposalsLink } from './ProposalsLink'
import { getRowId, getRowPeriod, standingFor } from './rules'

type GroupQuery = { data: unknown; isFetching: boolean; error: unknown; refetch: () => unknown }

type BookingsListItemProps = {
  /** One that was listed inside its group carries `isSubBooking`. */
  item: ShownBooking
  onSelectItem: (booking: Booking) => void
  /**
   * Handed on to GiveRatingButton, which appears once the own share is completed. Without it a
   * press on that button does nothing.
   */
  onGiveRating?: (booking: Booking) => void
  /** Given while the group that the row stands for is open. */
  group?: { query: GroupQuery }
  /**
   * Hears a press on the chevron. The row looks open only after the parent answers by passing
   * group.
   */
  onToggleGroup?: (booking: Booking) => void
  containerStyle?: StyleProp<ViewStyle>
  /** The row is in the talent's own list. */
  isTalent?: boolean
}

/** One booking, or one group of them, in a list. */
export function BookingsListItem(props: BookingsListItemProps) {
  const { item, onSelectItem, onGiveRating, group, onToggleGroup, containerStyle, isTalent = false } = props
  const t = useT()
  const { isSubBooking = false, accepts_proposals } = item
  // A booking inside a group has no chevron and no group state to show, so it counts as closed
  // even if a group is passed for it.
  const isOpen = Boolean(group) && !isSubBooking
  const service = item.service ? t(item.service.name) : ''
  // With id 812 and booking_group_id 40, the row of the group says 40 and the row of the booking
  // inside it says 812.
  const id = `${t('brv_label_id')}: ${getRowId(item)}`
  const own = useOwnShare()(item)
  const { start, end } = getRowPeriod(own)
  // A group opens on its least settled booking: if 24 has status 2 while 25 and 26 have status 1,
  // the row with id 24 opens 25. A row without listed bookings opens its own.
  const open = () => onSelectItem(standingFor(item))

  return (
    <Touchable {...NO_CONTROL} onPress={open} style={[styles.row, isSubBooking && styles.inGroup, containerStyle]}>
      <Avatar avatarUrl={own.assigned_booking_talents?.[0]?.talent?.avatar_url} shape="square" size={32} />
      <View style={styles.facts}>
        <View style={styles.head}>
          <Touchable accessibilityLabel={`${service}, ${id}`} hitSlop={0} onPress={open} style={globalStyles.flex1}>
            <Text {...TITLE} numberOfLines={1} text={service} />
          </Touchable>
          {isGroupBooking(item) && !isSubBooking ? (
            <Touchable
              accessibilityLabel={t('brv_label_view_bookings')}
              aria-expanded={isOpen}
              onPress={() => onToggleGroup?.(item)}
            >
              <Chevron isUp={isOpen} />
            </Touchable>
          ) : null}
          <StatusBadge status={standingFor(own).status_id} />
        </View>
        <View style={styles.period}>
          <Ionicons name="calendar-outline" size={16} color={theme.colors.palettes.gray4} />
          <Text {...FACT} text={`${start}\n${end}`} />
        </View>
        <Text {...FACT} text={id} />
        {accepts_proposals && item.budget_enabled ? (
          <Text {...FACT} text={`${t('brv_label_budget')}: ${getBudgetInKr(item)}`} />
        ) : null}
        {accepts_proposals ? <Text {...FACT} text={getBookingType(item, t)} /> : null}
        {accepts_proposals ? <ProposalsLink booking={item} showUnread={!isTalent} /> : null}
        {isBookingCompleted(own) ? <GiveRatingButton item={item} onGiveRating={onGiveRating} /> : null}
        {isOpen && group ? <GroupState {...group.query} /> : null}
      </View>
    </Touchable>
  )
}

/** Says why the bookings of an open group aren't below it. */
function GroupState({ data, isFetching, error, refetch }: GroupQuery) {
  // Data comes first: once it is there, neither a later refetch nor its error shows up in the row.
  if (data) return null
  // Fetching is asked before the error, so a reload brings back the spinner in place of the
  // message.
  return isFetching ? <SmallSpinner /> : <NotLoaded error={error} onReload={refetch} />
}

/**
 * The row combines these in an array where later entries win: inGroup overrides the colours of
 * row, and containerStyle can override both.
 */
const styles = {
  row: {
    ...globalStyles.row,
    ...globalStyles.bgWhite,
    ...globalStyles.borderBottom1,
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  inGroup: { ...globalStyles.bgDark, borderColor: theme.colors.palettes.gray2 },
  facts: { flex: 1, gap: 4 },
  head: { ...globalStyles.rowAlignCenter, gap: 8 },
  period: { flexDirection: 'row', gap: 6 },
} satisfies Record<string, TextStyle>
