import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ReactElement } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { globalStyles, ListEmptyComponent, LongList, Search, theme, Touchable } from '@/ui'
import { SortOptions } from './SortOptions'
import type { TalentSearch } from './useTalentSearch'

type TalentSearchListProps = { search: TalentSearch; renderTalent: (talent: Talent) => ReactElement }

/** What a sheet of talents holds: ways to search and sort them, and the talents. */
export function TalentSearchList({ search, renderTalent }: TalentSearchListProps) {
  const t = useT()
  const { talents, searchText, sort } = search.states
  const { onSearchTextChange, onSort } = search.eventHandlers
  return (
    <>
      <View style={styles.tools}>
        <Search
          inputProps={{ value: searchText, onChangeText: onSearchTextChange }}
          searchContainerStyle={globalStyles.flex1}
        />
        <SortOptions selected={sort} onPressView={onSort}>
          <Touchable accessibilityLabel={t('brv_label_sort')} style={styles.sort}>
            <MaterialIcons name="sort" size={22} color={theme.colors.text.default} />
          </Touchable>
        </SortOptions>
      </View>
      <LongList
        data={talents}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => renderTalent(item)}
        ListEmptyComponent={<ListEmptyComponent query={search.query} text={t('brv_no_talents_found')} />}
        refreshing={search.query.isFetching}
        onRefresh={search.query.refetch}
      />
    </>
  )
}

const styles = {
  tools: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  sort: {
    ...globalStyles.border1,
    ...globalStyles.center,
    ...globalStyles.bgWhite,
    width: 40,
    height: 40,
    borderRadius: 6,
  },
} satisfies Record<string, ViewStyle>
