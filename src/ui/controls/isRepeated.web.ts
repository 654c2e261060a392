import type { GestureResponderEvent } from 'react-native'

/** Whether a press is the second tap of a double one. The browser counts them. */
export const isRepeated = ({ nativeEvent }: GestureResponderEvent) => (nativeEvent as unknown as MouseEvent).detail > 1
