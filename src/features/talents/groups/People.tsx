/*
 * Supplies the rows that the create and edit sheets share: a search field, an action and a person.
 * PersonRow leaves its right end open for children; People fills it with a bin, while CreateGroup
 * leaves it empty. Presses on the action and on the bin go to tellExample, and the lists stay as
 * they are.
 */
import Feather from '@expo/vector-icons/Feather'
import { useState, type ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Avatar, globalStyles, LineIcon, Search, tellExample, Text, theme, Touchable } from '@/ui'
import type { DemoPerson } from './content'

/** A search field that finds nothing: these lists have fixed content. */
export function DemoSearch({ placeholder }: { placeholder: string }) {
  // The text stays in here and no parent is told of it, so typing cannot change a list.
  const [text, setText] = useState('')
  return <Search inputProps={{ value: text, onChangeText: setText, placeholder }} />
}

/** A row that would do something. */
export const DemoAction = ({ icon, text }: { icon: 'add' | 'chevron-down'; text: string }) => (
  <Touchable hitSlop={0} onPress={tellExample} style={styles.row}>
    <LineIcon name={icon} size={20} color={theme.colors.palettes.blue3} />
    <Text size="size6" weight="semibold" color="blue3" text={text} />
  </Touchable>
)

type PersonRowProps = { person: DemoPerson; children?: ReactNode }

export const PersonRow = ({ person, children }: PersonRowProps) => (
  <View style={styles.row}>
    <Avatar shape="square" size={40} />
    <View style={globalStyles.flex1}>
      <Text size="size6" weight="semibold" color="default" text={person.name} />
      <Text size="size7" color="light2" text={person.position} />
    </View>
    {children}
  </View>
)

/** People whom a press on the bin would take out. */
export function People({ people }: { people: DemoPerson[] }) {
  // Returns an array without a wrapper, so the parent's layout and gap apply to each row. The name
  // in the bin's label tells the otherwise equal buttons apart for screen readers.
  const t = useT()
  return people.map((person) => (
    <PersonRow key={person.id} person={person}>
      <Touchable accessibilityLabel={`${t('brv_label_delete')}, ${person.name}`} onPress={tellExample}>
        <Feather name="trash-2" size={18} color={theme.colors.palettes.red3} />
      </Touchable>
    </PersonRow>
  ))
}

/**
 * An avatar of 40 and twice 8 of padding make 56; minHeight gives rows without an avatar the same
 * height.
 */
const styles = {
  row: { ...globalStyles.rowAlignCenter, gap: 12, minHeight: 56, paddingVertical: 8 },
} satisfies Record<string, ViewStyle>
