import { useRef, useState } from 'react'
import type { GestureResponderEvent, LayoutChangeEvent, ViewProps } from 'react-native'
import { attempt } from '../controls/lock'

/** A panel is held by its upper end; what scrolls below keeps its own movement. */
const HANDLE = 80
/** The panel goes when pulled this far, or flung faster than this (points, points per millisecond). */
const FAR = 120
const FAST = 0.5

/** Lets a finger pull a panel down and away: `offset` is how far it is pulled. */
export function useSwipeDown(onSwiped?: () => void) {
  const start = useRef({ x: 0, y: 0, time: 0, isAtHandle: false })
  const top = useRef(0)
  const [offset, setOffset] = useState(0)

  const pulled = ({ nativeEvent: { pageX, pageY, timestamp } }: GestureResponderEvent) => {
    const { x, y, time } = start.current
    return { across: Math.abs(pageX - x), down: pageY - y, time: timestamp - time }
  }

  const handlers: ViewProps = {
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      top.current = nativeEvent.layout.y
    },
    onStartShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY, timestamp } }) => {
      start.current = { x: pageX, y: pageY, time: timestamp, isAtHandle: pageY - top.current < HANDLE }
      return false
    },
    // Where it holds no control the panel takes the finger at once: the layer beneath would keep it for good.
    onStartShouldSetResponder: () => start.current.isAtHandle,
    onMoveShouldSetResponder: (event) => {
      const { across, down } = pulled(event)
      return start.current.isAtHandle && down > 8 && down > 2 * across
    },
    onResponderMove: (event) => setOffset(Math.max(pulled(event).down, 0)),
    onResponderRelease: (event) => {
      const { down, time } = pulled(event)
      setOffset(0)
      if (onSwiped && (down > FAR || (down > 0 && down / time > FAST))) attempt(onSwiped)
    },
    onResponderTerminate: () => setOffset(0),
  }

  return { offset, handlers: onSwiped ? handlers : null }
}
