/*
 * Puts a search field above a list and keeps no state: typed text goes out through a handler and
 * comes back as a prop, and the rows drawn are the ones handed in.
 */
import type { ListRenderItem } from '@shopify/flash-list'
import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { Search } from '../inputs/Search'
import { LongList } from './LongList'
import globalStyles from '../theme/globalStyles'
import { useTheme } from '../theme/ThemeContext'

type ListViewProps<Entry> = {
  data?: readonly Entry[]
  renderItem?: ListRenderItem<Entry>
  /**
   * `data` and `renderItem` are left out because these props are spread last and would replace the
   * ones given directly.
   */
  flatListProps?: Partial<Omit<ComponentProps<typeof LongList<Entry>>, 'data' | 'renderItem'>>
  showSearchHeader?: boolean
  searchText?: string
  handleSearchText?: (text: string) => void
  /** Over what stands here: its `inputProps` replace the field's text and handler as well. */
  searchProps?: ComponentProps<typeof Search>
}

/** A list under its search field. Who searches is the caller. */
export function ListView<Entry>(props: ListViewProps<Entry>) {
  // Without `data` the list is empty, and without `renderItem` each row draws nothing. The field
  // shows unless `showSearchHeader` is false.
  const { data = [], renderItem = () => null, flatListProps, showSearchHeader = true } = props
  const { searchText = '', handleSearchText, searchProps } = props
  const t = useT()
  const { colors } = useTheme()
  const inputProps = {
    value: searchText,
    onChangeText: handleSearchText,
    placeholder: t('brv_label_search_talent'),
    placeholderTextColor: colors.text.light,
  }
  return (
    <View style={globalStyles.flex1}>
      {showSearchHeader ? <Search inputProps={inputProps} {...searchProps} /> : null}
      <LongList data={data} renderItem={renderItem} {...flatListProps} />
    </View>
  )
}
