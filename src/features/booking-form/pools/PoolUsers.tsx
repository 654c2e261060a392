import { View, type ViewStyle } from 'react-native'
import { TalentSearchTools } from '@/features/bookings'
import { useT } from '@/i18n'
import {
  Avatar,
  Card,
  Checkbox,
  DraggableItem,
  globalStyles,
  ListEmptyComponent,
  Search,
  SheetContent,
  SortableList,
  Text,
} from '@/ui'
import { OtherDeptPool } from './OtherDeptPool'
import type { UserSearch } from './PoolUsersSheet'
import type { PoolRow } from './rules'
import { SendInterval } from './SendInterval'
import { usePoolUsers } from './usePoolUsers'

type PoolUsersProps = { pool: PoolRow; search: UserSearch; close: () => void }

export function PoolUsers({ pool, search, close }: PoolUsersProps) {
  const t = useT()
  const { states, eventHandlers } = usePoolUsers(pool, search, close)
  const { shown, chosen, isEveryShown, query } = states
  const isOfTalents = pool.type === 'talents'
  return (
    <SheetContent onHeaderRightPress={eventHandlers.save}>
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
          data={shown as typeof shown & unknown[]}
          canDrag={({ id }) => chosen.has(id)}
          onDragEnd={eventHandlers.drop}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item, isActive }) => (
            <View style={chosen.has(item.id) ? null : styles.left}>
              <DraggableItem
                isActive={isActive}
                renderContent={
                  <>
                    <Checkbox
                      accessibilityLabel={item.name}
                      value={chosen.has(item.id)}
                      onValueChange={() => eventHandlers.toggle(item)}
                    />
                    <Avatar
                      shape="square"
                      size={32}
                      avatarUrl={item.avatar_url}
                      style={globalStyles.marginHorizontal8}
                    />
                    <Text size="size6" weight="semibold" color="default" numberOfLines={1} text={item.name} />
                  </>
                }
              />
            </View>
          )}
          ListEmptyComponent={<ListEmptyComponent query={query} />}
          refreshing={query.isFetching}
          onRefresh={query.refetch}
        />
      </View>
      <Card.CardWrapper style={styles.interval}>
        <SendInterval
          title={t('brv_label_sent_next_provider_after', { provider: isOfTalents ? 'talent' : 'supplier' })}
          value={states.interval}
          onChange={eventHandlers.changeInterval}
        />
      </Card.CardWrapper>
    </SheetContent>
  )
}

const styles = {
  everybody: { minHeight: 44 },
  left: { opacity: 0.5 },
  interval: { marginTop: 8, marginBottom: 32, padding: 12 },
} satisfies Record<string, ViewStyle>
