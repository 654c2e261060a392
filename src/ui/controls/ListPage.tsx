import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { KeyboardAvoidingView } from '@/platform/keyboard'
import { useRoomForBar } from '../hooks/useRoomForBar'
import globalStyles from '../theme/globalStyles'
import { useFooterPlace } from './Footer'

type ListPageProps = {
  /** A `Footer`, or what draws one: it stays below the list, and above the keyboard. */
  footer?: ReactNode
  /**
   * The height of windows above which the footer rises with the keyboard. In lower ones it would leave no room for what is
   * found by the search above a list. 0 where the field is in the footer.
   */
  risesFrom?: number
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A screen whose list scrolls by itself. What scrolls as a whole is a `Page`. */
export function ListPage({ footer, risesFrom = 700, style, children }: ListPageProps) {
  const { isTaken, setIsTaken, insets, Place } = useFooterPlace()
  const hasRoom = useRoomForBar(risesFrom)
  return (
    <KeyboardAvoidingView
      behavior="padding"
      automaticOffset
      enabled={isTaken && hasRoom}
      style={[globalStyles.container, style]}
    >
      <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>
      <Place value={setIsTaken}>{footer}</Place>
    </KeyboardAvoidingView>
  )
}
