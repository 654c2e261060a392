/*
 * Lays out the editor of one pool: search, a box to tick everybody, a sortable list of users and
 * the interval for sending. The choice, order, interval and saving belong to usePoolUsers, while
 * the search state comes from the parent. The layout depends on the pool: talents get the full
 * search tools, other types a plain text search, and the department picker appears only with
 * isDelete set.
 */
import { View, type ViewStyle } from 'react-native'
import { TalentSearchTools } from '@/features/bookings'
import { useT } from '@/i18n'
import {
  Card,
  Checkbox,
  Footer,
  globalStyles,
  isAwaited,
  ListEmptyComponent,
  Search,
  SheetContent,
  SortableList,
} from '@/ui'
import { DraggalbeItem } from './DraggalbeItem'
import { OtherDeptPool } from './OtherDeptPool'
import type { UserSearch } from './PoolUsersSheet'
import type { PoolRow } from './rules'
import { SendInterval } from './SendInterval'
import { usePoolUsers } from './usePoolUsers'

export type PoolUsersProps = {
  /**
   * Its type chooses the search tools and the wording of the interval's title.
   */
  pool: PoolRow
  search: UserSearch
  /** A pool is asked from its first member on, and no longer without the last. */
  onTick: (pool: PoolRow, isTicked: boolean) => void
  /**
   * Not called in this component; it goes to usePoolUsers with the other props, as onTick does.
   */
  close: () => void
}

export function PoolUsers(props: PoolUsersProps) {
  const { pool, search } = props
  const t = useT()
  const { states, eventHandlers } = usePoolUsers(props)
  // chosen is asked by user id. Only chosen users can be dragged, and the box for everybody is
  // left out while no user is shown.
  const { shown, chosen, isEveryShown, query } = states
  const isOfTalents = pool.type === 'talents'
  // setSort has to come after the spread of search: the later prop wins, so sorting goes through
  // the hook's sortBy even if search brings a setSort of its own.
  return (
    <SheetContent
      onHeaderRightPress={eventHandlers.save}
      showBottomButton
      renderBottomButton={
        <Footer style={styles.ground}>
          <Card.CardWrapper style={styles.interval}>
            <SendInterval
              title={t('brv_label_sent_next_provider_after', { provider: isOfTalents ? 'talent' : 'supplier' })}
              value={states.interval}
              onChange={eventHandlers.changeInterval}
            />
          </Card.CardWrapper>
        </Footer>
      }
    >
      {pool.isDelete ? <OtherDeptPool home={states.home} onChange={eventHandlers.changeHome} /> : null}
      {isOfTalents ? (
        <TalentSearchTools {...search} setSort={eventHandlers.sortBy} />
      ) : (
        <Search inputProps={{ value: search.searchText, onChangeText: search.setSearchText }} />
      )}
      {shown.length ? (
        <Checkbox
          label={t(pool.title)}
          value={isEveryShown}
          onValueChange={eventHandlers.toggleAll}
          style={styles.everybody}
        />
      ) : null}
      <View style={globalStyles.flex1}>
        <SortableList
          data={shown}
          canDrag={({ id }) => chosen.has(id)}
          onDragEnd={eventHandlers.drop}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item, isActive }) => (
            <DraggalbeItem
              user={item}
              isChosen={chosen.has(item.id)}
              isActive={isActive}
              onToggle={eventHandlers.toggle}
            />
          )}
          ListEmptyComponent={<ListEmptyComponent query={query} />}
          refreshing={isAwaited(query)}
          onRefresh={query.refetch}
        />
      </View>
    </SheetContent>
  )
}

/** One editor serves all kinds of pools. */
export { PoolUsers as ExternalPool, PoolUsers as InternalPool, PoolUsers as MarketplacePool }

/**
 * satisfies checks each entry against ViewStyle but keeps the exact keys, so a misspelt style name
 * is a type error.
 */
const styles = {
  everybody: { minHeight: 44 },
  ground: { paddingTop: 8, borderTopWidth: 0, backgroundColor: 'transparent' },
  interval: { flex: 1, padding: 12 },
} satisfies Record<string, ViewStyle>
