import type { GestureResponderEvent } from 'react-native'

/** Whether a press may be the second half of a double one. The browser counts them. */
export const isRepeated = ({ nativeEvent }: GestureResponderEvent) => (nativeEvent as unknown as MouseEvent).detail > 1
