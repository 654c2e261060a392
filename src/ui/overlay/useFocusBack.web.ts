import { useLayoutEffect, type RefObject } from 'react'
import type { View } from 'react-native'

/** Gives the focus back to where it was in a view that had gone out of sight. */
export function useFocusBack(view: RefObject<View | null>, isInSight: boolean) {
  useLayoutEffect(() => {
    const place = document.activeElement
    if (isInSight || !(place instanceof HTMLElement)) return
    if (!(view.current as unknown as HTMLElement).contains(place)) return
    return () => {
      // By then it can take the focus again, unless something else has it.
      setTimeout(() => document.activeElement === document.body && place.focus({ preventScroll: true }))
    }
  }, [view, isInSight])
}
