import { useState } from 'react'
import type { TextInputProps } from 'react-native'
import type { Theme } from '../theme/theme'

export type FocusEvents = Pick<TextInputProps, 'onFocus' | 'onBlur'>

/** Knows whether a text field has the focus; `events` go to the field and tell the caller's handlers too. */
export function useFocus({ onFocus, onBlur }: FocusEvents) {
  const [isFocused, setIsFocused] = useState(false)
  const events: FocusEvents = {
    onFocus: (event) => {
      setIsFocused(true)
      onFocus?.(event)
    },
    onBlur: (event) => {
      setIsFocused(false)
      onBlur?.(event)
    },
  }
  return { isFocused, events }
}

/** The ring around the box in which the user types. It lies outside the border, which keeps its own colour. */
export const focusRing = ({ colors }: Theme, isFocused: boolean, hasError = false) => ({
  outlineWidth: isFocused ? 1 : 0,
  outlineStyle: 'solid' as const,
  outlineColor: hasError ? colors.border.error : colors.palettes.blue3,
})
