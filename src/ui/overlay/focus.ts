import { AccessibilityInfo, Keyboard, TextInput, type View } from 'react-native'

/** Called as a layer opens; what it answers is called as the layer closes. */
export function leaveFocus() {
  Keyboard.dismiss()
  return () => {}
}

/** Leads the screen reader into what has opened. */
export function takeFocus(view: View | null) {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus')
}

/** Called as a layer goes out of sight with its page; what it answers is called as both come back. */
export function setFocusAside(view: View | null) {
  const field = TextInput.State.currentlyFocusedInput()
  // The page that came in front may have a field of its own that took the focus.
  if (!field || !view?.contains(field)) return () => takeFocus(view)
  field.blur()
  return () => field.focus()
}
