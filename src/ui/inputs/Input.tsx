/*
 * Draws a labelled field in a box that shows either an editable text or two fixed ones, with room
 * at the right for a count of others and an icon. The value, the fixed texts and a lasting
 * placeholder together decide through `useFloatingLabel` whether the label floats. That answer in
 * turn governs the unit and a conditional placeholder. The height is worked out from the caller's
 * container style before the styles are made, and the error lies inside the box area, so it takes
 * no room of its own.
 */
import { useId, type ReactNode, type Ref } from 'react'
import { StyleSheet, View, type StyleProp, type TextInput, type TextStyle, type ViewStyle } from 'react-native'
import { Text, type TextProps } from '../controls/Text'
import { GROWTH, TextGrowth } from '../controls/TextGrowth'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { FieldError, firstMessage, type FieldMessages } from './FieldError'
import { FieldText, type FieldTextProps } from './FieldText'
import { FloatingLabel, TEXT_TOP } from './FloatingLabel'
import { useFloatingLabel } from './useFloatingLabel'
import { focusRing } from './useFocus'

export type InputProps = Omit<FieldTextProps, 'value' | 'placeholder' | 'style' | 'ref'> & {
  /**
   * Null draws no label at all, while an empty text still draws an empty one.
   */
  label?: string | null
  value?: string | null
  /** Shown while the field is empty. */
  error?: FieldMessages
  placeholder?: string | null
  /** Shows the placeholder only while the label is out of its way. */
  conditionalPlaceholder?: boolean
  /** False shows `text1` and `text2` in place of an editable text. */
  showTextInput?: boolean
  /**
   * Like `text2` it counts for the label even while the text field is the one that shows.
   */
  text1?: string | null
  text2?: string | null
  showOthersCount?: boolean
  /**
   * Below 1 no count is drawn, even with `showOthersCount`. A count of 1 reads "+1 other", a count
   * of 2 "+2 others".
   */
  othersCount?: number
  /** A unit in front of the text, a currency for example. */
  labelRight?: string
  /**
   * Darkens the box and stops editing. An `editable` among the remaining props is spread later and
   * wins over it, but leaves the colour as it is.
   */
  disabled?: boolean
  icon?: ReactNode
  iconStyle?: StyleProp<ViewStyle>
  /**
   * Becomes the ref of the text field; a plain `ref` is left out of these props.
   */
  reference?: Ref<TextInput>
  containerStyle?: StyleProp<ViewStyle>
  textInputContainer?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
  labelTextStyle?: StyleProp<TextStyle>
  /**
   * Spread after the label's own settings, so it can replace its text or colour. Its style is
   * merged with `labelTextStyle` and wins where both set the same thing.
   */
  labelProps?: TextProps
}

/**
 * The least height of the box, and the limit of a single-line field whose container style names no
 * height.
 */
const HEIGHT = 55
const INSET = 12

