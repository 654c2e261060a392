/*
 * Shows a sheet that has two states: the targets of the active tab with a search field and a row
 * for adding, or, while `activeChid` is set, the candidates to add. The parent holds the tab, the
 * open child and the selection, and each press is passed up to it. Only the search text is kept
 * here, in `Targets`. Closing the sheet first puts the parent's state back, then tells it.
 */
import { useState, type ReactElement, type ReactNode } from 'react'
import { View } from 'react-native'
import { FloatingCircleButton } from '../../controls/FloatingCircleButton'
import { isAwaited, ListEmptyComponent as NoRows } from '../../controls/ListEmptyComponent'
import { TabOptions } from '../../controls/TabOptions'
import { Search } from '../../inputs/Search'
import { SheetModal, type SheetHolder } from '../../sheets/SheetModal'
import globalStyles from '../../theme/globalStyles'
import { LongList } from '../LongList'
import type { PagedQuery } from '../nextPage'
import { searchIn } from '../search'
import { ListEmptyComponent } from './ListEmptyComponent'
import { TagItem } from './TagItem'

export type TargetTab = {
  /** Its place among the tabs. */
  value: number
  label: string
  /** Text of the row that opens `child`. */
  addText?: string
  emptyListMessage?: string
  /** An add button floats over `child`. */
  showFabButton?: boolean
  /** The candidates, usually a `SubListModal`. */
  child?: ReactElement
}

/**
 * A target counts as removable unless `isRemovable` is false: null and undefined both fall back to
 * true in the row.
 */
type Target = { id: number | string; name?: string | null; isRemovable?: boolean }

type AddTalentsModalProps<Item extends Target> = {
  reference?: SheetHolder
  headerTitle?: string
  tabs?: readonly TargetTab[]
  activeTab?: number
  setActiveTab?: (tab: number) => void
  /** The targets of the active tab. */
  data?: readonly Item[]
  selectedItem?: { id?: Target['id'] | null } | null
  /** Where they come from. */
  query?: PagedQuery
  handleItemSelect?: (item: Item) => void
  handleItemRemove?: (item: Item) => void
  handleAddPress?: (tab: number) => void
  /** The tab whose candidates are shown in place of its targets. */
  activeChid?: number | null
  /**
   * The sheet itself can only clear the child. Opening one is up to the parent, when
   * `handleAddPress` tells it the tab.
   */
  setActiveChild: (tab: null) => void
  onFabPress?: () => void
  onOpen?: () => void
  onClose: () => void
  /** What opens above the sheet. */
  children?: ReactNode
}

/** Chooses whose settings a page shows and keeps the list of those who have their own. Its owner holds everything. */
export function AddTalentsModal<Item extends Target>(props: AddTalentsModalProps<Item>) {
  const { headerTitle = '', tabs = [], activeTab = 0, activeChid = null, children } = props
  const tab = tabs[activeTab]
  // Compared with null because 0 is a valid tab; a plain truth test would never open the child of
  // the first one.
  const isAdding = activeChid !== null

  // Leaves the candidates and returns to the first tab before `onClose`, so that the next opening
  // starts with the targets of tab 0, provided the parent stores both values.
  const closed = () => {
    props.setActiveChild(null)
    props.setActiveTab?.(0)
    props.onClose()
  }

  return (
    <SheetModal
      reference={props.reference}
      sheetHeight="88%"
      headerTitle={isAdding ? tab?.label : headerTitle}
      headerRightIcon={<></>}
      onOpen={props.onOpen}
      onClose={closed}
    >
      {isAdding ? tab?.child : <Targets key={activeTab} {...props} tab={tab} />}
      {isAdding && tabs[activeChid]?.showFabButton ? <FloatingCircleButton onPressEvent={props.onFabPress} /> : null}
      {children}
    </SheetModal>
  )
}

/**
 * Its `key` is the active tab, so a change of tab mounts it anew and empties the search field.
 * Without that key, the text typed for one tab would go on filtering the next.
 */
function Targets<Item extends Target>(props: AddTalentsModalProps<Item> & { tab: TargetTab | undefined }) {
  const { tabs = [], activeTab = 0, setActiveTab, data = [], selectedItem, query, tab } = props
  const [search, setSearch] = useState('')
  // The tab's number takes the place of the item here, so this row's press carries a number where
  // the others carry a target.
  const addRow = (
    <TagItem isAdd item={activeTab} value={tab?.addText} onItemPress={(index) => props.handleAddPress?.(index)} />
  )
  // The row's key joins id and index, so a target listed twice still has two distinct keys. With
  // no `selectedItem` the comparison is against undefined, and no row is marked.
  return (
    <View style={globalStyles.flex1}>
      <TabOptions options={tabs} selectedItem={activeTab} setSelectedItem={setActiveTab} />
      <Search inputProps={{ value: search, onChangeText: setSearch }} />
      <LongList
        query={query}
        refreshing={query && isAwaited(query)}
        data={searchIn(data, search, ({ name }) => name)}
        extraData={selectedItem}
        keyExtractor={({ id }, index) => `${id}-${index}`}
        renderItem={({ item }) => (
          <TagItem
            item={item}
            value={item.name}
            selected={item.id === selectedItem?.id}
            isRemovable={item.isRemovable ?? true}
            onItemPress={props.handleItemSelect}
            onCrossPress={props.handleItemRemove}
          />
        )}
        ListEmptyComponent={
          <NoRows query={query}>
            <ListEmptyComponent value={tab?.emptyListMessage} />
          </NoRows>
        }
        ListFooterComponent={addRow}
      />
    </View>
  )
}
