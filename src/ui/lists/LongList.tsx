import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list'
import type { Ref } from 'react'
import { ActivityIndicator, Platform } from 'react-native'
import { useTheme } from '../theme/ThemeContext'

const IS_BROWSER = Platform.OS === 'web'

/** A list of any length, such as one below a search field: it recycles its rows, which take taps while the keyboard is up. */
export function LongList<Item>(props: FlashListProps<Item> & { ref?: Ref<FlashListRef<Item>> }) {
  const { blue3 } = useTheme().colors.palettes
  // Browsers have no gesture for it, and so no mark that something loads.
  const isMarkedByUs = IS_BROWSER && props.refreshing
  return (
    <FlashList
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={IS_BROWSER ? 'none' : 'on-drag'}
      // A search brings other rows: the list shows them from the top, not from where it was.
      maintainVisibleContentPosition={FROM_TOP}
      {...props}
      ListHeaderComponent={
        isMarkedByUs ? <ActivityIndicator color={blue3} style={{ padding: 8 }} /> : props.ListHeaderComponent
      }
    />
  )
}

const FROM_TOP = { disabled: true }
