import { useEffect, useEffectEvent } from 'react'
import { AccessibilityInfo, Platform, StyleSheet, View } from 'react-native'
import { useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context'
import ToastHost from 'react-native-toast-message'
import type { Toast } from '@/platform/messages'
import { Moving } from '../motion/Moving'
import { WHOLE_WINDOW } from '../overlay/wholeWindow'
import { useToastTop } from './place'
import { feelSwipes } from './swipes'
import { toastConfig } from './toastConfig'

type ToastsProps = {
  toast: Toast
  /** Called once it has left the screen, unless another one took its place. */
  onGone: (toast: Toast) => void
}

const LEAVING = 500
/** Keeps those at the lower edge off the tabs and a page's buttons. */
const ABOVE_BUTTONS = 112

/** Shows each toast that it is given for five seconds, above everything else. */
export function Toasts({ toast, onGone }: ToastsProps) {
  const { top: clock } = useSafeAreaInsets()
  const top = useToastTop(clock)
  const bottom = useSafeAreaFrame().height - ABOVE_BUTTONS
  const isAtBottom = toast.position === 'bottom'

  const show = useEffectEvent(({ props, text1Props, text2Props, ...rest }: Toast) =>
    ToastHost.show({
      ...rest,
      props: { ...props, text1Props, text2Props },
      onHide: () => setTimeout(() => onGone(toast), LEAVING),
    }),
  )

  useEffect(() => {
    show(toast)
    // Elsewhere the toast's role makes screen readers say it.
    if (Platform.OS === 'ios') {
      AccessibilityInfo.announceForAccessibility([toast.text1, toast.text2].filter(Boolean).join('. '))
    }
  }, [toast])

  useEffect(
    () => feelSwipes(isAtBottom ? { edge: bottom, direction: -1 } : { edge: top, direction: 1 }),
    [isAtBottom, bottom, top],
  )

  return (
    <View pointerEvents="box-none" style={WHOLE_WINDOW}>
      <Moving
        pointerEvents="box-none"
        style={[StyleSheet.absoluteFill, { transform: [{ translateY: isAtBottom ? 0 : top }] }]}
      >
        <ToastHost
          config={toastConfig}
          visibilityTime={5000}
          topOffset={0}
          bottomOffset={ABOVE_BUTTONS}
          animationConfig={{ type: 'spring', speed: 16, bounciness: 4 }}
        />
      </Moving>
    </View>
  )
}
