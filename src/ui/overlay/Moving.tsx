import Animated, { cubicBezier, useReducedMotion } from 'react-native-reanimated'
import { CURVE, MOVE, type MovingProps } from './Moving.shared'

/** A view whose opacity and transform glide to their new values. */
export function Moving({ style, ...rest }: MovingProps) {
  const transitionProperty = useReducedMotion() ? ['opacity' as const] : ['opacity' as const, 'transform' as const]
  return <Animated.View {...rest} style={[GLIDE, { transitionProperty }, style]} />
}

const GLIDE = { transitionDuration: MOVE, transitionTimingFunction: cubicBezier(...CURVE) }
