// Keeps what is being typed above the keyboard.
import { createContext, use, type ComponentProps } from 'react'
import type { ViewProps } from 'react-native'
import {
  KeyboardAvoidingView as AvoidingView,
  KeyboardAwareScrollView as AwareScrollView,
  useKeyboardHandler,
  useKeyboardState,
  type NativeEvent,
} from 'react-native-keyboard-controller'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'

export { KeyboardProvider } from 'react-native-keyboard-controller'

/** How much of the window it covers; nothing while it is away. */
export const useKeyboardHeight = () => useKeyboardState(({ height }) => height)

/** Whether what stands around ends above the keyboard already. */
const EndsAbove = createContext(false)

/** Lower than any window. */
const FAR = 10_000

/**
 * Turned off while the keyboard is up, the library's own view would keep the room that it had made, for good. This one
 * looks for the keyboard below the window instead.
 */
export const KeyboardAvoidingView = ({ enabled = true, children, ...props }: ComponentProps<typeof AvoidingView>) => (
  <AvoidingView {...props} keyboardVerticalOffset={enabled ? 0 : -FAR}>
    <EndsAbove value={enabled}>{children}</EndsAbove>
  </AvoidingView>
)

/** For the last field, which is to stand clear of a bar. */
const REST = 60

/** Makes room for the keyboard once: nearly none where a `KeyboardAvoidingView` around it has made it. */
export function KeyboardAwareScrollView(props: ComponentProps<typeof AwareScrollView>) {
  const height = useKeyboardHeight()
  return <AwareScrollView extraKeyboardSpace={use(EndsAbove) ? Math.min(REST - height, 0) : 0} {...props} />
}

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
