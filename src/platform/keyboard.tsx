// Keeps what is being typed above the keyboard.
export { KeyboardAwareScrollView, KeyboardAvoidingView, KeyboardProvider } from 'react-native-keyboard-controller'
