import Animated, { cubicBezier, useReducedMotion } from 'react-native-reanimated'
import { CURVE, MOVE, type MovingProps } from './Moving.shared'

/** A view whose opacity and transform glide to their new values; where motion is unwelcome, the opacity alone. */
export function Moving({ isHeld, style, ...rest }: MovingProps) {
  const isStill = useReducedMotion()
  const transitionProperty = isHeld || isStill ? (['opacity'] as const) : (['opacity', 'transform'] as const)
  return <Animated.View {...rest} style={[GLIDE, { transitionProperty: [...transitionProperty] }, style]} />
}

const GLIDE = { transitionDuration: MOVE, transitionTimingFunction: cubicBezier(...CURVE) }
