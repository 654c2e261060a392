import { useWindowDimensions } from 'react-native'

/** Above the keyboard of a phone that is held sideways there is room for the focused field alone. */
export const LOW_WINDOW = 500

/** Whether a bar of buttons rises above the keyboard: in windows higher than `least`. */
export const useRoomForBar = (least = LOW_WINDOW) => useWindowDimensions().height > least
