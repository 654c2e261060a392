import { View, type ViewStyle } from 'react-native'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { Text } from './Text'
import { GROWTH } from './TextGrowth'

/** How many of something wait for the user, in white on red; nothing where none do. */
export function CountBubble({ count }: { count?: number }) {
  const themed = useThemedStyles(styles)
  if (!count) return null
  return (
    <View style={themed.bubble}>
      <Text maxFontSizeMultiplier={GROWTH.narrow} size="size7" weight="bold" color="white" text={String(count)} />
    </View>
  )
}

const styles = ({ colors }: Theme) =>
  ({
    bubble: {
      minWidth: 20,
      alignItems: 'center',
      paddingHorizontal: 6,
      borderRadius: 10,
      backgroundColor: colors.palettes.red3,
    },
  }) satisfies Record<string, ViewStyle>
