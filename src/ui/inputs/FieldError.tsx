import { useEffect } from 'react'
import { AccessibilityInfo, Platform, type Text as PlatformText, type TextStyle } from 'react-native'
import { Text, type TextProps } from '../controls/Text'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { useReveal } from './FormScroll'

/** What the validation hook holds for a field: its messages, of which the first is shown. */
export type FieldMessages = string | readonly string[] | false | null

export const firstMessage = (messages: FieldMessages | undefined) =>
  (typeof messages === 'object' ? messages?.[0] : messages) || ''

/** No usual field is lower. */
const FIELD = 50

type FieldErrorProps = Omit<TextProps, 'text' | 'children'> & { error: FieldMessages | undefined }

/** The line that says what is wrong with a field. Screen readers say it when it appears, and the form scrolls to it. */
export function FieldError({ error, style, ...rest }: FieldErrorProps) {
  const themed = useThemedStyles(styles)
  const text = firstMessage(error)
  // Each check of a form makes new messages, also where they say the same.
  const line = useReveal<PlatformText>(error, FIELD)

  useEffect(() => {
    // Elsewhere the live region speaks. Of several messages each would silence the one before.
    if (text && Platform.OS === 'ios') AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true })
  }, [text])

  if (!text) return null
  return (
    <Text
      ref={line}
      accessibilityRole="alert"
      accessibilityLiveRegion="polite"
      size="size7"
      weight="bold"
      text={text}
      {...rest}
      style={[themed.error, style]}
    />
  )
}

const styles = ({ colors }: Theme) =>
  ({ error: { color: colors.border.error, paddingHorizontal: 5 } }) satisfies Record<string, TextStyle>
