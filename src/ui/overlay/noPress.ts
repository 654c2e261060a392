import type { ViewProps } from 'react-native'

/** For a view whose controls take no press for a moment. Phones know the second tap of a double one by itself (`isRepeated`). */
export const noPress: ViewProps = {}
