// Toasts stand below the header of what is in front, be it a page or a panel.
import { useLayoutEffect, useSyncExternalStore } from 'react'

/** No header is higher. */
const HEADER = 64
const GAP = 8
/** What most toasts need. Above a panel that leaves as much they stand where they do on a page. */
const ROOM = 100

/** The upper edge of the panel in front. */
let panelTop: number | null = null
const listeners = new Set<() => void>()

function change(next: number | null) {
  panelTop = next
  listeners.forEach((listener) => listener())
}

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
  const belowPage = clock + HEADER + GAP
  return panel === null || panel > belowPage + ROOM ? belowPage : panel + HEADER + GAP
}
