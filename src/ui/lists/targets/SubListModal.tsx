/*
 * Shows a search field, an optional sort button and a paged list of candidates. Typing changes
 * local state at once, but the parent hears of the text only after it has settled. The parent owns
 * the query and hands the rows back through `data`, so nothing is filtered or sorted here.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ListRenderItem } from '@shopify/flash-list'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { Touchable } from '../../controls/Touchable'
import { useSettled } from '../../hooks/useSettled'
import { Search } from '../../inputs/Search'
import globalStyles from '../../theme/globalStyles'
import { scaleToScreen, type Theme } from '../../theme/theme'
import { useThemedStyles } from '../../theme/ThemeContext'
import { QueryList, type ListQuery } from '../QueryList'
import { SORT_BY, SortOptions, type SortKey } from './SortOptions'

type SubListModalProps<Item> = {
  /** The candidates that the query has found so far. */
  data?: readonly Item[]
  query: ListQuery
  renderItem?: ListRenderItem<Item>
  /** Hears what is searched for once the user stops typing. */
  setSearchText: (text: string) => void
  hasSort?: boolean
  setSortBy?: (key: SortKey) => void
}

const PAUSE = 500

/** The candidates of one tab, searched and sorted by the server and loaded page by page. */
export function SubListModal<Item extends { id: number | string }>(props: SubListModalProps<Item>) {
  const { data, query, renderItem, setSearchText, hasSort = true, setSortBy } = props
  const [text, setText] = useState('')
  useTellSettled(text, setSearchText)
  return (
    <View style={globalStyles.flex1}>
      <View style={[globalStyles.rowAlignCenter, globalStyles.gap12]}>
        <Search inputProps={{ value: text, onChangeText: setText }} searchContainerStyle={{ flex: 1 }} />
        {hasSort ? <SortButton onSort={setSortBy} /> : null}
      </View>
      <QueryList
        query={query}
        data={data}
        keyExtractor={({ id }) => String(id)}
        renderItem={renderItem}
        onEndReachedThreshold={0.2}
      />
    </View>
  )
}

/**
 * Reports each newly settled text once. The ref holds the last text told and starts with the one
 * at mount, so mounting alone reports nothing.
 */
function useTellSettled(text: string, onSettled: (text: string) => void) {
  const settled = useSettled(text, PAUSE)
  const told = useRef(settled)
  // The effect event calls the callback of the latest render without being a dependency. Otherwise
  // an inline callback from the parent would rerun the effect on each render.
  const tell = useEffectEvent(onSettled)
  useEffect(() => {
    // Stops a run that has nothing new to tell, such as the one at mount. Typing "ab" and pausing
    // gets past this once, and the ref is updated before the call.
    if (told.current === settled) return
    told.current = settled
    tell(settled)
  }, [settled])
}

/**
 * The touchable has no press handler of its own: it is the trigger, and opening is left to the
 * menu around it.
 */
function SortButton({ onSort }: { onSort?: (key: SortKey) => void }) {
  const themed = useThemedStyles(styles)
  return (
    <SortOptions onPressView={onSort}>
      <Touchable accessibilityLabel={SORT_BY} aria-haspopup="menu" hitSlop={0} style={themed.sort}>
        <MaterialIcons name="sort" size={scaleToScreen(22)} color={themed.icon.color} />
      </Touchable>
    </SortOptions>
  )
}

/**
 * `icon` is no real view style. It carries a themed colour that the button passes to the icon as a
 * prop, hence the type widened by `color`.
 */
const styles = ({ colors }: Theme) =>
  ({
    sort: {
      width: 40,
      height: 40,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.palettes.white,
      borderWidth: 1,
      borderColor: colors.border.default,
      borderRadius: 5,
    },
    icon: { color: colors.text.default },
  }) satisfies Record<string, ViewStyle & { color?: string }>
