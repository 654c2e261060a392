// Which layers are open, in the order in which they opened. The last one has the user's attention.
import { useSyncExternalStore } from 'react'

let open: readonly string[] = []
const listeners = new Set<() => void>()

function change(next: readonly string[]) {
  open = next
  listeners.forEach((listener) => listener())
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

export const enter = (layer: string) => change([...open, layer])
export const leave = (layer: string) => change(open.filter((other) => other !== layer))
export const isOnTop = (layer: string) => open.at(-1) === layer

export const useOpenLayers = () => useSyncExternalStore(subscribe, () => open)
