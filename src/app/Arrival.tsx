import { useIsFocused } from '@react-navigation/native'
import { useRef, useState, type ReactNode } from 'react'
import { View } from 'react-native'
import { noPress } from '@/ui/overlay/noPress'
import { useArrival } from '@/ui/overlay/useArrival'
import { useFocusBack } from '@/ui/overlay/useFocusBack'

/** From when the page is drawn until the second tap of a double one has come, in milliseconds. */
const SOON = 250

/**
 * Around a page: as it comes into sight, a tap is the second of a double one, whose first has brought the page. It does
 * nothing there.
 */
export function Arrival({ children }: { children: ReactNode }) {
  const isInSight = useIsFocused()
  const page = useRef<View>(null)
  const [isLaidOut, setIsLaidOut] = useState(false)
  const hasArrived = useArrival(isInSight && isLaidOut, SOON)
  useFocusBack(page, isInSight)
  return (
    <View ref={page} {...(hasArrived ? null : noPress)} onLayout={() => setIsLaidOut(true)} style={FILLING}>
      {children}
    </View>
  )
}

const FILLING = { flex: 1 }
