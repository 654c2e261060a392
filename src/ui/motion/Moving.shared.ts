import type { Ref } from 'react'
import type { View, ViewProps } from 'react-native'

/** How long a movement takes, in milliseconds. */
export const MOVE = 300

/** Quick at first, then gently to rest. */
export const CURVE = [0.32, 0.72, 0, 1] as const

export type MovingProps = ViewProps & {
  ref?: Ref<View>
  /** A finger holds it: it follows at once. */
  isHeld?: boolean
}
