import { use, useState, type ReactNode } from 'react'
import { View } from 'react-native'
import { InSight } from '@/api/client/inSight'
import globalStyles from '../theme/globalStyles'

type TabPageProps = { isShown: boolean; children: ReactNode }

/** What a tab shows. It is made when it is first shown, and from then on keeps what the user did there. */
export function TabPage({ isShown, children }: TabPageProps) {
  const isScreenInSight = use(InSight)
  const [wasShown, setWasShown] = useState(isShown)
  if (isShown && !wasShown) setWasShown(true)
  if (!wasShown) return null
  return (
    <View style={isShown ? globalStyles.flex1 : globalStyles.displayNone}>
      <InSight value={isScreenInSight && isShown}>{children}</InSight>
    </View>
  )
}
