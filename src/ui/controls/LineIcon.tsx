// Line icons made of bars with round ends. They need no icon font, so they cost nothing at start and are there at once.
import { View, type StyleProp, type ViewStyle } from 'react-native'

type Line = readonly [fromX: number, fromY: number, toX: number, toY: number]

const GRID = 24

const SHAPES = {
  'chevron-left': [
    [15, 18, 9, 12],
    [9, 12, 15, 6],
  ],
  'chevron-right': [
    [9, 18, 15, 12],
    [15, 12, 9, 6],
  ],
  'chevron-down': [
    [6, 9, 12, 15],
    [12, 15, 18, 9],
  ],
  check: [
    [4, 12, 9, 17],
    [9, 17, 20, 6],
  ],
  close: [
    [6, 6, 18, 18],
    [18, 6, 6, 18],
  ],
  add: [
    [12, 5, 12, 19],
    [5, 12, 19, 12],
  ],
  'drag-handle': [
    [4, 10, 20, 10],
    [4, 14, 20, 14],
  ],
} satisfies Record<string, readonly Line[]>

export type LineIconName = keyof typeof SHAPES

type LineIconProps = {
  name: LineIconName
  size?: number
  color: string
  /** Thickness of the lines at size 24. */
  stroke?: number
  style?: StyleProp<ViewStyle>
}

export function LineIcon({ name, size = GRID, color, stroke = 2, style }: LineIconProps) {
  return (
    <View aria-hidden style={[{ width: size, height: size }, style]}>
      {SHAPES[name].map((line) => (
        <View key={line.join()} style={[barOf(line as Line, stroke, size / GRID), { backgroundColor: color }]} />
      ))}
    </View>
  )
}

function barOf([fromX, fromY, toX, toY]: Line, stroke: number, scale: number): ViewStyle {
  const length = Math.hypot(toX - fromX, toY - fromY) + stroke
  return {
    position: 'absolute',
    width: length * scale,
    height: stroke * scale,
    borderRadius: (stroke / 2) * scale,
    // Moved by transforms alone: layout would round the places to whole pixels, and ends would not meet.
    transform: [
      { translateX: ((fromX + toX - length) / 2) * scale },
      { translateY: ((fromY + toY - stroke) / 2) * scale },
      { rotate: `${Math.atan2(toY - fromY, toX - fromX)}rad` },
    ],
  }
}
