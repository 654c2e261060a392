/*
 * Draws an on/off switch whose look follows `value` alone. `value` picks the target of one
 * animated offset, which both shifts the thumb and fades in the coloured layer that covers the
 * track. A press only reports the opposite value through `handleOnPress`, so a caller that ignores
 * it leaves the switch where it was.
 */
import { Animated, type TextStyle } from 'react-native'
import { useGlide } from '../motion/useGlide'
import { useTheme } from '../theme/ThemeContext'
import { Touchable, type TouchableProps } from './Touchable'

/**
 * The thumb starts at the padding of 2 and is 24 wide, so at 18 its right edge lies at 2 + 18 + 24
 * = 44 of the track's 45.
 */
const TRAVEL = 18
const SPRING = { damping: 15, stiffness: 100, mass: 1, restSpeedThreshold: 0.001, restDisplacementThreshold: 0.001 }

type RNSwitchProps = Omit<TouchableProps, 'onPress' | 'children'> & {
  value: boolean
  /** Gets the opposite of `value`; the switch moves when `value` does. */
  handleOnPress: (value: boolean) => unknown
  activeTrackColor?: string
  inActiveTrackColor?: string
  thumbColor?: string
}

export function RNSwitch({
  value,
  handleOnPress,
  activeTrackColor = '#007AFF',
  inActiveTrackColor = '#F2F5F7',
  thumbColor = '#FFF',
  disabled = false,
  style,
  ...rest
}: RNSwitchProps) {
  // Both matter only while disabled: gray2 is the bare track, blue2 the layer over it when `value`
  // is true.
  const { blue2, gray2 } = useTheme().colors.palettes
  const offset = useGlide(value ? TRAVEL : 0, SPRING)
  // The colour has changed as soon as the thumb has begun to move.
  const on = offset.interpolate({ inputRange: [0, 1], outputRange: [0, 1], extrapolate: 'clamp' })

  return (
    <Touchable
      accessibilityRole="switch"
      aria-checked={value}
      activeOpacity={1}
      {...rest}
      disabled={disabled}
      onPress={() => handleOnPress(!value)}
      style={[styles.track, { backgroundColor: disabled ? gray2 : inActiveTrackColor }, style]}
    >
      <Animated.View
        style={[styles.onTrack, { backgroundColor: disabled && value ? blue2 : activeTrackColor, opacity: on }]}
      />
      <Animated.View style={[styles.thumb, { backgroundColor: thumbColor, transform: [{ translateX: offset }] }]} />
    </Touchable>
  )
}

const styles = {
  track: { width: 45, padding: 2, overflow: 'hidden', borderRadius: 36.5 },
  onTrack: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  thumb: {
    width: 24,
    height: 24,
    borderRadius: 24,
    boxShadow: '0 2px 2.62px rgba(0, 0, 0, 0.23)',
  },
} satisfies Record<string, TextStyle>
