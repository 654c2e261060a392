import Ionicons from '@expo/vector-icons/Ionicons'
import { useWindowDimensions, View, type ViewStyle } from 'react-native'
import { GROWTH, Text, theme, Touchable } from '@/ui'

const { palettes } = theme.colors

/** What the steps of a shift look like, wherever they can be taken. */
const LOOKS = { play: 'blue3', stop: 'red3', pause: 'yellow3' } as const

type TrackerButtonProps = {
  icon: keyof typeof LOOKS
  label: string
  onPress: () => unknown
  /** Of the circle. A small one has its label beside it. */
  size?: 'small' | 'medium' | 'large'
}

const SIZES = {
  small: { circle: 50, symbol: 18 },
  medium: { circle: 128, symbol: 48 },
  large: { circle: 200, symbol: 80 },
}

/** Low screens have room for less. */
export const useCircle = (diameter: number) => Math.min(diameter, useWindowDimensions().height / 4)

/** A round button that begins, halts or ends a shift. */
export function TrackerButton({ icon, label, onPress, size = 'small' }: TrackerButtonProps) {
  const circle = useCircle(SIZES[size].circle)
  const isSmall = size === 'small'
  return (
    <Touchable
      // Another step in its place is another button, which waits for nothing that the first has begun.
      key={label}
      accessibilityLabel={label}
      onPress={onPress}
      hitSlop={isSmall ? 4 : 0}
      style={isSmall ? styles.beside : styles.below}
    >
      <View style={[styles.circle, { width: circle, height: circle, borderRadius: circle / 2 }]}>
        <Ionicons name={icon} size={SIZES[size].symbol} color={palettes[LOOKS[icon]]} aria-hidden />
      </View>
      <Text
        size={size === 'large' ? 'size3' : size === 'medium' ? 'size4' : 'size6'}
        weight="bold"
        color={isSmall ? 'default' : LOOKS[icon]}
        text={label}
        maxFontSizeMultiplier={isSmall ? undefined : GROWTH.narrow}
        style={isSmall && styles.label}
      />
    </Touchable>
  )
}

const styles = {
  beside: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: 10 },
  label: { flexShrink: 1 },
  below: { alignItems: 'center', gap: 24 },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palettes.white,
    boxShadow: '0 1px 8px rgba(0, 0, 0, 0.16)',
  },
} satisfies Record<string, ViewStyle>
