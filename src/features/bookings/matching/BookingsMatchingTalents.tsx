/*
 * Shows everybody a booking's request goes to, and lets the user send it again or assign a talent.
 * One hook brings the booking with its batches and actions; `useBatchRows` turns these into rows
 * and adds what was done with each. Pressing assign in a row opens the sheet with that row as its
 * item, and confirming there calls `handleAssignBooking`. The header acts on the whole list: it
 * reads it again or sends to all.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import {
  GROWTH,
  isAwaited,
  ListPage,
  PopupMenu,
  QueryList,
  Text,
  theme,
  Touchable,
  useHeaderRight,
  usePull,
} from '@/ui'
import { AssignBookingSheet } from './AssignBookingSheet'
import { BatchListItem, COLUMNS } from './BatchListItem'
import type { SendOption } from './rules'
import { useBatchRows } from './useBatchRows'
import { useBookingMatchingTalents } from './useBookingMatchingTalents'

/** To whom a booking has gone or will go, and when. */
export function BookingsMatchingTalents({ route }: ScreenProps<'BookingsMatchingTalents'>) {
  const matching = useBookingMatchingTalents(route.params.bookingId)
  // Takes the whole result of the hook above: its states make the rows, and its events and query
  // serve `send`.
  const { rows, eventHandlers } = useBatchRows(matching)
  const { isAssigning, isSendingToAll, activeBooking, isBookingAssigned } = matching.states
  const { query } = matching.apis
  const { refreshData, handleSendRequestToAll, handleAssignBooking } = matching.events
  // `open` is given the row that was pressed, and the sheet takes the talent's name from `item`.
  // There may be none yet, hence the `?.` below.
  const { assigning } = matching.refs
  // The header's button and pulling the list share this `onRefresh`.
  const { refreshing, onRefresh } = usePull(refreshData)
  useHeaderRight(<HeaderActions onRefresh={onRefresh} onSend={handleSendRequestToAll} />)

  return (
    <ListPage>
      <Headings isBookingAssigned={isBookingAssigned} />
      <QueryList
        query={query}
        refreshing={refreshing || isSendingToAll || isAwaited(query)}
        data={rows}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => (
          <BatchListItem
            {...eventHandlers}
            item={item}
            isBookingAssigned={isBookingAssigned}
            isMarketplaceBooking={Boolean(activeBooking?.accepts_proposals)}
            toggleAssignTalentSheet={assigning.open}
          />
        )}
      />
      <AssignBookingSheet
        reference={assigning.reference}
        booking={activeBooking}
        talent={assigning.item?.provider_name}
        isAssigning={isAssigning}
        onAssign={handleAssignBooking}
      />
    </ListPage>
  )
}

/**
 * Repeats the layout of the rows, so that each heading stands above its column. The empty chevron
 * column is there only while the booking is unassigned, because assigned rows have no chevron.
 */
function Headings({ isBookingAssigned }: { isBookingAssigned: boolean }) {
  const t = useT()
  const heading = { maxFontSizeMultiplier: GROWTH.narrow, size: 'size7', weight: 'bold', color: 'light' } as const
  return (
    <View style={styles.headings}>
      {isBookingAssigned ? null : <View style={COLUMNS.chevron} />}
      <Text {...heading} text={t('brv_label_resource')} style={COLUMNS.resource} />
      <Text {...heading} text={t('brv_label_scheduled_at')} style={COLUMNS.time} />
      <Text {...heading} text={t('brv_label_sent_at')} style={COLUMNS.time} />
    </View>
  )
}

type HeaderActionsProps = { onRefresh: () => unknown; onSend: (option: SendOption) => unknown }

/**
 * Unlike the menu in a row, this one passes no `optionItem`: the choice is for all recipients.
 */
function HeaderActions({ onRefresh, onSend }: HeaderActionsProps) {
  const t = useT()
  const options = [
    { id: 'send_normal' as const, title: t('brv_label_send_to_all_normal') },
    { id: 'send_intense' as const, title: t('brv_label_send_to_all_intense') },
  ]
  return (
    <View style={styles.actions}>
      <Touchable accessibilityLabel={t('brv_label_refresh')} onPress={onRefresh}>
        <MaterialIcons name="refresh" size={24} color={blue5} />
      </Touchable>
      <PopupMenu options={options} onPressView={onSend}>
        <Touchable accessibilityLabel={t('brv_label_options')}>
          <MaterialIcons name="more-vert" size={24} color={blue5} />
        </Touchable>
      </PopupMenu>
    </View>
  )
}

const { blue5 } = theme.colors.palettes

/**
 * The padding of 16 and the gap of 8 in `headings` equal those of the rows in BatchListItem. If
 * they differ, headings and columns no longer line up.
 */
const styles = {
  headings: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingVertical: 8 },
  actions: { flexDirection: 'row', gap: 16 },
} satisfies Record<string, ViewStyle>
