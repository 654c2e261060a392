/*
 * Renders a group as a pressable row, its name above a count of members and supervisors, and hands
 * the whole item back on a press.
 */
import { Text } from '../../../controls/Text'
import { Touchable } from '../../../controls/Touchable'
import globalStyles from '../../../theme/globalStyles'

/**
 * Asks only for what is drawn; a caller's fuller type comes back unchanged in `onPress`.
 */
type ListedGroup = { name: string; members?: readonly unknown[] | null; supervisors?: readonly unknown[] | null }

type GroupItemProps<Item> = { item: Item; onPress: (item: Item) => void }

/** A group of talents with the numbers of its people. */
export function GroupItem<Item extends ListedGroup>({ item, onPress }: GroupItemProps<Item>) {
  // A list that is null or missing counts as 0, as in "0 members • 2 supervisors".
  const { name, members, supervisors } = item
  return (
    <Touchable
      hitSlop={0}
      onPress={() => onPress(item)}
      style={[globalStyles.borderBottom1, globalStyles.bgColor, { paddingVertical: 8 }]}
    >
      <Text weight="semibold" color="default" text={name} style={{ fontSize: 16 }} />
      <Text
        color="light2"
        text={`${members?.length ?? 0} members • ${supervisors?.length ?? 0} supervisors`}
        style={{ fontSize: 14 }}
      />
    </Touchable>
  )
}
