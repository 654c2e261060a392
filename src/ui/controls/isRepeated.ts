import type { GestureResponderEvent } from 'react-native'

/** How quickly the second tap of a double one follows, in milliseconds, and how near, in points. */
const SOON = 500
const NEAR = 20

let latest = { timestamp: -Infinity, pageX: 0, pageY: 0 }

/** Whether a press is the second tap of a double one. The touches' own times count: the app may hear of them late. */
export function isRepeated(press?: GestureResponderEvent) {
  const touch = press?.nativeEvent
  // Screen readers press without a touch.
  if (!touch?.timestamp) return false
  const { timestamp, pageX, pageY } = latest
  latest = touch
  return touch.timestamp - timestamp < SOON && Math.hypot(touch.pageX - pageX, touch.pageY - pageY) < NEAR
}
