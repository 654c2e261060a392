/*
 * Lays out a label above a value, with an optional chevron at the far end. It handles no presses
 * and keeps no state.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useTheme } from '../theme/ThemeContext'
import { LineIcon } from './LineIcon'
import { Text } from './Text'

type SelectProps = { label?: string; value?: string; showArrow?: boolean; style?: StyleProp<ViewStyle> }

/** Shows a choice under its label. What opens the choices, a `PopupMenu` say, goes around it. */
export function Select({ label = 'Label', value = 'Value', showArrow = false, style }: SelectProps) {
  const { gray3 } = useTheme().colors.palettes
  return (
    <View style={[styles.row, style]}>
      <View style={styles.texts}>
        <Text size="size6" weight="semibold" color="light" text={label} />
        <Text size="size5" weight="semibold" color="default" text={value} />
      </View>
      {showArrow ? <LineIcon name="chevron-down" size={20} color={gray3} /> : null}
    </View>
  )
}

/**
 * React Native doesn't shrink a view by default. `flexShrink` lets long texts give way, so that
 * they don't push the chevron out of the row.
 */
const styles = {
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  texts: { flexShrink: 1 },
} as const
