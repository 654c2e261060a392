import { useEffect, useEffectEvent } from 'react'
import { AccessibilityInfo, Platform } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import ToastHost from 'react-native-toast-message'
import type { Toast } from '@/platform/messages'
import { toastConfig } from './toastConfig'

type ToastsProps = {
  toast: Toast
  /** Called once it has left the screen, unless another one took its place. */
  onGone: (toast: Toast) => void
}

const LEAVING = 500

/** Shows each toast that it is given for five seconds, above everything else. */
export function Toasts({ toast, onGone }: ToastsProps) {
  const { top, bottom } = useSafeAreaInsets()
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

  return (
    <ToastHost
      config={toastConfig}
      visibilityTime={5000}
      topOffset={top + 12}
      bottomOffset={bottom + 40}
      animationConfig={{ type: 'spring', speed: 16, bounciness: 4 }}
    />
  )
}
