import type { Ref } from 'react'
import { TouchableOpacity, type GestureResponderEvent, type TouchableOpacityProps, type View } from 'react-native'
import { isRepeated } from './isRepeated'
import './keyboardFocus'
import { attempt } from './lock'
import { useLock } from './useLock'

export type TouchableProps = Omit<TouchableOpacityProps, 'onPress'> & {
  /** While the promise that it returns is open, further presses are ignored; so is the second of a double press. */
  onPress?: ((event: GestureResponderEvent) => unknown) | null
  ref?: Ref<View>
}

/** An area that dims while pressed and that a finger also hits just beside it. */
export function Touchable({ onPress, onLongPress, ...rest }: TouchableProps) {
  const once = useLock()
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.5}
      hitSlop={12}
      {...rest}
      onPress={onPress ? (event) => once(() => onPress(event), { isRepeated: isRepeated(event) }) : undefined}
      onLongPress={onLongPress && ((event) => attempt(() => onLongPress(event)))}
    />
  )
}

/** For the area around a control that does the same: screen readers and keys then meet that control alone. */
export const NO_CONTROL = { accessible: false, focusable: false, accessibilityRole: undefined }
