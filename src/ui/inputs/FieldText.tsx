import type { Ref } from 'react'
import { TextInput, type TextInputProps, type TextInputSubmitEditingEvent, type TextStyle } from 'react-native'
import { GROWTH } from '../controls/TextGrowth'
import { useLock } from '../controls/useLock'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { spokenRefusal } from './refusal'

export type FieldTextProps = Omit<TextInputProps, 'onSubmitEditing'> & {
  /** While the promise that it returns is open, the return key does nothing. */
  onSubmitEditing?: (event: TextInputSubmitEditingEvent) => unknown
  ref?: Ref<TextInput>
}

type Props = FieldTextProps & {
  label?: string | null
  inset: number
  error: string
  /** Names the element that shows the error. */
  errorId: string
}

/** The editable text of a box with a floating label. It fills the box, so that a tap anywhere in it hits. */
export function FieldText({ label, inset, error, errorId, style, onSubmitEditing, ...rest }: Props) {
  const once = useLock()
  const themed = useThemedStyles(styles, { inset, isMultiline: Boolean(rest.multiline) })
  return (
    <TextInput
      accessibilityLabel={label ?? undefined}
      autoCapitalize="none"
      submitBehavior="blurAndSubmit"
      maxFontSizeMultiplier={GROWTH.field}
      placeholderTextColor={themed.placeholder.color}
      {...spokenRefusal(error)}
      aria-describedby={error ? errorId : undefined}
      // The same for browsers, which know only the older name.
      blurOnSubmit={rest.submitBehavior === 'submit' ? false : undefined}
      {...rest}
      onSubmitEditing={onSubmitEditing && ((event) => once(() => onSubmitEditing(event)))}
      style={[themed.field, style]}
    />
  )
}

const styles = ({ colors, typography }: Theme, { inset, isMultiline }: { inset: number; isMultiline: boolean }) =>
  ({
    field: {
      flexGrow: 1,
      flexShrink: 1,
      minWidth: 0,
      paddingHorizontal: inset,
      paddingBottom: 5,
      // Long texts scroll, and must not do so behind the label.
      ...(isMultiline ? { marginTop: 20, paddingTop: 5, textAlignVertical: 'top' } : { paddingTop: 25 }),
      color: colors.text.default,
      fontFamily: typography.family.nunito.regular,
      fontSize: typography.size.size5,
      includeFontPadding: false,
      // The box has the ring.
      outlineWidth: 0,
      outlineStyle: 'solid',
    },
    placeholder: { color: colors.text.light },
  }) satisfies Record<string, TextStyle>
