import { useState } from 'react'
import { useFocus, type FocusEvents } from './useFocus'

/**
 * Whether a field's label sits at the top of its box: while the field has focus or one of `texts` isn't empty.
 * A caller with an `onFocus` of its own has a label that floats for a text alone.
 */
export function useFloatingLabel(texts: (string | null | undefined)[], { onFocus, onBlur }: FocusEvents) {
  const isFilled = texts.some(Boolean)
  const [wasFilled, setWasFilled] = useState(isFilled)
  const [isRaised, setIsRaised] = useState(false)

  // Emptying a field drops its label again, also while the field keeps the focus.
  if (isFilled !== wasFilled) {
    setWasFilled(isFilled)
    setIsRaised(false)
  }

  const focus = useFocus({
    onFocus: onFocus ?? (() => setIsRaised(true)),
    onBlur: (event) => {
      setIsRaised(false)
      onBlur?.(event)
    },
  })
  return { ...focus, isFloating: isFilled || isRaised }
}
