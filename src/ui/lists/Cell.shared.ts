import type { Ref } from 'react'
import type { LayoutChangeEvent, View, ViewProps } from 'react-native'

/** What a list hands to the cell around each of its rows. */
export type CellProps = ViewProps & { index: number; ref?: Ref<View> }

/**
 * Sizes are told a moment after the row was laid out. A list that has become shorter meanwhile (a search, say) throws,
 * since it knows nothing any more of the row: that would end the app on phones.
 */
export const sizeTeller = (onLayout: ViewProps['onLayout']) => (event: LayoutChangeEvent) => {
  try {
    onLayout?.(event)
  } catch {
    // The row has left the list.
  }
}
