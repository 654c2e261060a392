// Toasts let every touch through to what lies beneath. So it is the app around them that feels a finger swipe one away.
import type { ViewProps } from 'react-native'
import ToastHost from 'react-native-toast-message'
import { toastHeight } from './place'

type ToastPlace = {
  /** Where the toast begins, seen from the end of the screen to which it goes. */
  edge: number
  /** 1 for a toast that goes upwards. */
  direction: 1 | -1
}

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
    if (!place) return false
    const depth = (start - place.edge) * place.direction
    const isSwipe = depth >= 0 && depth <= toastHeight() && (start - nativeEvent.pageY) * place.direction > SLACK
    // Not only once the finger is ours: text fields don't give theirs away.
    if (isSwipe) ToastHost.hide()
    return isSwipe
  },
}
