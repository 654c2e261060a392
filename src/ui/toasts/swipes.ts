// Toasts let every touch through to what lies beneath. So it is the app around them that feels a finger swipe one away.
import type { ViewProps } from 'react-native'
import ToastHost from 'react-native-toast-message'

type ToastPlace = { top: number; bottom: number; isAtBottom: boolean }

let place: ToastPlace | null = null

/** Tells where the toast is; answers what takes that back. */
export function feelSwipes(next: ToastPlace) {
  place = next
  return () => {
    place = null
  }
}

/** A finger that moved less may still mean to press. */
const SLACK = 6

let start = 0

/** For the view around the app. */
export const swipesToasts: ViewProps = {
  onStartShouldSetResponderCapture: ({ nativeEvent }) => {
    start = nativeEvent.pageY
    return false
  },
  onMoveShouldSetResponderCapture: ({ nativeEvent }) => {
    if (!place || start < place.top || start > place.bottom) return false
    const down = nativeEvent.pageY - start
    return (place.isAtBottom ? down : -down) > SLACK
  },
  onResponderGrant: () => ToastHost.hide(),
}
