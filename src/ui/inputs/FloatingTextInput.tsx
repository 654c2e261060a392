/*
 * Draws one text field in a bordered box, with a label that floats over it and the error beneath.
 * The value and the caller's focus handlers go into `useFloatingLabel`, which answers whether the
 * label floats, whether the field has focus and which events to attach. The error is reduced to
 * its first message for the text field and the look of the box, while `FieldError` gets the whole
 * of it.
 */
import { useId, type ReactNode } from 'react'
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { FieldError, firstMessage, type FieldMessages } from './FieldError'
import { FieldText, type FieldTextProps } from './FieldText'
import { FloatingLabel } from './FloatingLabel'
import { useFloatingLabel } from './useFloatingLabel'
import { focusRing } from './useFocus'

export type FloatingTextInputProps = Omit<FieldTextProps, 'value' | 'style'> & {
  label?: string
  /**
   * Null is drawn as an empty text, so a parent may pass what it has not loaded or set yet.
   */
  value?: string | null
  error?: FieldMessages
  /** Stands at the right end of the box. */
  iconComponent?: ReactNode
  wrapperStyle?: StyleProp<ViewStyle>
  inputContainerStyle?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
}

const INSET = 12

/** A text field whose error shows in its border and on a line below. */
export function FloatingTextInput({
  label = '',
  value = '',
  error = '',
  iconComponent,
  wrapperStyle,
  inputContainerStyle,
  inputStyle,
  onFocus,
  onBlur,
  ...rest
}: FloatingTextInputProps) {
  // The text field and the line below share this id, which ties the message to its field.
  const errorId = useId()
  // `events` is spread after `rest` below, so nothing in `rest` can replace the handlers that
  // track the focus.
  const { isFloating, isFocused, events } = useFloatingLabel([value], { onFocus, onBlur })
  const shownError = firstMessage(error)
  // An empty message counts as no error: the wrapper then keeps a margin of 5 instead of 10.
  const themed = useThemedStyles(styles, { isFocused, hasError: Boolean(shownError) })

  return (
    <View style={[themed.wrapper, wrapperStyle]}>
      <View style={[themed.box, inputContainerStyle]}>
        <FieldText
          label={label}
          inset={INSET}
          error={shownError}
          errorId={errorId}
          value={value ?? ''}
          {...rest}
          {...events}
          style={inputStyle}
        />
        {iconComponent}
        <FloatingLabel isFloating={isFloating} restingTop={16} inset={INSET} color="light" text={label} />
      </View>
      <FieldError nativeID={errorId} error={error} style={themed.error} />
    </View>
  )
}

/**
 * The ring comes last in `box`, so the border values it brings win over the ones above it.
 */
const styles = (theme: Theme, { isFocused, hasError }: { isFocused: boolean; hasError: boolean }) =>
  ({
    wrapper: { marginBottom: hasError ? 10 : 5 },
    box: {
      flexDirection: 'row',
      alignItems: 'stretch',
      height: 55,
      backgroundColor: theme.colors.palettes.white,
      borderWidth: 1,
      borderColor: hasError ? theme.colors.border.error : theme.colors.border.default,
      borderRadius: 7,
      ...focusRing(theme, isFocused, hasError),
    },
    error: { zIndex: 1, marginTop: 4 },
  }) satisfies Record<string, TextStyle>
