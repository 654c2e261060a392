import { View } from 'react-native'
import { sizeTeller, type CellProps } from './Cell.shared'
import { useRowPresses } from './pressedRows'

/** Phones order what they read by where it stands, so a plain view will do. */
export const Cell = ({ index: _index, onLayout, ...rest }: CellProps) => (
  <View {...rest} pointerEvents={useRowPresses()} onLayout={sizeTeller(onLayout)} />
)
