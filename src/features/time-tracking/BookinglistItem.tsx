/*
 * Renders one booked shift as a radio row: the service with its booking id, start and end, and a
 * check mark when chosen. The row keeps no state; it compares its value with the selected one,
 * reports a press through onValueChange and then closes the picker's sheet.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type ViewStyle } from 'react-native'
import { format, type Time } from '@/api/helpers/time'
import { Avatar, globalStyles, LineIcon, Text, theme, Touchable, type SheetReference } from '@/ui'
import type { BookingOption } from './bookingOptions'

type BookinglistItemProps = {
  item: BookingOption
  /** Hears null when the chosen one is taken out again. */
  onValueChange: (value: string | null) => void
  /** The chosen shift. */
  selected?: string | null
  disabled?: boolean
  /** The picker's sheet, which a choice closes. */
  sheetRef: SheetReference | null
}

/**
 * A missing time becomes "--", so a shift without an end still fills both lines.
 */
const moment = (time: Time) => (time ? format(time, 'DD MMM, YYYY @ HH:mm') : '--')

/** A booking in the pickers of those who record time. */
export function BookinglistItem({ item, onValueChange, selected, disabled = false, sheetRef }: BookinglistItemProps) {
  const isSelected = selected === item.value
  // The id tells apart bookings of the same service.
  const name = `${item.serviceName} (${item.booking_id})`
  // Joined by a line break for the eye and by commas in the label for screen readers.
  const period = [moment(item.start_date), moment(item.end_date)]
  // Pressing the chosen row clears it: with "a" selected, pressing "a" reports null and pressing
  // "b" reports "b". The sheet closes in both cases, if there is one.
  const choose = () => {
    onValueChange(isSelected ? null : item.value)
    sheetRef?.close()
  }
  return (
    <Touchable
      role="radio"
      aria-checked={isSelected}
      accessibilityLabel={[name, ...period].join(', ')}
      disabled={disabled}
      hitSlop={0}
      onPress={choose}
      style={styles.row}
    >
      <Avatar shape="square" size={32} avatarUrl={item.talent?.avatar_url} />
      <View style={styles.facts}>
        <Text size="size5" weight="semibold" color="default" numberOfLines={1} text={name} />
        <View style={styles.period}>
          <Ionicons name="calendar-outline" size={16} color={theme.colors.palettes.gray4} />
          <Text size="size6" color="light2" text={period.join('\n')} />
        </View>
      </View>
      {isSelected ? <LineIcon name="check" size={20} color={theme.colors.palettes.blue3} /> : null}
    </Touchable>
  )
}

const styles = {
  row: { ...globalStyles.borderBottom1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  facts: { flex: 1, gap: 4 },
  period: { flexDirection: 'row', alignItems: 'center', gap: 8 },
} satisfies Record<string, ViewStyle>
