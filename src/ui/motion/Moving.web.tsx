// The browser moves things by itself, on its own thread: no library needs to load before the first sheet opens.
import { View, type ViewStyle } from 'react-native'
import { CURVE, MOVE, type MovingProps } from './Moving.shared'

/** A view whose opacity and transform glide to their new values; where motion is unwelcome, the opacity alone. */
export function Moving({ isHeld, style, ...rest }: MovingProps) {
  const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches
  return <View {...rest} style={[glide(isHeld || isStill ? 'opacity' : 'opacity, transform'), style]} />
}

const glide = (transitionProperty: string) =>
  ({
    transitionProperty,
    transitionDuration: `${MOVE}ms`,
    transitionTimingFunction: `cubic-bezier(${CURVE})`,
  }) as ViewStyle
