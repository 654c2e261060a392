import { View } from 'react-native'
import { sizeTeller, type CellProps } from './Cell.shared'

/** Phones order what they read by where it stands, so a plain view will do. */
export const Cell = ({ index: _index, onLayout, ...rest }: CellProps) => (
  <View {...rest} onLayout={sizeTeller(onLayout)} />
)
