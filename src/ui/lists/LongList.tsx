import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list'
import type { ReactNode, Ref } from 'react'
import { ActivityIndicator, Platform } from 'react-native'
import { Cell } from './Cell'
import { useTheme } from '../theme/ThemeContext'

const IS_BROWSER = Platform.OS === 'web'

/** A list of any length, such as one below a search field: it recycles its rows, which take taps while the keyboard is up. */
export function LongList<Item>(props: FlashListProps<Item> & { ref?: Ref<FlashListRef<Item>> }) {
  const { blue3 } = useTheme().colors.palettes
  // Where the list can't be pulled down, nothing else shows that it loads.
  const hasSpinner = props.refreshing && (IS_BROWSER || !props.onRefresh)
  const { ListHeaderComponent: Header } = props
  return (
    <FlashList
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={IS_BROWSER ? 'none' : 'on-drag'}
      // A search brings other rows: the list shows them from the top, not from where it was.
      maintainVisibleContentPosition={FROM_TOP}
      CellRendererComponent={Cell}
      {...props}
      ListHeaderComponent={
        <>
          {hasSpinner ? <ActivityIndicator color={blue3} style={{ padding: 8 }} /> : null}
          {typeof Header === 'function' ? <Header /> : (Header as ReactNode)}
        </>
      }
    />
  )
}

const FROM_TOP = { disabled: true }
