import { use, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { InSight } from '@/api/client/inSight'
import { UNSEEN } from '../overlay/beneath'
import globalStyles from '../theme/globalStyles'

type TabPageProps = { isShown: boolean; children: ReactNode }

/**
 * What a tab shows. It is made when it is first shown, and from then on keeps what the user did there: also the place to
 * which its lists are scrolled, since a hidden page keeps its size.
 */
export function TabPage({ isShown, children }: TabPageProps) {
  const isScreenInSight = use(InSight)
  const [wasShown, setWasShown] = useState(isShown)
  if (isShown && !wasShown) setWasShown(true)
  if (!wasShown) return null
  return (
    <View aria-hidden={!isShown} style={isShown ? globalStyles.flex1 : HIDDEN}>
      <InSight value={isScreenInSight && isShown}>{children}</InSight>
    </View>
  )
}

const HIDDEN = [StyleSheet.absoluteFill, UNSEEN]
