/*
 * Shows a rating as two rows of stars on top of each other, the upper one clipped to the width of
 * the rating. Touches, arrow keys and accessibility actions all pass through `rate`, which rounds,
 * clamps and stores the value. Touching and moving only preview it, while a release, a key or an
 * action also reports it through `finish`. When `readonly` is set, none of these handlers are
 * attached and the stars are announced as an image.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { useState } from 'react'
import {
  View,
  type AccessibilityActionEvent,
  type GestureResponderEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import { useT } from '@/i18n'
import { useTheme } from '../theme/ThemeContext'

type RatingProps = {
  startingValue?: number
  ratingCount?: number
  imageSize?: number
  readonly?: boolean
  /** Decimals that a rating may have. */
  fractions?: number
  onFinishRating?: (rating: number) => void
  ratingColor?: string
  /** Of the stars that aren't given. They are outlines then, since full ones would look given. */
  ratingBackgroundColor?: string
  accessibilityLabel?: string
  style?: StyleProp<ViewStyle>
}

/** A row of stars. A tap or a swipe rates. */
export function Rating({
  startingValue = 0,
  ratingCount = 5,
  imageSize = 40,
  readonly = false,
  fractions = 0,
  onFinishRating,
  ratingColor,
  ratingBackgroundColor,
  accessibilityLabel,
  style,
}: RatingProps) {
  const t = useT()
  const { palettes, background } = useTheme().colors
  const [started, setStarted] = useState(startingValue)
  const [rating, setRating] = useState(startingValue)
  // A new `startingValue` discards what the user rated. Storing it in `started` during the render
  // ends the loop, as the next pass finds both equal. Passing the same value again changes
  // nothing.
  if (started !== startingValue) {
    setStarted(startingValue)
    setRating(startingValue)
  }

  // The smallest change of a rating: 1 for no decimals, 0.1 for one.
  const step = 10 ** -fractions
  const ratingAt = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.locationX / imageSize
  const rate = (next: number) => {
    // Counts in steps and rounds up, so a touch at 130 with stars of 40 is 3.25 and gives 4, or
    // 3.3 with one decimal. The 0.001 absorbs floating-point noise: 0.2 + 0.1 would otherwise
    // round up to 0.4. The lower bound of one step means that no input brings the rating back to
    // 0.
    const steps = Math.min(Math.max(Math.ceil(next / step - 0.001), 1), ratingCount / step)
    // Multiplying brings noise back, as 33 * 0.1 is 3.3000000000000003, and `toFixed` removes it.
    const rounded = Number((steps * step).toFixed(fractions))
    setRating(rounded)
    return rounded
  }
  const finish = (next: number) => {
    // Takes the returned number because `rating` keeps its old value until the next render.
    const rounded = rate(next)
    onFinishRating?.(rounded)
  }
  const name = accessibilityLabel ?? t('brv_label_rating')
  const picture = { accessibilityRole: 'image', accessibilityLabel: `${name}, ${rating} / ${ratingCount}` } as const
  const control = {
    accessibilityRole: 'adjustable',
    accessibilityLabel: name,
    'aria-valuemin': 0,
    'aria-valuemax': ratingCount,
    'aria-valuenow': rating,
    'aria-valuetext': `${rating} / ${ratingCount}`,
    focusable: true,
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
      finish(rating + (nativeEvent.actionName === 'increment' ? step : -step)),
    onKeyDown: ({ key }: { key: string }) => {
      if (key === 'ArrowRight') finish(rating + step)
      if (key === 'ArrowLeft') finish(rating - step)
    },
    onStartShouldSetResponder: () => true,
    // Refuses to hand the touch over, so a list around the stars can't take a swipe away halfway.
    onResponderTerminationRequest: () => false,
    onResponderGrant: (event: GestureResponderEvent) => rate(ratingAt(event)),
    onResponderMove: (event: GestureResponderEvent) => rate(ratingAt(event)),
    onResponderRelease: (event: GestureResponderEvent) => finish(ratingAt(event)),
  } as const

  return (
    <View
      accessible
      {...(readonly ? picture : control)}
      style={[styles.row, { width: imageSize * ratingCount, cursor: readonly ? 'auto' : 'pointer' }, style]}
    >
      <Stars
        name={ratingBackgroundColor ? 'star-outline' : 'star'}
        count={ratingCount}
        size={imageSize}
        color={ratingBackgroundColor ?? background.dark}
      />
      <View style={[styles.filled, { width: imageSize * rating }]}>
        <Stars name="star" count={ratingCount} size={imageSize} color={ratingColor ?? palettes.yellow7} />
      </View>
    </View>
  )
}

/**
 * The icon draws the first star itself and its children add the other `count - 1`, so `count` must
 * be at least 1: `repeat` throws on a negative number.
 */
type StarsProps = { name: 'star' | 'star-outline'; count: number; size: number; color: string }

/** One text: lists hold hundreds of stars. Each is as wide as it is high; the room after the last keeps them in line. */
const Stars = ({ name, count, size, color }: StarsProps) => (
  <Ionicons name={name} size={size} color={color} style={[styles.stars, { width: size * (count + 1) }]}>
    {String.fromCodePoint(Number(Ionicons.glyphMap[name])).repeat(count - 1)}
  </Ionicons>
)

const styles = {
  row: { alignSelf: 'center' },
  // A touch must hit the row itself: places are measured from there.
  stars: { pointerEvents: 'none' },
  filled: { position: 'absolute', top: 0, left: 0, overflow: 'hidden', pointerEvents: 'none' },
} as const
