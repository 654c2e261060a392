/*
 * Picks the members of a new group: chips of the chosen on top, then a searchable list of the
 * talents who offer the group's service. A row and a chip's cross call the same handler, which
 * leaves the toggling to the parent. Service and search narrow the talents already loaded.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { isAwaited, ListEmptyComponent } from '../../../controls/ListEmptyComponent'
import { Text } from '../../../controls/Text'
import { Search } from '../../../inputs/Search'
import globalStyles from '../../../theme/globalStyles'
import { LongList } from '../../LongList'
import type { PagedQuery } from '../../nextPage'
import { searchIn } from '../../search'
import { thoseWhoOffer, type Candidate, type Members } from './newGroup'
import { SelectedTalent } from './SelectedTalent'
import { TalentItem } from './TalentItem'

type StepTwoProps = {
  data: readonly Candidate[]
  /** Where they come from. */
  query?: PagedQuery
  /** Members offer this one. */
  service: number | null
  /**
   * Keyed by talent id, on which the `in` test for a row's check mark relies.
   */
  selectedTalents: Members
  handleItemPress: (talent: Candidate) => void
}

export function StepTwo({ data, query, service, selectedTalents, handleItemPress }: StepTwoProps) {
  const t = useT()
  const [search, setSearch] = useState('')
  // Whole-number keys are listed in ascending order, so talents picked as 17, 4, 9 appear as 4, 9,
  // 17.
  const chosen = Object.values(selectedTalents)
  // Chips come from the selection and not from the narrowed list, so a member whom the search
  // hides keeps their chip. `extraData` tells the list of a changed selection, which the talents
  // themselves don't hold.
  return (
    <View style={globalStyles.flex1}>
      {chosen.length ? (
        <>
          <Text size="size6" color="light2" text={` ${chosen.length} ${t('brv_label_members_selected')}`} />
          <View style={styles.chips}>
            <LongList
              horizontal
              data={chosen}
              keyExtractor={({ id }) => String(id)}
              renderItem={({ item }) => <SelectedTalent item={item} handleCrossPress={handleItemPress} />}
            />
          </View>
        </>
      ) : null}
      <Text accessibilityRole="header" size="size5" weight="bold" color="default" text={t('brv_label_talents')} />
      <Search inputProps={{ value: search, onChangeText: setSearch }} />
      <LongList
        query={query}
        refreshing={query && isAwaited(query)}
        ListEmptyComponent={<ListEmptyComponent query={query} />}
        data={searchIn(thoseWhoOffer(data, service), search, ({ name }) => name)}
        extraData={selectedTalents}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <TalentItem item={item} checked={item.id in selectedTalents} onCheck={handleItemPress} />
        )}
      />
    </View>
  )
}

/**
 * A chip takes 48, 8 of padding and 40 of avatar, so the strip has 8 to spare.
 */
const styles = { chips: { height: 56, marginBottom: 8 } }
