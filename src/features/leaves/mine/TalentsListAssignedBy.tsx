/*
 * Loads the talents with `fetchTalentsList` and shows them as one bordered block in which at most
 * one is chosen. The choice is kept here by id and reported upwards through `onSelect`. A row only
 * reports its press and draws what it is told.
 */
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { Talent } from '@/api/users'
import { Avatar, globalStyles, LineIcon, QueryList, Text, theme, Touchable } from '@/ui'
import { useTalentsListHooks } from './fetchers'

type TalentsListAssignedByProps = {
  /** Hears of each choice; null when the chosen talent was pressed again. */
  onSelect?: (talent: Talent | null) => void
}

/** The talents of the department, one of whom can be chosen. */
export function TalentsListAssignedBy({ onSelect }: TalentsListAssignedByProps) {
  const { fetchTalentsList } = useTalentsListHooks()
  // With both times at zero nothing is kept once the list unmounts, so opening it again loads the
  // talents afresh.
  const query = useQuery({
    queryKey: ['TALENTS_LIST_IN_LEAVES'],
    queryFn: fetchTalentsList,
    staleTime: 0,
    gcTime: 0,
  })
  // Also passed as `extraData`: the list's data stay the same when the choice changes, and without
  // it rows could keep an old check mark.
  const [selectedId, setSelectedId] = useState<number | null>(null)
  // Pressing talent 7 sets the id to 7 and reports that talent. Pressing 7 again sets null and
  // reports null, while pressing 9 instead moves the choice straight to 9.
  const toggle = (talent: Talent) => {
    const next = talent.id === selectedId ? null : talent
    setSelectedId(next?.id ?? null)
    onSelect?.(next)
  }
  // Index of the bottom row: 2 for three talents, and -1 without data, which matches no row.
  const last = (query.data?.length ?? 0) - 1
  return (
    <QueryList
      query={query}
      data={query.data}
      extraData={selectedId}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item, index }) => (
        <TalentListItem
          talent={item}
          isSelected={item.id === selectedId}
          onPress={toggle}
          style={[index === 0 && styles.first, index === last && styles.last]}
        />
      )}
    />
  )
}

type TalentListItemProps = {
  talent: Talent
  isSelected: boolean
  onPress: (talent: Talent) => void
  /**
   * Conditions that don't hold leave `false` in the array, which React Native skips when it merges
   * styles.
   */
  style: (ViewStyle | false)[]
}

const TalentListItem = ({ talent, isSelected, onPress, style }: TalentListItemProps) => (
  <Touchable
    accessibilityRole="radio"
    accessibilityLabel={talent.name}
    aria-checked={isSelected}
    hitSlop={0}
    onPress={() => onPress(talent)}
    style={[styles.row, style]}
  >
    <Avatar size={40} avatarUrl={talent.avatar_url} />
    <View style={globalStyles.flex1}>
      <Text size="size6" weight="bold" color="default" numberOfLines={1} text={talent.name} />
    </View>
    {isSelected ? <LineIcon name="check" size={20} color={theme.colors.palettes.blue3} /> : null}
  </Touchable>
)

const { border, palettes } = theme.colors

/**
 * Each row draws its left and right edge only. `first` and `last` add the top and bottom with
 * round corners, so the rows read as one frame, and a single talent gets both.
 */
const styles = {
  row: {
    ...globalStyles.rowAlignCenter,
    alignSelf: 'center',
    gap: 12,
    width: '90%',
    height: 50,
    paddingHorizontal: 12,
    backgroundColor: palettes.white,
    borderLeftWidth: 1,
    borderRightWidth: 1,
    borderColor: border.default,
  },
  first: { borderTopWidth: 1, borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  last: { borderBottomWidth: 1, borderBottomLeftRadius: 8, borderBottomRightRadius: 8 },
} satisfies Record<string, ViewStyle>
