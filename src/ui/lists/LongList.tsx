import {
  FlashList,
  type FlashListProps,
  type FlashListRef,
  type ListRenderItem,
  type ListRenderItemInfo,
} from '@shopify/flash-list'
import { createElement, use, type ComponentType, type ReactNode, type Ref } from 'react'
import { Platform, View, type ScrollViewProps, type ViewStyle } from 'react-native'
import { InSight } from '@/api/client/inSight'
import { KeyboardAwareScrollView } from '@/platform/keyboard'
import { Boundary } from '../controls/Boundary'
import { NotLoaded } from '../controls/NotLoaded'
import { SmallSpinner } from '../controls/SmallSpinner'
import { useClearOfEdge } from '../hooks/useClearOfEdge'
import { usePull } from '../hooks/usePull'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { Cell } from './Cell'
import { nextPageOf, type PagedQuery } from './nextPage'
import { PressedRow, PressedRows, usePressedRows } from './pressedRows'

const IS_BROWSER = Platform.OS === 'web'

type LongListProps<Item> = Omit<FlashListProps<Item>, 'onEndReached'> & {
  ref?: Ref<FlashListRef<Item>>
  /** Where the rows come from: its next page follows at their end, and what couldn't be had is told there. */
  query?: PagedQuery
  /** A field scrolls with the rows: on small phones the keyboard would cover it, and the first row that it finds. */
  hasField?: boolean
  /** One tap in a row decides, and can't be taken back: rows that others have moved take none for a moment. */
  isBinding?: boolean
}

/** A list of any length, such as one below a search field: it recycles its rows, which take taps while the keyboard is up. */
export function LongList<Item>(given: LongListProps<Item>) {
  const { hasField = false, isBinding = false, query, ...props } = given
  const themed = useThemedStyles(styles)
  // Not of `props`: the Compiler remembers nothing made of that object, and all rows would be drawn each time.
  const { ListHeaderComponent: Header, ListFooterComponent: Footer, keyExtractor = idOf, renderItem, onRefresh } = given
  const content = useClearOfEdge(props.contentContainerStyle)
  const pull = usePull(() => onRefresh?.())
  const refreshing = props.refreshing || pull.refreshing
  // Where the list can't be pulled down, nothing else shows that it loads.
  const hasSpinner = refreshing && (IS_BROWSER || !onRefresh)
  const rows = usePressedRows(props.data, keyExtractor, isBinding)
  const isInSight = use(InSight)
  const next = query && nextPageOf(query)
  return (
    <PressedRows value={rows}>
      <FlashList
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode={IS_BROWSER ? 'none' : 'on-drag'}
        // A search brings other rows: the list shows them from the top, not from where it was.
        maintainVisibleContentPosition={FROM_TOP}
        CellRendererComponent={Cell}
        overrideProps={ALL_IN_SIGHT}
        onTouchStart={rows.noteTouch}
        {...(hasField && { renderScrollComponent: AboveKeyboard })}
        {...props}
        contentContainerStyle={content}
        // A covered list has no height in the browser: its end would seem reached after every page.
        onEndReached={isInSight ? next?.onEndReached : undefined}
        refreshing={refreshing}
        onRefresh={onRefresh && pull.onRefresh}
        renderItem={
          renderItem &&
          ((row: ListRenderItemInfo<Item>) => (
            <PressedRow rows={rows} row={keyExtractor(row.item, row.index)}>
              {/* A record that can't be drawn leaves the others in sight. */}
              <Boundary subject={row.item} fallback={(reload) => <NotLoaded onReload={reload} />}>
                <Row {...row} draw={renderItem} />
              </Boundary>
            </PressedRow>
          ))
        }
        ListHeaderComponentStyle={[themed.header, props.ListHeaderComponentStyle]}
        ListHeaderComponent={
          <>
            {hasSpinner ? (
              <View style={props.data?.length ? themed.floating : themed.alone}>
                <SmallSpinner />
              </View>
            ) : null}
            {elementOf(Header)}
          </>
        }
        ListFooterComponent={
          <>
            {props.data?.length ? next?.footer : null}
            {elementOf(Footer)}
          </>
        }
      />
    </PressedRows>
  )
}

const elementOf = (part: ComponentType | ReactNode) => (typeof part === 'function' ? createElement(part) : part)

const idOf = (item: unknown) => String((item as { id?: unknown } | null)?.id)

const Row = <Item,>({ draw, ...row }: ListRenderItemInfo<Item> & { draw: ListRenderItem<Item> }) => draw(row)

const AboveKeyboard = (props: ScrollViewProps) => <KeyboardAwareScrollView {...props} bottomOffset={120} />

const FROM_TOP = { disabled: true }

/** Two by two, as the list would draw its first rows, each pair costs a layout of the whole page. */
const ALL_IN_SIGHT = { initialDrawBatchSize: 8 }

const styles = ({ colors }: Theme) =>
  ({
    // Above the rows, so that what floats is seen.
    header: { zIndex: 1 },
    alone: { alignItems: 'center', padding: 8 },
    // Rows that are there already stay where they are.
    floating: {
      position: 'absolute',
      top: 8,
      alignSelf: 'center',
      padding: 8,
      borderRadius: 18,
      backgroundColor: colors.palettes.white,
      boxShadow: '0 1px 5px rgba(0,0,0,0.25)',
    },
  }) satisfies Record<string, ViewStyle>
