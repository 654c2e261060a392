import { useLayoutEffect, type RefObject } from 'react'
import type { View } from 'react-native'
import { setFocusAside } from './focus'

/** Gives the focus back to where it was in a view that had gone out of sight. */
export function useFocusBack(view: RefObject<View | null>, isInSight: boolean) {
  useLayoutEffect(() => (isInSight ? undefined : setFocusAside(view.current)), [view, isInSight])
}
