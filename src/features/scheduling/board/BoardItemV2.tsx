import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import type { CalendarEntry } from '@/features/bookings'
import { useT } from '@/i18n'
import { attempt, Avatar, GROWTH, theme } from '@/ui'
import { eventsOf, extractEventFromDate, type BoardEvent, type BoardRow } from './rules'

type BoardItemV2Props = {
  item: BoardRow
  /** The days of the week as the header and as the cache write them. */
  datesArr: readonly string[]
  fullDatesArr: readonly string[]
  /** The week is still on its way: its cells are grey and take no press. */
  isWaiting: boolean
  handleSelectItem: (shift: CalendarEntry) => void
  handleAdd: (day: string, item: BoardRow) => unknown
}

/**
 * One row of the board. A week of many talents has thousands of controls and texts, so these are the platform's own: the
 * kit's would make the turn to another week take nearly twice as long.
 */
export function BoardItemV2(props: BoardItemV2Props) {
  const { item, datesArr, fullDatesArr, isWaiting, handleSelectItem, handleAdd } = props
  const t = useT()
  const events = eventsOf(item)
  return (
    <View style={styles.row}>
      <Head item={item} />
      {/* Keys are places: another week takes over what is drawn, where new elements would cost more. */}
      {fullDatesArr.map((day, index) => {
        const place = `${item.name}, ${datesArr[index + 1]}`
        return (
          <View key={index} style={isWaiting ? styles.waiting : styles.cell}>
            {extractEventFromDate(events, day).map((event, order) => (
              <Entry key={order} event={event} place={place} onSelect={handleSelectItem} />
            ))}
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={`${t('brv_label_add')}, ${place}`}
              disabled={isWaiting}
              onPress={() => attempt(() => handleAdd(day, item))}
              style={styles.add}
            >
              <Text {...IN_CELL} style={styles.plus}>
                +
              </Text>
            </Pressable>
          </View>
        )
      })}
    </View>
  )
}

function Head({ item }: { item: BoardRow }) {
  const { width } = useWindowDimensions()
  const size = (width / 8) * 0.7
  return (
    <View style={styles.head}>
      {item.id === 'unassigned' ? (
        <View style={[styles.unassigned, { width: size, height: size, borderRadius: size / 2 }]}>
          <Text {...IN_CELL} aria-hidden style={styles.initial}>
            U
          </Text>
        </View>
      ) : (
        <Avatar avatarUrl={item.avatar_url} size={size} />
      )}
      <Text {...IN_CELL} numberOfLines={1} style={styles.name}>
        {item.name}
      </Text>
    </View>
  )
}

type EntryProps = { event: BoardEvent; place: string; onSelect: (shift: CalendarEntry) => void }

/** A press on a booking opens it. There is nothing to open of leave. */
function Entry({ event, place, onSelect }: EntryProps) {
  const t = useT()
  const { shift, leaveType = '', startTime, endTime } = event
  const { service, manage_booking_service } = shift?.booking ?? {}
  const name = `${t(service?.name ?? leaveType)}, ${startTime} - ${endTime}, ${place}`
  const content = (
    <>
      <View style={styles.corner} />
      <Text {...IN_CELL} style={styles.times}>{`${startTime}\n${endTime}`}</Text>
      {shift ? null : (
        <Text {...IN_CELL} numberOfLines={1} style={styles.name}>
          {t(leaveType)}
        </Text>
      )}
    </>
  )
  if (!shift) {
    return (
      <View accessible accessibilityRole="image" accessibilityLabel={name} style={[styles.entry, styles.leave]}>
        {content}
      </View>
    )
  }
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={name}
      onPress={() => attempt(() => onSelect(shift))}
      style={[styles.entry, { backgroundColor: manage_booking_service?.color }]}
    >
      {content}
    </Pressable>
  )
}

const IN_CELL = { maxFontSizeMultiplier: GROWTH.narrow }

const { colors, typography } = theme
const { regular, semibold } = typography.family.nunito

const CELL = {
  flex: 1,
  minHeight: 64,
  borderWidth: 0.5,
  borderStyle: 'dashed',
  borderColor: colors.border.default,
} as const

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  // At the top, where it is seen however many shifts stand beside it.
  head: { flex: 1, alignItems: 'center', gap: 2, paddingHorizontal: 2, paddingVertical: 6 },
  unassigned: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.border.default },
  initial: { fontFamily: semibold, fontSize: typography.size.size5, color: colors.text.dark4 },
  name: { maxWidth: '100%', fontFamily: regular, fontSize: 8, color: colors.text.default },
  cell: CELL,
  waiting: { ...CELL, backgroundColor: colors.background.dark },
  entry: { alignItems: 'center', margin: 1, paddingVertical: 4, borderRadius: 2 },
  leave: { backgroundColor: colors.palettes.gray1 },
  corner: {
    position: 'absolute',
    top: 0,
    left: 0,
    borderTopWidth: 7,
    borderRightWidth: 7,
    borderTopColor: colors.text.default,
    borderRightColor: 'transparent',
  },
  times: { textAlign: 'center', fontFamily: semibold, fontSize: typography.size.size8, color: colors.text.default },
  add: { flexGrow: 1, minHeight: 28, alignItems: 'center', justifyContent: 'center' },
  plus: { fontFamily: regular, fontSize: typography.size.size5, color: colors.palettes.gray3 },
})
