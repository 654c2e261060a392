/*
 * Draws a person, with their shift if there is one, as the content of a radio button. The parent
 * holds the choice, passing `checked` in and learning of a press through `onSelect`.
 */
import { View, type ViewStyle } from 'react-native'
import type { ShiftManager } from '@/api/olderShifts'
import { Avatar, globalStyles, RadioButton, Text } from '@/ui'
import { ShiftItem } from '../cards'
import { shiftOf, shortName } from './rules'

type ShiftRowProps = {
  user: { name?: string; avatar_url?: string } | null
  /**
   * Null leaves the person alone in the row, which can still be chosen.
   */
  shift: ShiftManager | null
  size?: number
  checked: boolean
  /**
   * Declared without a parameter: the handlers are expected to set their choice, not to switch it
   * on and off by a value.
   */
  onSelect: () => void
}

/** Somebody with a shift of theirs, to be chosen. */
export const ShiftRow = ({ user, shift, size = 40, checked, onSelect }: ShiftRowProps) => (
  <RadioButton accessibilityLabel={user?.name} value={checked} onValueChange={onSelect} style={styles.row}>
    <View style={styles.person}>
      <Avatar shape="square" size={size} avatarUrl={user?.avatar_url} />
      <Text size="size6" weight="semibold" color="default" text={shortName(user?.name)} />
    </View>
    {shift ? <ShiftItem {...shiftOf(shift)} style={globalStyles.flex1} /> : null}
  </RadioButton>
)

const styles = {
  row: { gap: 10 },
  person: { flex: 0.7, gap: 4 },
} satisfies Record<string, ViewStyle>
