/*
 * Puts a search field and a sort menu side by side above a list of talents. Both are controlled:
 * text and sort key come from the caller, and changes go straight back through the setters, so any
 * delay before searching has to come from there.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, Search, theme, Touchable } from '@/ui'
import { SortOptions } from './SortOptions'

/**
 * `TalentSearchList` spreads its whole `search` into these props, so the names have to match those
 * of `TalentSearch`.
 */
type TalentSearchToolsProps = {
  searchText: string
  setSearchText: (text: string) => void
  sort?: string
  setSort: (sort: string) => void
}

/** Ways to search and to sort the talents below. */
export function TalentSearchTools({ searchText, setSearchText, sort, setSort }: TalentSearchToolsProps) {
  const t = useT()
  return (
    <View style={styles.tools}>
      <Search
        inputProps={{ value: searchText, onChangeText: setSearchText }}
        searchContainerStyle={globalStyles.flex1}
      />
      <SortOptions selected={sort} onPressView={setSort}>
        <Touchable accessibilityLabel={t('brv_label_sort')} style={styles.sort}>
          <MaterialIcons name="sort" size={22} color={theme.colors.text.default} />
        </Touchable>
      </SortOptions>
    </View>
  )
}

/**
 * The sort button stays 40 by 40, and the field takes the width that is left.
 */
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
