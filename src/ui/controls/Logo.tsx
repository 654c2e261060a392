import { View } from 'react-native'
import { theme } from '../theme/theme'
import { Text } from './Text'

/** The app's mark above its name. Drawn from plain views, so that it is there at once. */
export function Logo({ color = theme.colors.palettes.blue3 }: { color?: string }) {
  const bar = { height: 12, borderRadius: 6, backgroundColor: color }
  return (
    <View accessibilityRole="image" accessibilityLabel="Brovanta" style={{ alignItems: 'center', gap: 16 }}>
      <View aria-hidden style={{ width: 72, gap: 8 }}>
        <View style={[bar, { width: 44 }]} />
        <View style={[bar, { width: 52, marginLeft: 20 }]} />
        <View style={[bar, { width: 44 }]} />
      </View>
      <Text aria-hidden size="size3" weight="bold" style={{ color }}>
        Brovanta
      </Text>
    </View>
  )
}
