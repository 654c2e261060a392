/*
 * Lists talents with a checkbox each, below a header that holds the caller's fields, the number
 * chosen, an error and the search box. The selection and the search text come in through choice,
 * and changes leave through onToggle and onSearch, so nothing is stored here. The search text goes
 * into the query, while the selection is a separate list of ids: a talent whom a search hides
 * stays chosen and counted.
 */
import type { ReactNode } from 'react'
import type { ViewStyle } from 'react-native'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { Checkbox, FieldError, globalStyles, PictureAndName, QueryList, Search, Text, type FieldMessages } from '@/ui'
import { useTalentsWithTime } from '../useTalentsWithTime'
import type { ExportChoice } from './rules'

type TalentChoiceProps = {
  choice: ExportChoice
  onSearch: (text: string) => void
  onToggle: (id: number) => void
  /** What is wrong while nobody is chosen. */
  error?: FieldMessages
  /** The talent who stands above the others. */
  first?: number
  /** Scrolls away with the list. */
  children: ReactNode
}

/** The talents of the department, to choose those whose time is exported. */
export function TalentChoice({ choice, onSearch, onToggle, error, first, children }: TalentChoiceProps) {
  const { selectedTalents, searchText } = choice
  const t = useT()
  const query = useTalentsWithTime({ searchText, showAll: true })
  const talents = query.data?.list ?? []
  // Moves one talent to the top and keeps the order of the rest: with first 102, the ids 101, 102,
  // 103 become 102, 101, 103. Without first, or when the search leaves that talent out, the order
  // is unchanged.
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
            text={t(countKeyOf(selectedTalents), { no: selectedTalents.length })}
            style={globalStyles.marginTop12}
          />
          <FieldError error={selectedTalents.length ? null : error} style={{ paddingHorizontal: 0 }} />
          <Search inputProps={{ value: searchText, onChangeText: onSearch }} />
        </>
      }
      renderItem={({ item }) => (
        <TimeSheetsItem talent={item} isChosen={selectedTalents.includes(item.id)} onToggle={onToggle} />
      )}
    />
  )
}

/**
 * Picks the text for none, one or several; the caller fills in the number as no.
 */
function countKeyOf({ length }: number[]) {
  if (!length) return 'brv_label_no_talent_selected'
  return length > 1 ? 'brv_label_selected_talents' : 'brv_label_selected_talent'
}

type TimeSheetsItemProps = { talent: Talent; isChosen: boolean; onToggle: (id: number) => void }

/**
 * The new value of the checkbox is ignored, since onToggle flips the id by whether it is in the
 * selection already.
 */
const TimeSheetsItem = ({ talent, isChosen, onToggle }: TimeSheetsItemProps) => (
  <Checkbox
    accessibilityLabel={talent.name}
    value={isChosen}
    onValueChange={() => onToggle(talent.id)}
    style={styles.row}
  >
    <PictureAndName {...talent} />
  </Checkbox>
)

const styles = {
  row: { ...globalStyles.borderBottom1, gap: 12, paddingVertical: 8 },
} satisfies Record<string, ViewStyle>
