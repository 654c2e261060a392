import { Animated } from 'react-native'
import { Text, type TextProps } from '../controls/Text'
import { GROWTH } from '../controls/TextGrowth'
import { useGlide } from '../motion/useGlide'
import { useTheme } from '../theme/ThemeContext'

/** How far a label and the text under it stand from the top of their box: the same in fields of every kind. */
export const FLOATING_TOP = 5
export const TEXT_TOP = 25.5

type FloatingLabelProps = TextProps & {
  isFloating: boolean
  /** There is no text field that bears its name. */
  isSpoken?: boolean
  /** Distance from the top of the box while the label stands in for the text. */
  restingTop: number
  /** Distance from the sides of the box. */
  inset: number
}

/** A label that stands where the text will be, then glides to the top of the box and gets smaller. */
export function FloatingLabel({ isFloating, isSpoken = false, restingTop, inset, ...textProps }: FloatingLabelProps) {
  const { size } = useTheme().typography
  const height = useGlide(isFloating ? 1 : 0)
  const between = (resting: number, floating: number) =>
    height.interpolate({ inputRange: [0, 1], outputRange: [resting, floating] })

  return (
    <Animated.View
      aria-hidden={!isSpoken}
      style={{
        position: 'absolute',
        top: 0,
        left: inset,
        right: inset,
        pointerEvents: 'none',
        transformOrigin: 'left top',
        transform: [{ translateY: between(restingTop, FLOATING_TOP) }, { scale: between(1, size.size6 / size.size5) }],
      }}
    >
      <Text size="size5" weight="semibold" numberOfLines={1} maxFontSizeMultiplier={GROWTH.field} {...textProps} />
    </Animated.View>
  )
}
