import { StyleSheet, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

const points = (size?: DimensionValue | object) => (typeof size === 'number' ? size : 0)

/** For what scrolls down to the window's lower edge: its end can be scrolled above what the phone draws there. */
export function useClearOfEdge(style: StyleProp<ViewStyle>) {
  const { bottom } = useSafeAreaInsets()
  const {
    padding,
    paddingVertical = padding,
    paddingBottom = paddingVertical,
    ...rest
  } = StyleSheet.flatten(style) ?? {}
  return { ...rest, padding, paddingVertical, paddingBottom: points(paddingBottom) + bottom }
}
