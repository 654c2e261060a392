import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ComponentProps, ReactElement } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { globalStyles, ListEmptyComponent, LongList, Search, theme, Touchable } from '@/ui'
import { SortOptions } from './SortOptions'
import type { TalentSearch } from './useTalentSearch'

type TalentSearchListProps = {
  search: TalentSearch
  talents: Talent[]
  query: NonNullable<ComponentProps<typeof ListEmptyComponent>['query']>
  renderTalent: (talent: Talent) => ReactElement
}

/** What a sheet of talents holds: ways to search and sort them, and the talents. */
export function TalentSearchList({ search, talents, query, renderTalent }: TalentSearchListProps) {
  const t = useT()
  return (
    <>
      <View style={styles.tools}>
        <Search
          inputProps={{ value: search.searchText, onChangeText: search.setSearchText }}
          searchContainerStyle={globalStyles.flex1}
        />
        <SortOptions selected={search.sort} onPressView={search.setSort}>
          <Touchable accessibilityLabel={t('brv_label_sort')} style={styles.sort}>
            <MaterialIcons name="sort" size={22} color={theme.colors.text.default} />
          </Touchable>
        </SortOptions>
      </View>
      <LongList
        data={talents}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => renderTalent(item)}
        ListEmptyComponent={<ListEmptyComponent query={query} text={t('brv_no_talents_found')} />}
        refreshing={query.isFetching}
        onRefresh={query.refetch}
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
