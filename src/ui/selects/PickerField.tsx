import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { LineIcon } from '../controls/LineIcon'
import type { TextProps } from '../controls/Text'
import { Touchable } from '../controls/Touchable'
import { firstMessage, type FieldMessages } from '../inputs/FieldError'
import { Input, textOfOthers } from '../inputs/Input'
import { refusal } from '../inputs/refusal'
import { beneath } from '../overlay/beneath'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'

export type PickerFieldLook = {
  label?: string
  /** False shows `text1` and `text2` on one line in place of the choice. */
  showTextInput?: boolean
  text1?: string | null
  text2?: string | null
  labelProps?: TextProps
  /** Of the chevron. */
  iconSize?: number
  style?: StyleProp<ViewStyle>
  pressableStyle?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
  inputContainerStyle?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
  iconStyle?: StyleProp<ViewStyle>
  labelTextStyle?: StyleProp<TextStyle>
}

type PickerFieldProps = PickerFieldLook & {
  text: string
  /** How many are chosen beside the one that `text` names; 0 shows nothing. */
  othersCount?: number
  /** Shows in the colours alone; screen readers say it. */
  error?: FieldMessages
  disabled?: boolean
  /** Not needed inside of a `PopupMenu`. */
  onPress?: () => void
}

/** Looks like a text field and works like a button. */
export function PickerField(props: PickerFieldProps) {
  const { label = '', showTextInput = true, text1, text2, text, onPress } = props
  const { othersCount = 0, disabled = false } = props
  const { labelTextStyle, ...spokenError } = refusal(firstMessage(props.error))
  const themed = useThemedStyles(styles, { hasError: Boolean(labelTextStyle), isDisabled: disabled })
  const others = othersCount > 0 && textOfOthers(othersCount)
  const spoken = [label, ...(showTextInput ? [text] : [text1, text2]), others].filter(Boolean).join(', ')
  return (
    <Touchable
      {...spokenError}
      accessibilityLabel={spoken}
      aria-haspopup="dialog"
      activeOpacity={1}
      hitSlop={0}
      disabled={disabled}
      onPress={onPress}
      style={[themed.box, props.style, themed.ground, props.pressableStyle]}
    >
      <View {...beneath(true)} style={themed.face}>
        <Input
          label={label}
          value={text}
          showTextInput={showTextInput}
          text1={text1}
          text2={text2}
          showOthersCount
          othersCount={othersCount}
          editable={false}
          labelProps={props.labelProps}
          labelTextStyle={[themed.label, labelTextStyle, props.labelTextStyle]}
          containerStyle={[themed.input, props.containerStyle]}
          textInputContainer={props.inputContainerStyle}
          inputStyle={[themed.choice, props.inputStyle]}
          icon={<LineIcon name="chevron-down" size={props.iconSize ?? 18} color={themed.icon.color} />}
          iconStyle={[themed.iconBox, props.iconStyle]}
        />
      </View>
    </Touchable>
  )
}

type Look = { hasError: boolean; isDisabled: boolean }

const styles = ({ colors, typography }: Theme, { hasError, isDisabled }: Look) =>
  ({
    box: {
      height: 56,
      justifyContent: 'center',
      overflow: 'hidden',
      backgroundColor: colors.palettes.white,
      borderWidth: 1,
      borderColor: colors.border.default,
      borderRadius: 7,
    },
    ground: isDisabled ? { backgroundColor: colors.background.dark } : {},
    // What it holds is a picture to look at: the press is the box's own.
    face: { pointerEvents: 'none' },
    input: { height: 54, minHeight: 54, borderWidth: 0, backgroundColor: 'transparent' },
    label: { color: colors.text.light2 },
    icon: { color: hasError ? colors.text.error : colors.palettes.gray3 },
    // What is chosen looks the same in all selects.
    choice: { fontFamily: typography.family.nunito.semibold },
    iconBox: { paddingLeft: 6 },
  }) satisfies Record<string, TextStyle>
