import { useState } from 'react'
import type { TextInputProps } from 'react-native'

type FieldEvents = Pick<TextInputProps, 'onFocus' | 'onBlur'>

/**
 * Whether a field's label sits at the top of its box: while the field has focus or one of `texts` isn't empty.
 * A caller with an `onFocus` of its own has labels that float for a text alone.
 */
export function useFloatingLabel(texts: (string | null | undefined)[], { onFocus, onBlur }: FieldEvents) {
  const isFilled = texts.some(Boolean)
  const [wasFilled, setWasFilled] = useState(isFilled)
  const [isRaised, setIsRaised] = useState(false)
  const [isFocused, setIsFocused] = useState(false)

  // Emptying a field drops its label again, also while the field keeps the focus.
  if (isFilled !== wasFilled) {
    setWasFilled(isFilled)
    setIsRaised(false)
  }

  const events: FieldEvents = {
    onFocus: (event) => {
      setIsFocused(true)
      if (onFocus) onFocus(event)
      else setIsRaised(true)
    },
    onBlur: (event) => {
      setIsFocused(false)
      setIsRaised(false)
      onBlur?.(event)
    },
  }
  return { isFloating: isFilled || isRaised, isFocused, events }
}
