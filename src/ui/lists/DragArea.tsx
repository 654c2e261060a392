import { View } from 'react-native'
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler'
import { LONG_PRESS, type DragAreaProps } from './DragArea.shared'

/** Hears a long press and the movement after it. Until then the finger scrolls and presses as ever. */
export function DragArea({ onLift, onMove, onDrop, style, children }: DragAreaProps) {
  const drag = Gesture.Pan()
    .runOnJS(true)
    .activateAfterLongPress(LONG_PRESS)
    .onStart(({ y }) => onLift(y))
    .onUpdate(({ y }) => onMove(y))
    .onFinalize(onDrop)
  return (
    <GestureHandlerRootView style={style}>
      <GestureDetector gesture={drag}>
        <View collapsable={false} style={{ flex: 1 }}>
          {children}
        </View>
      </GestureDetector>
    </GestureHandlerRootView>
  )
}
