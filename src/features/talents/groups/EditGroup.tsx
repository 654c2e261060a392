/*
 * Shows one example group for editing: its title, its supervisors, its members and a row to delete
 * it. The group comes in as a prop, but only its title is read; the people come from the shared
 * list. Title and supervisor count are local state of the first card, which also owns the sheet of
 * supervisors. Saving, deleting and the other actions end in tellExample, so nothing reaches the
 * group itself.
 */
import Feather from '@expo/vector-icons/Feather'
import { useState } from 'react'
import { ScrollView, View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import {
  Card,
  ExampleNote,
  globalStyles,
  Input,
  IOSStyleModal,
  LineIcon,
  tellExample,
  Text,
  theme,
  Touchable,
} from '@/ui'
import { MODIFIED_DATE, PEOPLE, type DemoGroup } from './content'
import { DemoAction, DemoSearch, People } from './People'

export const EditGroup = ({ groupInfo }: { groupInfo: DemoGroup }) => (
  <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
    <GroupTitleAndSupervisor groupInfo={groupInfo} />
    <GroupMembers />
    <Text size="size7" color="light2" align="center" text={`Modified date: ${MODIFIED_DATE}`} />
    <DeleteGroup />
  </ScrollView>
)

/**
 * The title has two looks: text with a button to clear it, or an empty field once it is cleared.
 */
function GroupTitleAndSupervisor({ groupInfo }: { groupInfo: DemoGroup }) {
  const t = useT()
  // Read from the group on mount only. ManageGroups takes this component away when its sheet
  // closes, so the next group starts with its own title.
  const [title, setTitle] = useState(groupInfo.position)
  // Kept apart from title on purpose: the field shows only while title is empty, so typing the
  // first letter into title itself would swap the field for plain text.
  const [nextTitle, setNextTitle] = useState('')
  const [isOpen, setIsOpen] = useState(false)
  // Known once they have been looked at.
  const [supervisors, setSupervisors] = useState(0)
  const heading = t('brv_label_supervisors_cap')

  // Opening the sheet also fills in the count: the row reads 0 before the first opening and 4, the
  // length of PEOPLE, from then on. Closing the sheet leaves the count as it is.
  const openSupervisors = () => {
    setSupervisors(PEOPLE.length)
    setIsOpen(true)
  }

  return (
    <Card.CardWrapper>
      <Card.CardItem style={styles.row}>
        <View style={globalStyles.flex1}>
          <Text size="size7" color="light2" text={t('brv_label_group_title')} />
          {title ? (
            <Text size="size5" weight="semibold" color="default" text={title} />
          ) : (
            <Input
              label={null}
              accessibilityLabel={t('brv_label_group_title')}
              placeholder={t('brv_label_position_name')}
              value={nextTitle}
              onChangeText={setNextTitle}
            />
          )}
        </View>
        <Touchable accessibilityLabel={t('brv_label_clear')} onPress={() => setTitle('')}>
          <Feather name="x-circle" size={20} color={palettes.gray3} />
        </Touchable>
      </Card.CardItem>
      <Card.CardItem isLastItem>
        <Touchable hitSlop={0} onPress={openSupervisors} style={styles.row}>
          <View style={globalStyles.flex1}>
            <Text size="size7" color="light2" text={heading} />
            <Text
              size="size5"
              weight="semibold"
              color="default"
              text={`${supervisors} ${t('brv_label_supervisors')}`}
            />
          </View>
          <LineIcon name="chevron-down" size={20} color={palettes.gray3} />
        </Touchable>
      </Card.CardItem>
      <IOSStyleModal
        show={isOpen}
        contentHeight={0.65}
        title={heading}
        onClose={() => setIsOpen(false)}
        rightHeader="Save"
        onPressRightHeader={tellExample}
      >
        <ExampleNote />
        <Supervisors />
      </IOSStyleModal>
    </Card.CardWrapper>
  )
}

/**
 * The inner View makes one child of everything in it. Without it the page's gap of 16 would open
 * between the search, the action and each person.
 */
function Supervisors() {
  const t = useT()
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <View>
        <DemoSearch placeholder={t('brv_label_search')} />
        <DemoAction icon="add" text={t('brv_label_add_supervisor')} />
        <People people={PEOPLE} />
      </View>
    </ScrollView>
  )
}

/**
 * People gives back bare rows, so they sit in the card right beside the search field and the two
 * actions.
 */
function GroupMembers() {
  const t = useT()
  return (
    <Card.CardWrapper style={styles.card}>
      <Text size="size7" color="light2" text={t('brv_label_members')} />
      <DemoSearch placeholder="Search" />
      <DemoAction icon="add" text={t('brv_label_add_member')} />
      <People people={PEOPLE} />
      <DemoAction icon="chevron-down" text={t('brv_label_see_more')} />
    </Card.CardWrapper>
  )
}

function DeleteGroup() {
  const t = useT()
  return (
    <Card.CardWrapper>
      <Touchable hitSlop={0} onPress={tellExample} style={[styles.row, styles.card]}>
        <Feather name="trash-2" size={18} color={palettes.red3} />
        <Text size="size6" weight="semibold" color="red3" text={t('brv_label_delete_this_group')} />
      </Touchable>
    </Card.CardWrapper>
  )
}

/**
 * Declared below the components that use it, which works because they read it when they render,
 * after the whole module has run.
 */
const { palettes } = theme.colors

/**
 * In the delete row, card comes after row in the style array and adds its padding to the row's
 * layout.
 */
const styles = {
  page: { gap: 16, padding: 16, paddingBottom: 40 },
  row: { ...globalStyles.rowAlignCenter, gap: 12 },
  card: { padding: 12 },
} satisfies Record<string, ViewStyle>
