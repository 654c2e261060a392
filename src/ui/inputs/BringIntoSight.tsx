import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useReveal } from './FormScroll'

type BringIntoSightProps = {
  /** What is wrong. Whenever it is another one, the form scrolls here. */
  when: unknown
  children: ReactNode
}

/** Around what shows in its own way that something is wrong: a field by its colour, say. `FieldError` does it by itself. */
export const BringIntoSight = ({ when, children }: BringIntoSightProps) => (
  <View ref={useReveal<View>(when)}>{children}</View>
)
