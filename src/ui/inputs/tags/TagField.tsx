import type { ReactNode, RefObject } from 'react'
import {
  Pressable,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import { attempt } from '../../controls/lock'
import type { TextProps } from '../../controls/Text'
import { GROWTH } from '../../controls/TextGrowth'
import type { Theme } from '../../theme/theme'
import { useThemedStyles } from '../../theme/ThemeContext'
import { FloatingLabel } from '../FloatingLabel'

export type TagFieldLook = {
  /** Null leaves no room for one. */
  label?: string | null
  labelProps?: TextProps
  labelTextStyle?: StyleProp<TextStyle>
  inputStyle?: StyleProp<TextStyle>
}

type TagFieldProps = TagFieldLook & {
  field: RefObject<TextInput | null>
  /** The label is out of the way of the tags and the text. */
  isFloating: boolean
  isDisabled?: boolean
  tags: ReactNode
  icon?: ReactNode
  inputProps: TextInputProps
  style?: StyleProp<ViewStyle>
  rowStyle?: StyleProp<ViewStyle>
}

/** Tags with a text field behind them, in as many lines as they need. A press anywhere goes to the text field. */
export function TagField(props: TagFieldProps) {
  const { field, label, labelProps, isFloating, isDisabled = false, tags, icon, inputProps, inputStyle } = props
  const { onSubmitEditing } = inputProps
  const themed = useThemedStyles(styles, { hasLabel: Boolean(label) })
  return (
    <Pressable
      accessible={false}
      focusable={false}
      tabIndex={-1}
      role="none"
      disabled={isDisabled}
      onPress={() => field.current?.focus()}
      style={[themed.box, props.style]}
    >
      <View style={[themed.row, props.rowStyle]}>
        {tags}
        <TextInput
          accessibilityLabel={label ?? undefined}
          autoCapitalize="none"
          editable={!isDisabled}
          maxFontSizeMultiplier={GROWTH.field}
          placeholderTextColor={themed.placeholder.color}
          {...inputProps}
          onSubmitEditing={onSubmitEditing && ((event) => attempt(() => onSubmitEditing(event)))}
          ref={field}
          style={[themed.field, inputStyle]}
        />
      </View>
      {icon}
      {label ? (
        <FloatingLabel
          isFloating={isFloating}
          restingTop={18}
          inset={12}
          color="light2"
          text={label}
          {...labelProps}
          style={[props.labelTextStyle, labelProps?.style]}
        />
      ) : null}
    </Pressable>
  )
}

const styles = ({ colors, typography }: Theme, { hasLabel }: { hasLabel: boolean }) =>
  ({
    box: { flexDirection: 'row', alignItems: 'center', minHeight: 60, paddingRight: 12 },
    row: {
      flex: 1,
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      paddingTop: hasLabel ? 24 : 6,
      paddingBottom: 1,
      paddingHorizontal: 12,
    },
    field: {
      flexGrow: 1,
      flexShrink: 1,
      // Narrower than this it takes a line of its own.
      flexBasis: 90,
      minWidth: 0,
      // As high as a tag, and as far from the next line.
      height: 29,
      marginBottom: 4,
      paddingVertical: 0,
      color: colors.text.default,
      fontFamily: typography.family.nunito.regular,
      fontSize: typography.size.size5,
      outlineWidth: 0,
      outlineStyle: 'solid',
    },
    placeholder: { color: colors.text.light2 },
  }) satisfies Record<string, TextStyle>
