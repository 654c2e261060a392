/*
 * Lays out a themed row in which the text keeps its place in the middle, while the caller's
 * `style` can override the row's own margins.
 */
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { Text } from './Text'

/** Two rules with a text between them. */
export function Divider({ text, style }: { text?: string; style?: StyleProp<ViewStyle> }) {
  const themed = useThemedStyles(styles)
  return (
    <View style={[themed.row, style]}>
      <View style={themed.rule} />
      <Text text={text} size="size5" weight="semibold" color="light" align="center" style={themed.text} />
      <View style={themed.rule} />
    </View>
  )
}

/**
 * Both rules grow alike: in a row of 300, a text of 80 with its margins of 10 leaves 100 for each.
 */
const styles = ({ colors }: Theme) =>
  ({
    row: { flexDirection: 'row', alignItems: 'center', marginVertical: 15 },
    rule: { flex: 1, height: 1, backgroundColor: colors.border.default },
    text: { marginHorizontal: 10 },
  }) satisfies Record<string, TextStyle>
