import type { ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { Avatar, Checkbox, globalStyles, QueryList, Search, Text } from '@/ui'
import { useTalentsWithTime } from '../useTalentsWithTime'
import type { ExportChoice } from './rules'

type TalentChoiceProps = {
  choice: ExportChoice
  onSearch: (text: string) => void
  onToggle: (id: number) => void
  /** The talent who stands above the others. */
  first?: number
  /** Scrolls away with the list. */
  children: ReactNode
}

/** The talents of the department, to choose those whose time is exported. */
export function TalentChoice({ choice, onSearch, onToggle, first, children }: TalentChoiceProps) {
  const { selectedTalents, searchText } = choice
  const t = useT()
  const query = useTalentsWithTime({ searchText, showAll: true })
  const talents = query.data?.list ?? []
  const isFirst = ({ id }: Talent) => id === first
  return (
    <QueryList
      query={query}
      data={[...talents.filter(isFirst), ...talents.filter((talent) => !isFirst(talent))]}
      extraData={selectedTalents}
      keyExtractor={({ id }) => String(id)}
      ListHeaderComponent={
        <>
          {children}
          <Text
            size="size6"
            weight="bold"
            color="default"
            text={t(selectedTalents.length > 1 ? 'brv_label_selected_talents' : 'brv_label_selected_talent', {
              no: selectedTalents.length,
            })}
            style={globalStyles.marginTop12}
          />
          <Search inputProps={{ value: searchText, onChangeText: onSearch }} />
        </>
      }
      renderItem={({ item }) => (
        <TimeSheetsItem talent={item} isChosen={selectedTalents.includes(item.id)} onToggle={onToggle} />
      )}
    />
  )
}

type TimeSheetsItemProps = { talent: Talent; isChosen: boolean; onToggle: (id: number) => void }

const TimeSheetsItem = ({ talent, isChosen, onToggle }: TimeSheetsItemProps) => (
  <View style={styles.row}>
    <Checkbox accessibilityLabel={talent.name} value={isChosen} onValueChange={() => onToggle(talent.id)} />
    <Avatar avatarUrl={talent.avatar_url} shape="square" size={32} />
    <Text
      size="size6"
      weight="semibold"
      color="default"
      numberOfLines={1}
      text={talent.name}
      style={globalStyles.flex1}
    />
  </View>
)

const styles = {
  row: { ...globalStyles.rowAlignCenter, ...globalStyles.borderBottom1, gap: 12, paddingVertical: 8 },
} satisfies Record<string, ViewStyle>
