import { useRef, type Ref } from 'react'
import { TouchableOpacity, type GestureResponderEvent, type TouchableOpacityProps, type View } from 'react-native'
import './keyboardFocus'

export type TouchableProps = Omit<TouchableOpacityProps, 'onPress'> & {
  /** While the promise that it returns is open, further presses are ignored. */
  onPress?: ((event: GestureResponderEvent) => unknown) | null
  ref?: Ref<View>
}

/** An area that dims while pressed and that a finger also hits just beside it. */
export function Touchable({ onPress, ...rest }: TouchableProps) {
  const isRunning = useRef(false)

  const press = async (event: GestureResponderEvent) => {
    if (isRunning.current) return
    isRunning.current = true
    try {
      await onPress?.(event)
    } finally {
      isRunning.current = false
    }
  }

  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.5}
      hitSlop={12}
      {...rest}
      onPress={onPress ? press : undefined}
    />
  )
}
