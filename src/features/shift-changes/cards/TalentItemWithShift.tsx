/*
 * Lays out a colleague beside a shift, either as plain content or inside a radio button. The
 * caller owns the choice: `checked` comes in, and a press goes out through `onCheck` together with
 * `item`.
 */
import { View, type ViewStyle } from 'react-native'
import { Avatar, globalStyles, RadioButton, Text } from '@/ui'
import { ShiftItem, type ShiftItemProps } from './ShiftItem'

type TalentItemWithShiftProps<Item> = {
  /** Handed to `onCheck`. */
  item?: Item
  user?: { name?: string; avatar_url?: string } | null
  shift?: ShiftItemProps
  disabled?: boolean
  checked?: boolean
  onCheck?: (item: Item, isChecked: boolean) => void
  showRadioButton?: boolean
}

/** A colleague with a shift of theirs. */
export function TalentItemWithShift<Item>(props: TalentItemWithShiftProps<Item>) {
  const { item, user, shift, disabled, checked, onCheck, showRadioButton = true } = props
  const content = (
    <>
      <View style={styles.person}>
        <Avatar shape="square" size={24} avatarUrl={user?.avatar_url} />
        <Text size="size6" weight="semibold" color="default" text={user?.name} />
      </View>
      <ShiftItem {...shift} style={styles.shift} />
    </>
  )
  // `checked`, `disabled` and `onCheck` have no effect in this form, as nothing here can be
  // pressed.
  if (!showRadioButton) return <View style={styles.row}>{content}</View>
  // Without an `item` a press is ignored, since there would be nothing to hand to `onCheck`.
  return (
    <RadioButton
      accessibilityLabel={user?.name}
      value={checked}
      disabled={disabled}
      checkedIconProps={SMALL}
      uncheckedIconProps={SMALL}
      onValueChange={(value) => item && onCheck?.(item, value)}
      style={styles.row}
    >
      {content}
    </RadioButton>
  )
}

/**
 * Gives the ticked and the unticked icon the same size, so the row doesn't move when the choice
 * changes.
 */
const SMALL = { size: 20 }

const styles = {
  row: { ...globalStyles.rowAlignCenter, gap: 10 },
  person: { flex: 0.7, gap: 4 },
  shift: { flex: 1 },
} satisfies Record<string, ViewStyle>
