/*
 * Renders a pressable row with a text and, unless told otherwise, a chevron. The chevron's colour
 * comes straight from the `theme` object instead of the context.
 */
import type { ViewStyle } from 'react-native'
import globalStyles from '../theme/globalStyles'
import { theme } from '../theme/theme'
import { LineIcon } from './LineIcon'
import { Text } from './Text'
import { Touchable } from './Touchable'

type SettingLinkProps = {
  text: string
  onPress: () => void
  /**
   * Dims the text only together with the arrow: a disabled row without one keeps the default
   * colour.
   */
  disabled?: boolean
  /** Not where nothing ever opens. */
  showArrow?: boolean
  /**
   * Leaving it out counts as false and draws the line below the row.
   */
  isLastItem?: boolean
}

/** A line of a card that opens more. */
export const SettingLink = ({ text, onPress, disabled, showArrow = true, isLastItem }: SettingLinkProps) => (
  <Touchable disabled={disabled} hitSlop={0} onPress={onPress} style={[styles.row, !isLastItem && styles.line]}>
    <Text
      size="size6"
      weight="semibold"
      color={disabled && showArrow ? 'light2' : 'default'}
      text={text}
      style={globalStyles.flex1}
    />
    {showArrow ? <LineIcon name="chevron-right" size={20} color={theme.colors.palettes.gray3} /> : null}
  </Touchable>
)

const styles = {
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingHorizontal: 12 },
  line: globalStyles.borderBottom1,
} satisfies Record<string, ViewStyle>
