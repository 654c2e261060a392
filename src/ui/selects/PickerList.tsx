/*
 * Turns options and a search text into one flat run of entries and draws them in a long list.
 * Titles and rows share that run, and each entry's `type` decides how it is drawn. Search text and
 * choice belong to the caller: a tap on a built-in row goes out through `onChoose`, and the mark
 * moves once a new `selected` comes in.
 */
import type { ReactElement } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { isAwaited, ListEmptyComponent } from '../controls/ListEmptyComponent'
import { Text } from '../controls/Text'
import { LongList } from '../lists/LongList'
import type { PagedQuery } from '../lists/nextPage'
import type { SheetHolder, SheetReference } from '../sheets/SheetModal'
import globalStyles from '../theme/globalStyles'
import { ListItem, type ListItemLook } from './ListItem'
import { entriesOfRows, entriesOfSections, isMarked, type Choice, type Entry, type Section } from './options'

/**
 * `index` counts the rows that the search left, afresh in each section. `section.data` likewise
 * holds only the found rows, not all of the section's.
 */
export type RowDescription<Row> = { item: Row; index: number; section?: Section<Row> }

/**
 * The names left out here can still be set through `listItemProps`.
 */
export type PickerListLook<Row> = Omit<
  ListItemLook,
  'style' | 'labelTextSize' | 'checkedIconSize' | 'unCheckedIconSize'
> & {
  /** "SectionList" takes options in titled sections; the others are the same here. */
  listType?: 'FlatList' | 'SectionList' | 'FlashList'
  /** Draws each row in place of the built-in one; it gets the sheet too, to close it. */
  renderListItem?: (row: RowDescription<Row>, sheet: SheetReference | null) => ReactElement | null
  /**
   * Replaced, not merged, when `listItemProps` brings a `style` of its own.
   */
  listItemStyle?: StyleProp<ViewStyle>
  /** Laid over everything else about the built-in rows. */
  listItemProps?: ListItemLook
  listContainerStyle?: StyleProp<ViewStyle>
  /** A line between the rows. */
  renderItemSeperator?: boolean
  isLoading?: boolean
  /** Where the options come from: the list says what couldn't be had, and loads further pages. */
  query?: PagedQuery
  onRefresh?: () => void
  /** Says why there is nothing to choose, where that isn't for want of results. */
  emptyText?: string
}

type PickerListProps<Row extends object> = PickerListLook<Row> & {
  /**
   * Rows or sections; `listType` alone tells which, so the two must agree.
   */
  options?: readonly object[]
  search: string
  selected?: Choice
  multiselect?: boolean
  /**
   * The holder, not the sheet itself: `current` is read when a row is drawn and can be null.
   */
  sheet: SheetHolder
  onChoose: (row: Row, section: Section<Row> | undefined) => void
}

export function PickerList<Row extends object>(props: PickerListProps<Row>) {
  // Only missing options fall back to the "no options" row. An empty array stays empty and leads
  // to `ListEmptyComponent`.
  const { options = NO_OPTIONS, search, selected = null, multiselect = false, sheet, onChoose, renderListItem } = props
  const { labelProperty = 'label', renderItemSeperator = false, query } = props
  // Either source is enough. While it holds, the list shows no empty text, since the rows may
  // still come.
  const isLoading = props.isLoading || (query && isAwaited(query))
  // Titles become entries of their own: with a blank search, two sections of two rows and one row
  // give five entries. The casts rest on `listType`, and everything but "SectionList" takes the
  // flat path.
  const entries =
    props.listType === 'SectionList'
      ? entriesOfSections(options as readonly Section<Row>[], search, labelProperty)
      : entriesOfRows(options as readonly Row[], search, labelProperty)

  // A custom renderer replaces the built-in row completely, so marking and `onChoose` are then its
  // own affair. For built-in rows `listItemProps` is spread last, which lets it override any look
  // set before it.
  const renderRow = ({ item, index, section }: Extract<Entry<Row>, { type: 'row' }>) =>
    renderListItem ? (
      renderListItem({ item, index, section }, sheet.current)
    ) : (
      <ListItem
        item={item}
        section={section}
        selected={isMarked(item, selected, multiselect)}
        role={multiselect ? 'checkbox' : 'radio'}
        onPress={onChoose}
        style={props.listItemStyle}
        labelProperty={labelProperty}
        showSelectedIcon={props.showSelectedIcon}
        showUnSelectedIcon={props.showUnSelectedIcon}
        checkedIconName={props.checkedIconName}
        unCheckedIconName={props.unCheckedIconName}
        checkmarkColor={props.checkmarkColor}
        checkmarkStyle={props.checkmarkStyle}
        showAvatar={props.showAvatar}
        avatarProperty={props.avatarProperty}
        {...props.listItemProps}
      />
    )

  // `getItemType` keeps titles and rows apart, so that a list which reuses its cells doesn't turn
  // one into the other.
  return (
    <View style={[styles.container, props.listContainerStyle]}>
      <LongList
        query={query}
        data={entries}
        keyExtractor={({ key }) => key}
        getItemType={({ type }) => type}
        renderItem={({ item: entry }) =>
          entry.type === 'title' ? <SectionTitle title={entry.title} /> : renderRow(entry)
        }
        ItemSeparatorComponent={renderItemSeperator ? Line : null}
        ListEmptyComponent={isLoading ? null : <ListEmptyComponent query={query} text={props.emptyText} />}
        refreshing={isLoading}
        onRefresh={props.onRefresh}
      />
    </View>
  )
}

/**
 * Outside the component, so that each render gets the same array.
 */
const NO_OPTIONS = [{ value: '', label: 'no options' }]

const SectionTitle = ({ title }: { title: string }) => (
  <View style={[styles.title, globalStyles.bgWhite]}>
    <Text accessibilityRole="header" size="size5" color="default" weight="bold" text={title} />
  </View>
)

/**
 * Defined once at the top level: a component created during render would be a new type each time,
 * and its views would be mounted anew.
 */
const Line = () => <View style={globalStyles.itemSeperator} />

/**
 * `flex: 1` gives the list a bounded height to scroll in. `paddingTop` wins over `padding` at the
 * top edge.
 */
const styles = {
  container: { flex: 1, width: '100%', padding: 16, paddingTop: 10 },
  title: { marginTop: 8, paddingTop: 12, paddingHorizontal: 16 },
} as const
