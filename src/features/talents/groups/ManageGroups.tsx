/*
 * Lists the example groups and holds the two sheets that open from them, one to edit a group and
 * one to create one. A press on a row stores that group, which both opens the edit sheet and fills
 * it; the round button opens the other sheet. The search text feeds its field alone, and the list
 * is given GROUPS whole.
 */
import { useState } from 'react'
import type { ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import {
  ExampleNote,
  FloatingCircleButton,
  globalStyles,
  HeaderLink,
  IOSStyleModal,
  ListPage,
  LongList,
  Search,
  tellExample,
  Text,
  Touchable,
  useHeaderRight,
} from '@/ui'
import { GROUPS, type DemoGroup } from './content'
import { CreateGroup } from './CreateGroup'
import { EditGroup } from './EditGroup'

/** Fixed content: groups of talents. Nothing is saved. */
export function ManageGroups() {
  const t = useT()
  const [search, setSearch] = useState('')
  // Says both whether the edit sheet is open and what it shows. Clearing it on close also unmounts
  // EditGroup, so each opening starts from fresh state.
  const [edited, setEdited] = useState<DemoGroup>()
  // CreateGroup stays rendered while this is false, which is how it can remember its page between
  // openings.
  const [isCreating, setIsCreating] = useState(false)

  useHeaderRight(<HeaderLink text="Save" onPress={tellExample} />)
  return (
    <ListPage>
      <Search
        inputProps={{ value: search, onChangeText: setSearch, placeholder: t('brv_label_search') }}
        searchContainerStyle={styles.search}
      />
      <LongList
        data={GROUPS}
        keyExtractor={({ id }) => id}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => <ManageGroupsItem item={item} onPress={() => setEdited(item)} />}
      />
      <FloatingCircleButton onPressEvent={() => setIsCreating(true)} />
      <IOSStyleModal
        show={Boolean(edited)}
        contentHeight={0.9}
        title={t('brv_label_edit_group')}
        onClose={() => setEdited(undefined)}
        rightHeader="Save"
        onPressRightHeader={tellExample}
      >
        <ExampleNote />
        {edited ? <EditGroup groupInfo={edited} /> : null}
      </IOSStyleModal>
      <CreateGroup show={isCreating} onClose={() => setIsCreating(false)} />
    </ListPage>
  )
}

/**
 * The plural s comes with counts above one: 3 and 1 give "3 members" and "1 supervisor".
 */
const counted = (count: number, noun: string) => `${count} ${noun}${count > 1 ? 's' : ''}`

const ManageGroupsItem = ({ item, onPress }: { item: DemoGroup; onPress: () => void }) => (
  <Touchable hitSlop={0} onPress={onPress} style={styles.row}>
    <Text size="size5" weight="semibold" color="default" text={item.position} />
    <Text
      size="size7"
      color="light2"
      text={`${counted(item.members, 'member')} . ${counted(item.supervisors, 'supervisor')}`}
    />
  </Touchable>
)

const styles = {
  // The last row can be scrolled clear of the button.
  list: { paddingBottom: 96 },
  search: { width: '90%', alignSelf: 'center' },
  row: { ...globalStyles.borderBottom1, ...globalStyles.bgWhite, gap: 4, padding: 16 },
} satisfies Record<string, ViewStyle>
