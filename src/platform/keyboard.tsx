// Keeps what is being typed above the keyboard.
import type { ViewProps } from 'react-native'
import { useKeyboardHandler, useKeyboardState, type NativeEvent } from 'react-native-keyboard-controller'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'

export { KeyboardAwareScrollView, KeyboardAvoidingView, KeyboardProvider } from 'react-native-keyboard-controller'

export const useIsKeyboardUp = () => useKeyboardState(({ isVisible }) => isVisible)

/**
 * Stands on the keyboard. The library has such a view, too, but moves it without React Native's knowledge: a finger that
 * slides a little on one of its buttons would count as having left the button, and press nothing.
 */
export function KeyboardStickyView({ enabled = true, ...props }: ViewProps & { enabled?: boolean }) {
  const height = useSharedValue(0)
  const follow = (keyboard: NativeEvent) => {
    'worklet'
    height.set(keyboard.height)
  }
  useKeyboardHandler({ onMove: follow, onInteractive: follow, onEnd: follow }, [])
  const risen = useAnimatedStyle(() => ({ transform: [{ translateY: enabled ? -height.get() : 0 }] }))
  return <Animated.View {...props} style={risen} />
}
