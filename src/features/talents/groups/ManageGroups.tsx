import { useState } from 'react'
import { FlatList, View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { tell } from '@/platform/messages'
import { FloatingCircleButton, globalStyles, IOSStyleModal, Link, Search, Text, Touchable, useHeaderRight } from '@/ui'
import { GROUPS, type DemoGroup } from './content'
import { CreateGroup } from './CreateGroup'
import { EditGroup } from './EditGroup'

/** Fixed content: groups of talents. Nothing is saved. */
export function ManageGroups() {
  const t = useT()
  const [search, setSearch] = useState('')
  const [edited, setEdited] = useState<DemoGroup>()
  const [isEditing, setIsEditing] = useState(false)
  const [isCreating, setIsCreating] = useState(false)

  const edit = (group: DemoGroup) => {
    setEdited(group)
    setIsEditing(true)
  }

  useHeaderRight(
    <Link accessibilityRole="button" text="Save" size="size5" weight="semibold" onPress={() => tell('save!')} />,
  )
  return (
    <View style={globalStyles.container}>
      <Search
        inputProps={{ value: search, onChangeText: setSearch, placeholder: t('brv_label_search') }}
        searchContainerStyle={styles.search}
      />
      <FlatList
        data={GROUPS}
        keyExtractor={({ id }) => id}
        showsVerticalScrollIndicator={false}
        renderItem={({ item }) => <ManageGroupsItem item={item} onPress={() => edit(item)} />}
      />
      <FloatingCircleButton onPressEvent={() => setIsCreating(true)} />
      <IOSStyleModal
        show={isEditing}
        contentHeight={0.9}
        title={t('brv_label_edit_group')}
        onClose={() => setIsEditing(false)}
        rightHeader="Save"
        onPressRightHeader={() => tell('save')}
      >
        {edited ? <EditGroup groupInfo={edited} /> : null}
      </IOSStyleModal>
      <CreateGroup show={isCreating} onClose={() => setIsCreating(false)} />
    </View>
  )
}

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
  search: { width: '90%', alignSelf: 'center' },
  row: { ...globalStyles.borderBottom1, ...globalStyles.bgWhite, gap: 4, padding: 16 },
} satisfies Record<string, ViewStyle>
