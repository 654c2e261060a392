// Browsers bring the focused field into view by themselves.
import type { ReactNode } from 'react'
import { ScrollView, View, type ScrollViewProps, type ViewProps } from 'react-native'

type Ignored = { bottomOffset?: number; extraKeyboardSpace?: number }

export const KeyboardAwareScrollView = ({ bottomOffset, extraKeyboardSpace, ...props }: ScrollViewProps & Ignored) => (
  <ScrollView {...props} />
)

export { View as KeyboardAvoidingView }

export const KeyboardStickyView = ({ enabled, ...props }: ViewProps & { enabled?: boolean }) => <View {...props} />

export const KeyboardProvider = ({ children }: { children: ReactNode }) => children

/** A phone's: it covers a part of the window. */
export const useKeyboardHeight = () => 0
