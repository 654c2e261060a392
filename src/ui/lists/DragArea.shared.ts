import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

/** How long a press lasts before it lifts what lies under it, in milliseconds. */
export const LONG_PRESS = 250

/** Down, or up. */
export type Step = 1 | -1

/** Heights are measured from the top of the area. */
export type DragAreaProps = {
  onLift: (y: number) => void
  onMove: (y: number) => void
  onDrop: () => void
  /** The keyboard moves what has the focus, at `y`, one step. */
  onStep: (y: number, step: Step) => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}
