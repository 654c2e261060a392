// Keeps what is being typed above the keyboard.
import { useKeyboardState } from 'react-native-keyboard-controller'

export {
  KeyboardAwareScrollView,
  KeyboardAvoidingView,
  KeyboardProvider,
  KeyboardStickyView,
} from 'react-native-keyboard-controller'

export const useIsKeyboardUp = () => useKeyboardState(({ isVisible }) => isVisible)
