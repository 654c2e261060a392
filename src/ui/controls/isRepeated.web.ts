import type { GestureResponderEvent } from 'react-native'

/** Whether a press is the second tap of a double one. The browser counts them; a key brings no such event. */
export const isRepeated = ({ nativeEvent }: GestureResponderEvent) =>
  ((nativeEvent as unknown as MouseEvent | undefined)?.detail ?? 0) > 1
