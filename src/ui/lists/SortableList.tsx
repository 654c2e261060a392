import type { FlashListProps } from '@shopify/flash-list'
import { useState, type ReactElement } from 'react'
import { Animated, Platform, View, type ViewStyle } from 'react-native'
import { Moving } from '../motion/Moving'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { DragArea } from './DragArea'
import { RowPlaceContext } from './DragHandle'
import { LongList } from './LongList'
import { shiftOf } from './sorting'
import { useSorting, type SortingOptions } from './useSorting'

export type SortableRow<Item> = { item: Item; index: number; isActive: boolean }

type SortableListProps<Item> = SortingOptions<Item> &
  Pick<
    FlashListProps<Item>,
    'ListHeaderComponent' | 'ListFooterComponent' | 'ListEmptyComponent' | 'refreshing' | 'onRefresh'
  > & {
    keyExtractor: (item: Item) => string
    /** `isActive` is true for the row on its way. */
    renderItem: (row: SortableRow<Item>) => ReactElement
    /** For a short list in a page that scrolls: it is laid out in full. */
    isInPage?: boolean
  }

/**
 * A list whose rows a long press lifts and the finger moves; with a keyboard, the arrow keys move the row that has the
 * focus, and with a screen reader the row's `DragHandle` does. Rows are recycled, so what changes in them is held by the
 * parent.
 */
export function SortableList<Item>(props: SortableListProps<Item>) {
  const { data, onDragEnd, onDragStart, canDrag, keyExtractor, renderItem, isInPage = false, ...rest } = props
  const { list, drag, top, handlers, placeOf } = useSorting({ data, onDragEnd, onDragStart, canDrag })
  const [height, setHeight] = useState(data.length * 50)
  const themed = useThemedStyles(styles)
  const dragged = drag && data[drag.from]
  return (
    <DragArea {...handlers} style={isInPage ? { height } : themed.filling}>
      <LongList
        {...rest}
        ref={list}
        data={data}
        extraData={drag}
        keyExtractor={keyExtractor}
        // A browser would keep fingers on such a list from scrolling the page.
        scrollEnabled={Platform.OS === 'web' || (!isInPage && !drag)}
        onContentSizeChange={(_, contentHeight) => setHeight(contentHeight)}
        renderItem={({ item, index }) => (
          <Moving isHeld={!drag} style={{ transform: [{ translateY: shiftOf(index, drag) }] }}>
            <View
              {...(canDrag?.(item) === false ? null : FOCUSABLE)}
              style={{ outlineOffset: -2, opacity: index === drag?.from ? 0 : 1 }}
            >
              <RowPlaceContext value={FOCUSABLE ? null : placeOf(index)}>
                {renderItem({ item, index, isActive: false })}
              </RowPlaceContext>
            </View>
          </Moving>
        )}
      />
      {drag && dragged !== undefined ? (
        <Animated.View style={[themed.dragged, { transform: [{ translateY: top }, { scale: 1.02 }] }]}>
          {renderItem({ item: dragged as Item, index: drag.from, isActive: true })}
        </Animated.View>
      ) : null}
    </DragArea>
  )
}

/** The browser's arrow keys move the row with the focus. */
const FOCUSABLE = Platform.OS === 'web' ? ({ tabIndex: 0, role: 'group' } as const) : null

const styles = ({ colors }: Theme) =>
  ({
    filling: { flex: 1 },
    dragged: {
      position: 'absolute',
      top: 0,
      left: 0,
      right: 0,
      pointerEvents: 'none',
      borderRadius: 8,
      backgroundColor: colors.palettes.white,
      boxShadow: '0 6px 20px rgba(0,0,0,0.18)',
    },
  }) satisfies Record<string, ViewStyle>