export function Input({
  label = '',
  value = '',
  error = '',
  placeholder = null,
  conditionalPlaceholder = false,
  showTextInput = true,
  text1,
  text2,
  showOthersCount = false,
  othersCount = 0,
  labelRight,
  disabled = false,
  icon,
  iconStyle,
  reference,
  containerStyle,
  textInputContainer,
  inputStyle,
  labelTextStyle,
  labelProps,
  onFocus,
  onBlur,
  ...rest
}: InputProps) {
  const errorId = useId()
  // A placeholder that always shows keeps the label out of its way.
  const standing = conditionalPlaceholder ? null : placeholder
  // The caller's handlers pass through the hook and come back within `events`, which is spread
  // after `rest` so that focus stays tracked.
  const { isFloating, isFocused, events } = useFloatingLabel([value, text1, text2, standing], { onFocus, onBlur })
  // The container style may be missing, a list or nested, so it is flattened before its heights
  // are read.
  const { height, minHeight = HEIGHT } = StyleSheet.flatten(containerStyle) ?? {}
  // A fixed height goes before a least height: `{ height: 70 }` gives 70, `{ minHeight: 80 }`
  // gives 80 and no style gives 55. A multiline field gets no limit, since it has to grow with its
  // text.
  const maxHeight = rest.multiline ? undefined : (height ?? minHeight)
  const themed = useThemedStyles(styles, { isFocused, isDisabled: disabled, showTextInput, maxHeight })
  // Typing takes the message away although the parent may still pass the error. With it the label
  // returns to its usual resting place, and `FieldError` gets an empty text instead of the error.
  const shownError = value === '' ? firstMessage(error) : ''

  return (
    <TextGrowth value={GROWTH.field}>
      <View style={themed.wrapper}>
        <View style={[themed.box, containerStyle]}>
          <View style={[themed.column, textInputContainer]}>
            <View style={themed.field}>
              {labelRight && isFloating ? <Text {...SIDE_TEXT} text={labelRight} style={themed.unit} /> : null}
              <FieldText
                label={label}
                inset={INSET}
                error={shownError}
                errorId={errorId}
                value={value ?? ''}
                placeholder={(!conditionalPlaceholder || isFloating ? placeholder : null) ?? undefined}
                editable={!disabled}
                {...rest}
                {...events}
                ref={reference}
                style={inputStyle}
              />
            </View>
            {showTextInput ? null : (
              <View style={themed.texts}>
                <Text {...SIDE_TEXT} color="default" numberOfLines={1} text={text1} style={themed.text1} />
                <Text {...SIDE_TEXT} numberOfLines={1} text={text2} style={themed.text2} />
              </View>
            )}
            {label === null ? null : (
              <FloatingLabel
                isFloating={isFloating}
                isSpoken={!showTextInput}
                // An error takes the lower part of the box.
                restingTop={shownError ? 9 : 16}
                inset={INSET}
                color="light2"
                text={label}
                {...labelProps}
                style={[labelTextStyle, labelProps?.style]}
              />
            )}
          </View>
          {showOthersCount && othersCount >= 1 ? (
            <View style={themed.aside}>
              <Text {...SIDE_TEXT}>{textOfOthers(othersCount)}</Text>
            </View>
          ) : null}
          {icon ? <View style={[themed.aside, iconStyle]}>{icon}</View> : null}
        </View>
        <FieldError nativeID={errorId} error={shownError && error} style={themed.error} />
      </View>
    </TextGrowth>
  )
}

/** "+2 others" */
export const textOfOthers = (count: number) => `+${count} ${count === 1 ? 'other' : 'others'}`

/**
 * Shared by the unit, the fixed texts and the count. It is spread first, so a prop after it wins,
 * as the colour of `text1` does.
 */
const SIDE_TEXT = { size: 'size5', weight: 'semibold', color: 'light2' } as const

/**
 * What the styles depend on besides the theme; `maxHeight` is undefined for a field that may grow.
 */
type Look = { isFocused: boolean; isDisabled: boolean; showTextInput: boolean; maxHeight: ViewStyle['maxHeight'] }

/**
 * Without `showTextInput` the text field is hidden by `display` and stays mounted, so its ref goes
 * on working. The error is placed absolutely: the wrapper keeps its height when a message comes or
 * goes, and neighbours don't move.
 */
const styles = (theme: Theme, { isFocused, isDisabled, showTextInput, maxHeight }: Look) =>
  ({
    // Fields in a row share its width; those in a column must not share its height.
    wrapper: { flexGrow: 1, maxHeight },
    box: {
      flexDirection: 'row',
      width: '100%',
      minHeight: HEIGHT,
      backgroundColor: isDisabled ? theme.colors.background.dark : theme.colors.palettes.white,
      borderWidth: 1,
      borderColor: theme.colors.border.default,
      borderRadius: 7,
      ...focusRing(theme, isFocused),
    },
    // Without a width of its own: what is typed must not widen the field.
    column: { flexGrow: 1, width: 0 },
    field: { flexGrow: 1, flexDirection: 'row', display: showTextInput ? 'flex' : 'none' },
    unit: { marginTop: TEXT_TOP, marginLeft: INSET, marginRight: -5 },
    texts: { flexDirection: 'row', marginTop: TEXT_TOP, marginLeft: INSET },
    text1: { flexShrink: 0, maxWidth: '100%' },
    text2: { flex: 1 },
    aside: { alignItems: 'center', justifyContent: 'center', paddingRight: INSET },
    error: { position: 'absolute', left: 8, bottom: 3 },
  }) satisfies Record<string, TextStyle>
