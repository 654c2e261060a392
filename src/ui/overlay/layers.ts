// Which layers the user sees, in the order in which they opened. The last one has their attention: the Escape key and
// Android's back button close it alone.
import { useSyncExternalStore } from 'react'
import { onBack } from './onBack'

type OpenLayer = {
  /** From `takePlace`: a layer that comes back into sight lies where it lay before. */
  place: number
  close: () => void
}

let lastPlace = 0
export const takePlace = () => ++lastPlace

let open: readonly OpenLayer[] = []
const listeners = new Set<() => void>()
let stopHearingBack = () => {}

function change(next: readonly OpenLayer[]) {
  if (next.length && !open.length) stopHearingBack = onBack(() => open.at(-1)?.close())
  if (open.length && !next.length) stopHearingBack()
  open = next
  listeners.forEach((listener) => listener())
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/** Answers what takes it away again. */
export function enter(layer: OpenLayer) {
  change([...open, layer].sort((one, other) => one.place - other.place))
  return () => change(open.filter((other) => other !== layer))
}

export const useOpenLayers = () => useSyncExternalStore(subscribe, () => open)
