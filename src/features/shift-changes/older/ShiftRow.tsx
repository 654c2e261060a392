import { View, type ViewStyle } from 'react-native'
import type { ShiftManager } from '@/api/shiftManagers'
import { Avatar, globalStyles, NO_CONTROL, RadioButton, Text, Touchable } from '@/ui'
import { ShiftItem } from '../cards'
import { shiftOf, shortName } from './rules'

type ShiftRowProps = {
  user: { name?: string; avatar_url?: string } | null
  shift: ShiftManager | null
  size?: number
  checked: boolean
  onSelect: () => void
}

/** Somebody with a shift of theirs, to be chosen. */
export const ShiftRow = ({ user, shift, size = 40, checked, onSelect }: ShiftRowProps) => (
  <Touchable {...NO_CONTROL} onPress={onSelect} style={styles.row}>
    <RadioButton accessibilityLabel={user?.name} value={checked} onValueChange={onSelect} />
    <View style={styles.person}>
      <Avatar shape="square" size={size} avatarUrl={user?.avatar_url} />
      <Text size="size6" weight="semibold" color="default" text={shortName(user?.name)} />
    </View>
    {shift ? <ShiftItem {...shiftOf(shift)} style={globalStyles.flex1} /> : null}
  </Touchable>
)

const styles = {
  row: { ...globalStyles.rowAlignCenter, gap: 10 },
  person: { flex: 0.7, gap: 4 },
} satisfies Record<string, ViewStyle>
