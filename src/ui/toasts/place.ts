// Toasts stand below the header of what is in front, be it a page or a panel, and below what a form marks as wrong there:
// they say why, and the field has to be seen for that.
import { useLayoutEffect, useSyncExternalStore } from 'react'
import type { LayoutChangeEvent } from 'react-native'

/** No header is higher. */
const HEADER = 64
const GAP = 8
/** What most toasts need. Above a panel that leaves as much they stand where they do on a page. */
const ROOM = 100

type Place = { top: number; bottom: number }

/** The upper edge of the panel in front, and what is wrong in its form, or in that of the page. */
let panelTop: number | null = null
let wrong: Place | null = null
let height = 0
const listeners = new Set<() => void>()
const tell = () => listeners.forEach((listener) => listener())

function change(next: number | null) {
  panelTop = next
  // That was in the form beneath.
  wrong = null
  tell()
}

/** For a form. Answers what takes it back. */
export function keepInSight(place: Place) {
  wrong = place
  tell()
  return () => {
    if (wrong !== place) return
    wrong = null
    tell()
  }
}

/** For the toast itself. */
export function measureToast({ nativeEvent }: LayoutChangeEvent) {
  height = nativeEvent.layout.height
  tell()
}

export const toastHeight = () => height

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/** For a panel: `top` is its upper edge while it is in front, else null. */
export function useToastsBelow(top: number | null) {
  useLayoutEffect(() => {
    if (top === null) return
    change(top)
    return () => change(null)
  }, [top])
}

/** The upper edge of a toast, on a phone whose clock takes that much. */
export function useToastTop(clock: number) {
  const panel = useSyncExternalStore(subscribe, () => panelTop)
  const field = useSyncExternalStore(subscribe, () => wrong)
  const ownHeight = useSyncExternalStore(subscribe, toastHeight)
  const belowPage = clock + HEADER + GAP
  const top = panel === null || panel > belowPage + ROOM ? belowPage : panel + HEADER + GAP
  return field && field.top < top + ownHeight && field.bottom > top ? field.bottom + GAP : top
}
