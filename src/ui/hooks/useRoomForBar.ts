import { useWindowDimensions } from 'react-native'

/** Above the keyboard of a phone that is held sideways there is room for the focused field alone. */
export const useRoomForBar = () => useWindowDimensions().height > 500
