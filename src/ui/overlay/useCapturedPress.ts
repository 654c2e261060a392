import { useState, type RefObject } from 'react'
import type { GestureResponderEvent, View, ViewProps } from 'react-native'

/** How far a finger may wander and still press, in points. */
const SLACK = 12

/** Makes a press anywhere in a view call `onPress` instead of what the controls in it do. */
export function useCapturedPress(_view: RefObject<View | null>, onPress: (() => void) | null): ViewProps {
  const [start, setStart] = useState<{ x: number; y: number } | null>(null)
  if (!onPress) return {}

  const release = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    setStart(null)
    if (start && Math.hypot(pageX - start.x, pageY - start.y) < SLACK) onPress()
  }

  const handlers = {
    onStartShouldSetResponderCapture: () => true,
    onResponderGrant: ({ nativeEvent }: GestureResponderEvent) =>
      setStart({ x: nativeEvent.pageX, y: nativeEvent.pageY }),
    onResponderRelease: release,
    onResponderTerminate: () => setStart(null),
    // Screen readers press without a touch.
    onClickCapture: (event: GestureResponderEvent) => {
      event.stopPropagation()
      onPress()
    },
  }
  return { ...handlers, style: { opacity: start ? 0.5 : 1 } }
}
