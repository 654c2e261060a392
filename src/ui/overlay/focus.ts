import { AccessibilityInfo, Keyboard, type View } from 'react-native'

/** Called as a layer opens; what it answers is called as the layer closes. */
export function leaveFocus() {
  Keyboard.dismiss()
  return () => {}
}

/** Leads the screen reader into what has opened. */
export function takeFocus(view: View | null) {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus')
}
