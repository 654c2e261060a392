import { View, type ViewStyle } from 'react-native'
import { Avatar, globalStyles, RadioButton, Text } from '@/ui'
import { ShiftItem, shiftOf, type ShownBooking } from './ShiftItem'

type TalentItemWithShiftProps<Item> = {
  /** Handed to `onCheck`. */
  item?: Item
  user?: { name?: string; avatar_url?: string } | null
  booking?: ShownBooking | null
  /** In place of the shift's own colour. */
  color?: string
  disabled?: boolean
  checked?: boolean
  onCheck?: (item: Item, isChecked: boolean) => void
  showRadioButton?: boolean
}

/** A colleague with a shift of theirs. */
export function TalentItemWithShift<Item>(props: TalentItemWithShiftProps<Item>) {
  const { item, user, booking, color, disabled, checked, onCheck, showRadioButton = true } = props
  return (
    <View style={styles.row}>
      {showRadioButton ? (
        <RadioButton
          accessibilityLabel={user?.name}
          value={checked}
          disabled={disabled}
          checkedIconProps={SMALL}
          uncheckedIconProps={SMALL}
          onValueChange={(value) => item && onCheck?.(item, value)}
        />
      ) : null}
      <View style={styles.person}>
        <Avatar shape="square" size={24} avatarUrl={user?.avatar_url} />
        <Text size="size6" weight="semibold" color="default" text={user?.name} />
      </View>
      <ShiftItem {...shiftOf(booking)} {...(color && { color })} style={styles.shift} />
    </View>
  )
}

const SMALL = { size: 20 }

const styles = {
  row: { ...globalStyles.rowAlignCenter, gap: 10 },
  person: { flex: 0.7, gap: 4 },
  shift: { flex: 1 },
} satisfies Record<string, ViewStyle>
