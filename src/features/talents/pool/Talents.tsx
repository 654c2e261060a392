/*
 * Lays out the pool as a list with a search field, a sort button and a floating button for adding
 * people. The state lives in useTalents: the typed text and the sort order come down as props, and
 * their setters carry changes back up. The rows and the header menu read the same query data, so
 * the menu knows whether the list holds anyone. The two sheets are rendered beside the list and
 * are opened through the refs that the hook hands out.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { FloatingChoices, globalStyles, ListPage, QueryList, Search, theme, Touchable, useHeaderRight } from '@/ui'
import { TalentsForm } from '../account/TalentsForm'
import { TalentsInvite } from '../invitation/TalentsInvite'
import { RegularActionButton } from './RegularActionButton'
import { TalentsItem } from './TalentsItem'
import { TalentsOptions } from './TalentsOptions'
import { useTalents } from './useTalents'

/** The talents of the active department's pool. */
export function Talents() {
  const t = useT()
  const { states, setters, apis, eventHandlers, refs } = useTalents()
  const talents = apis.query.data?.list
  useHeaderRight(<HeaderButtons talents={talents} />)
  return (
    <ListPage>
      <View style={styles.tools}>
        <View style={globalStyles.flex1}>
          <Search inputProps={{ value: states.searchText, onChangeText: setters.setSearchText }} />
        </View>
        <RegularActionButton sortBy={states.sortBy} onSort={setters.setSortBy} />
      </View>
      <QueryList
        query={apis.query}
        data={talents}
        keyExtractor={(talent) => String(talent.id)}
        renderItem={({ item }) => <TalentsItem item={item} onPressAction={eventHandlers.onPressAction} />}
        contentContainerStyle={styles.list}
      />
      <FloatingChoices
        choices={[
          {
            title: t('brv_label_invite_a_talent'),
            icon: 'mail-outline',
            onPress: () => refs.invitation.open(),
          },
          {
            title: t('brv_label_add_talent_directly'),
            icon: 'person-add-outline',
            // Called without a talent, while the edit action of a row opens the same sheet with
            // one.
            onPress: () => refs.form.open(),
          },
        ]}
      />
      <TalentsForm reference={refs.form.reference} talent={refs.form.item} onCancel={eventHandlers.refresh} />
      <TalentsInvite reference={refs.invitation.reference} />
    </ListPage>
  )
}

/**
 * A list that is empty and one that isn't loaded yet count the same here: 0 and undefined both
 * make hasTalents false.
 */
function HeaderButtons({ talents }: { talents?: readonly Talent[] }) {
  const t = useT()
  return (
    <View style={[globalStyles.rowAlignCenter, globalStyles.gap16]}>
      <Touchable accessibilityLabel={t('Statistics')} onPress={() => navigate('Statistics')}>
        <Ionicons name="pie-chart-outline" size={24} color={blue5} />
      </Touchable>
      <TalentsOptions hasTalents={Boolean(talents?.length)}>
        <Touchable accessibilityLabel={t('brv_label_options')}>
          <MaterialIcons name="more-vert" size={26} color={blue5} />
        </Touchable>
      </TalentsOptions>
    </View>
  )
}

/**
 * Stands below the component that uses it, which works because HeaderButtons reads it only when it
 * renders, after the module has been evaluated.
 */
const { blue5 } = theme.colors.palettes

/**
 * With satisfies each entry is checked as a ViewStyle while the keys stay known, so a misspelt
 * style name doesn't compile.
 */
const styles = {
  tools: { ...globalStyles.rowAlignCenter, gap: 12, paddingHorizontal: 16 },
  // The last row can be scrolled clear of the button.
  list: { paddingBottom: 96 },
} satisfies Record<string, ViewStyle>
