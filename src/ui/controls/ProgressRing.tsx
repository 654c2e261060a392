import type { ReactNode } from 'react'
import { Animated, View, type StyleProp, type ViewStyle } from 'react-native'
import { Circle, Svg } from '@/platform/drawing'
import { useGlide } from '../motion/useGlide'
import { useTheme } from '../theme/ThemeContext'

type RingPart = {
  /** Of the whole ring. What is no number counts as 0. */
  percent: number
  color: string
}

type ProgressRingProps = {
  accessibilityLabel: string
  /** Clockwise from the top. A single one tells how far something has come. */
  parts: RingPart[]
  /** The ring's outer diameter. */
  size: number
  thickness: number
  /** Colour of what the parts leave free. */
  restColor?: string
  /** Stands in the middle. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** A ring whose coloured parts glide to their new ends. */
export function ProgressRing({
  accessibilityLabel,
  parts,
  size,
  thickness,
  restColor,
  children,
  style,
}: ProgressRingProps) {
  const { background } = useTheme().colors
  const ends = endsOf(parts)
  const progress = {
    role: 'progressbar',
    'aria-valuemin': 0,
    'aria-valuenow': Math.round(ends[0] ?? 0),
    'aria-valuemax': 100,
  } as const
  const circle = { cx: size / 2, cy: size / 2, r: (size - thickness) / 2, strokeWidth: thickness, fill: 'none' }

  return (
    <View style={[styles.frame, { width: size, height: size }, style]}>
      <View
        accessible
        accessibilityLabel={accessibilityLabel}
        {...(parts.length === 1 ? progress : { role: 'img' })}
        style={styles.ring}
      >
        <Svg width={size} height={size}>
          <Circle {...circle} stroke={restColor ?? background.dark} />
          {/* All begin at the top, and earlier ones cover later ones. */}
          {parts.map(({ color }, index) => <Arc key={index} {...circle} stroke={color} end={ends[index]} />).reverse()}
        </Svg>
      </View>
      {children}
    </View>
  )
}

/** Where each part ends, in percent of the ring. */
function endsOf(parts: RingPart[]) {
  let end = 0
  return parts.map(({ percent }) => (end = Math.min(end + Math.max(percent || 0, 0), 100)))
}

const MovingCircle = Animated.createAnimatedComponent(Circle)

type ArcProps = { cx: number; cy: number; r: number; strokeWidth: number; fill: string; stroke: string; end?: number }

/** From the start of the ring to `end`: a single dash, as long as the whole ring, is pushed back by the rest. */
function Arc({ end = 0, ...circle }: ArcProps) {
  const length = 2 * Math.PI * circle.r
  const rest = useGlide(length * (1 - end / 100))
  return <MovingCircle {...circle} strokeDasharray={length} strokeDashoffset={rest} />
}

const styles = {
  frame: { alignItems: 'center', justifyContent: 'center' },
  // Circles begin at the right.
  ring: { position: 'absolute', top: 0, left: 0, transform: [{ rotate: '-90deg' }] },
} as const
