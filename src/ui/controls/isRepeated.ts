import type { GestureResponderEvent } from 'react-native'

/** Whether a press may be the second half of a double one. Of touches, the time between both decides. */
export const isRepeated = (press?: GestureResponderEvent) => press?.nativeEvent !== undefined
