import type { View } from 'react-native'

/** Where the focus was as each layer opened, the latest last. Kept until all are closed: a menu may open a sheet. */
const places: HTMLElement[] = []
let openLayers = 0

/** Called as a layer opens; what it answers is called as the layer closes and gives the focus back. */
export function leaveFocus() {
  openLayers += 1
  if (document.activeElement instanceof HTMLElement) {
    places.push(document.activeElement)
    document.activeElement.blur()
  }
  return () => {
    openLayers -= 1
    // By then, what lay beneath can take the focus again.
    setTimeout(giveBack)
  }
}

/** Leads the focus into what has opened, unless a field there already has it. */
export function takeFocus(view: View | null) {
  const element = view as unknown as HTMLElement | null
  if (!element || element.contains(document.activeElement)) return
  element.style.outline = 'none'
  element.focus({ preventScroll: true })
}

/** Called as a page or layer goes out of sight; what it answers is called as it comes back. */
export function setFocusAside(view: View | null) {
  const element = document.activeElement
  if (!(element instanceof HTMLElement) || !(view as unknown as HTMLElement | null)?.contains(element)) return () => {}
  element.blur()
  // By then it can take the focus again, unless something else has it.
  return () => void setTimeout(() => isLost() && element.focus({ preventScroll: true }))
}

function giveBack() {
  if (isLost()) {
    places.findLast((place) => {
      place.focus({ preventScroll: true })
      return !isLost()
    })
  }
  if (!openLayers) places.length = 0
}

/** What is covered can't take the focus, but may still have it for a moment. */
const isLost = () => document.activeElement === document.body || Boolean(document.activeElement?.closest('[inert]'))
