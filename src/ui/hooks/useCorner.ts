import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { use } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** The place of what floats in a screen's lower right corner: clear of the edges and of what the phone draws there. */
export function useCorner(distance: number) {
  const { right, bottom } = useSafeAreaInsets()
  const isAboveTabs = isInTabs(use(NavigationContext))
  return { position: 'absolute', right: distance + right, bottom: distance + (isAboveTabs ? 0 : bottom) } as const
}

/** The bar of the bottom tabs keeps clear of the lower edge by itself. */
const isInTabs = (navigation?: NavigationProp<ParamListBase>): boolean =>
  navigation !== undefined && (navigation.getState().type === 'tab' || isInTabs(navigation.getParent()))
