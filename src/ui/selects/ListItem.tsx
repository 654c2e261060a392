/*
 * Draws one row of a picker: an optional mark, an optional avatar and the label, all inside one
 * pressable. `ListItem` reads the shown fields by name and passes its whole props on to `Mark`,
 * which picks the icon and fills in its own defaults. Neither keeps state: the caller decides
 * `selected`, and a press only hands the row and its section back.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ComponentProps } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { Avatar } from '../controls/Avatar'
import { Text } from '../controls/Text'
import { Touchable } from '../controls/Touchable'
import type { FontSize } from '../theme/theme'
import { useTheme } from '../theme/ThemeContext'
import { fieldOf, type Section } from './options'

type IconName = ComponentProps<typeof MaterialIcons>['name']

/** How the rows of a picker look. */
export type ListItemLook = {
  /** The row's field that is shown. */
  labelProperty?: string
  labelTextSize?: FontSize
  /** Gives the row a box for its mark. */
  showSelectedIcon?: boolean
  /**
   * Counts only where `showSelectedIcon` is set. False leaves the box of an unselected row empty
   * but in place, so that labels stay in line.
   */
  showUnSelectedIcon?: boolean
  checkedIconName?: IconName
  unCheckedIconName?: IconName
  checkedIconSize?: number
  unCheckedIconSize?: number
  /**
   * Colours the checked icon alone; the unchecked one keeps the theme's `gray1`.
   */
  checkmarkColor?: string
  checkmarkStyle?: StyleProp<ViewStyle>
  showAvatar?: boolean
  /** The row's field with the picture's address. */
  avatarProperty?: string
  style?: StyleProp<ViewStyle>
}

type ListItemProps<Row> = ListItemLook & {
  item: Row
  selected?: boolean
  /** Rows of a multiple choice are ticked, the others are chosen. */
  role?: 'checkbox' | 'radio'
  onPress: (item: Row, section: Section<Row> | undefined) => void
  /**
   * Undefined in a list without sections, and handed to `onPress` as it is.
   */
  section?: Section<Row>
}

export function ListItem<Row extends object>(props: ListItemProps<Row>) {
  const { item, selected = false, role = 'radio', onPress, section, style } = props
  const { labelProperty = 'label', labelTextSize = 'size5', showAvatar = false, avatarProperty = '' } = props
  // The field's type is unknown here, so the label is turned into text below. Null and undefined
  // draw nothing, while 0 still shows as "0".
  const label = fieldOf(item, labelProperty)
  return (
    <Touchable role={role} aria-checked={selected} hitSlop={0} onPress={() => onPress(item, section)}>
      <View style={[styles.row, style]}>
        {props.showSelectedIcon ? <Mark {...props} /> : null}
        {showAvatar ? (
          <Avatar
            shape="square"
            size={32}
            avatarUrl={fieldOf(item, avatarProperty) as string | null}
            style={styles.avatar}
          />
        ) : null}
        <Text size={labelTextSize} color="default" weight="semibold" style={styles.label}>
          {label === null || label === undefined ? null : String(label)}
        </Text>
      </View>
    </Touchable>
  )
}

/**
 * Hidden from screen readers, as `aria-checked` on the row already tells the state. The defaults
 * step in for undefined only, so a caller may pass on props that were never set.
 */
function Mark({
  selected,
  showUnSelectedIcon = true,
  checkedIconName = 'check',
  unCheckedIconName = 'check-box-outline-blank',
  checkedIconSize = 22,
  unCheckedIconSize = 22,
  checkmarkColor,
  checkmarkStyle,
}: ListItemLook & { selected?: boolean }) {
  const { gray1, gray4 } = useTheme().colors.palettes
  return (
    <View aria-hidden style={[styles.mark, checkmarkStyle]}>
      {selected ? (
        <MaterialIcons name={checkedIconName} size={checkedIconSize} color={checkmarkColor ?? gray4} />
      ) : showUnSelectedIcon ? (
        <MaterialIcons name={unCheckedIconName} size={unCheckedIconSize} color={gray1} />
      ) : null}
    </View>
  )
}

/**
 * A long label shrinks and wraps instead of pushing the mark or avatar out, and the row grows from
 * its 50 minimum.
 */
const styles = {
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 50 },
  mark: { width: 20, height: 20, marginRight: 16, alignItems: 'center', justifyContent: 'center' },
  avatar: { marginRight: 8 },
  label: { flexShrink: 1 },
} as const
