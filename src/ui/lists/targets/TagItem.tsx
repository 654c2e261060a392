/*
 * Draws one row of a choice list: a mark, a label and, if asked, a cross for removal. Both press
 * targets hand back the same `item`, so a parent can share its handlers between rows. The row that
 * adds others is drawn here too, but without the radio role.
 */
import { View } from 'react-native'
import { useT } from '@/i18n'
import { LineIcon } from '../../controls/LineIcon'
import { Text } from '../../controls/Text'
import { Touchable } from '../../controls/Touchable'
import globalStyles from '../../theme/globalStyles'
import { useTheme } from '../../theme/ThemeContext'

type TagItemProps<Item> = {
  /** Handed back by both presses. */
  item: Item
  value?: string | null
  /**
   * Has no effect on the adding row, which shows its plus and carries no checked state.
   */
  selected?: boolean
  /** The row that adds others. */
  isAdd?: boolean
  isRemovable?: boolean
  onItemPress?: (item: Item) => void
  onCrossPress?: (item: Item) => void
}

export function TagItem<Item>(props: TagItemProps<Item>) {
  const { item, value, selected = false, isAdd = false, isRemovable = false, onItemPress, onCrossPress } = props
  const t = useT()
  const { gray3 } = useTheme().colors.palettes
  // The cross is a sibling of the wide touchable and not its child, so a press on it doesn't
  // choose the row as well. The box for the mark is there even when empty, which keeps the labels
  // in line.
  return (
    <View style={[globalStyles.rowAlignCenter, globalStyles.borderBottom1]}>
      <Touchable
        {...(!isAdd && { role: 'radio', 'aria-checked': selected })}
        hitSlop={0}
        onPress={() => onItemPress?.(item)}
        style={styles.area}
      >
        <View style={styles.mark}>{isAdd ? <AddMark /> : selected ? <CheckMark /> : null}</View>
        <Text
          size="size5"
          weight="semibold"
          color={isAdd ? 'primary' : 'default'}
          text={value}
          style={globalStyles.flex1}
        />
      </Touchable>
      {isRemovable ? (
        <Touchable
          accessibilityLabel={`${t('brv_label_remove')} ${value ?? ''}`}
          onPress={() => onCrossPress?.(item)}
          style={styles.cross}
        >
          <LineIcon name="close" size={20} color={gray3} />
        </Touchable>
      ) : null}
    </View>
  )
}

/**
 * Reads the theme by a hook, so it must stay a component: called as a function, it would run that
 * hook on some renders alone.
 */
const CheckMark = () => <LineIcon name="check" size={20} color={useTheme().colors.palettes.gray4} />

function AddMark() {
  const { blue3, white } = useTheme().colors.palettes
  return (
    <View style={[styles.circle, { backgroundColor: blue3 }]}>
      <LineIcon name="add" size={14} stroke={3} color={white} />
    </View>
  )
}

/**
 * The mark's 20 and the gap of 10 start each label 30 into the area. A radius of 10 is half of 20,
 * which makes the circle.
 */
const styles = {
  area: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 48 },
  mark: { width: 20, height: 20 },
  circle: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
  cross: { padding: 8 },
} as const
