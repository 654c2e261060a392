/*
 * Draws a select in its closed state: a bordered box with the chosen text, a label above it where
 * one is given, and a chevron. It holds no state and opens nothing by itself; press handling comes
 * from the caller or from what wraps it. The error is reduced to its first message, which colours
 * the border and goes to screen readers but isn't displayed here. `styles` works out the look from
 * the theme and three flags.
 */
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { LineIcon } from '../controls/LineIcon'
import { Text } from '../controls/Text'
import { GROWTH, TextGrowth } from '../controls/TextGrowth'
import { Touchable, type TouchableProps } from '../controls/Touchable'
import { firstMessage, type FieldMessages } from '../inputs/FieldError'
import { FLOATING_TOP, TEXT_TOP } from '../inputs/FloatingLabel'
import { spokenRefusal } from '../inputs/refusal'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'

/**
 * `style` is declared anew for the box alone, and `children` is left out because the box fills
 * itself.
 */
export type SelectBoxProps = Omit<TouchableProps, 'style' | 'children'> & {
  /** What is chosen here. */
  name?: string | null
  /** The name where it stands above the text. */
  label?: string | null
  text: string
  /**
   * Laid over the box's own text style, so a margin given here replaces the one that makes room
   * for the label.
   */
  textStyle?: StyleProp<TextStyle>
  error?: FieldMessages
  style?: StyleProp<ViewStyle>
  iconStyle?: StyleProp<ViewStyle>
}

/** The closed face of a simple select: the chosen text under a small label. */
export function SelectBox(props: SelectBoxProps) {
  const { name, label, text, textStyle, error, style, iconStyle, disabled = false, ...rest } = props
  const message = firstMessage(error)
  // Plain flags, whatever came in: a null or empty label counts as none.
  const themed = useThemedStyles(styles, {
    hasError: Boolean(message),
    isDisabled: Boolean(disabled),
    hasLabel: Boolean(label),
  })
  // The spoken label joins `name` and `text`, as in "Project, Garden", and drops whichever is
  // empty. It uses `name`, so the field keeps its name while no `label` is drawn. `rest` comes
  // after these defaults and can replace them, but not `disabled` or `style`, which follow it.
  return (
    <Touchable
      {...spokenRefusal(message)}
      accessibilityLabel={[name, text].filter(Boolean).join(', ')}
      aria-haspopup="menu"
      hitSlop={0}
      {...rest}
      disabled={disabled}
      style={[themed.box, style]}
    >
      <TextGrowth value={GROWTH.field}>
        {label ? (
          <Text size="size6" weight="semibold" color="light" numberOfLines={1} text={label} style={themed.label} />
        ) : null}
        <Text
          size="size5"
          weight="semibold"
          color="default"
          numberOfLines={1}
          text={text}
          style={[themed.text, textStyle]}
        />
      </TextGrowth>
      <View style={iconStyle}>
        <LineIcon name="chevron-down" size={18} color={themed.icon.color} />
      </View>
    </Touchable>
  )
}

type Look = { hasError: boolean; isDisabled: boolean; hasLabel: boolean }

/**
 * Without a label the text is centred by the row; with one it moves to the top and down by
 * `TEXT_TOP`. The label is out of the flow, so `right: 40` keeps it off the chevron, which takes
 * 18 plus 12 of padding and 8 of gap.
 */
const styles = ({ colors }: Theme, { hasError, isDisabled, hasLabel }: Look) =>
  ({
    box: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      width: '100%',
      height: 60,
      paddingHorizontal: 12,
      backgroundColor: isDisabled ? colors.background.dark : colors.palettes.white,
      borderWidth: 1,
      borderColor: hasError ? colors.border.error : colors.border.default,
      borderRadius: 7,
    },
    label: { position: 'absolute', top: FLOATING_TOP, left: 12, right: 40 },
    text: { flex: 1, ...(hasLabel && { alignSelf: 'flex-start', marginTop: TEXT_TOP }) },
    icon: { color: colors.palettes.gray3 },
  }) satisfies Record<string, TextStyle>
