import type { ViewProps, ViewStyle } from 'react-native'

/** For a view that something covers: neither screen readers nor, in the browser (`inert`), the keyboard reach into it. */
export const beneath = (isCovered: boolean) => ({ 'aria-hidden': isCovered, inert: isCovered }) as ViewProps

/** For a view that waits out of sight. It keeps its size, and so the place to which its lists are scrolled. */
export const UNSEEN = {
  opacity: 0,
  pointerEvents: 'none',
  // For the browser alone: keys don't reach it.
  visibility: 'hidden',
} as ViewStyle
