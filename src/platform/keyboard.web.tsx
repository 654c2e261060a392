// Browsers bring the focused field into view by themselves.
import type { ReactNode } from 'react'
import { ScrollView, View, type ScrollViewProps } from 'react-native'

type Ignored = { bottomOffset?: number; extraKeyboardSpace?: number }

export const KeyboardAwareScrollView = ({ bottomOffset, extraKeyboardSpace, ...props }: ScrollViewProps & Ignored) => (
  <ScrollView {...props} />
)

export { View as KeyboardAvoidingView }

export const KeyboardProvider = ({ children }: { children: ReactNode }) => children
