import { useEffect, useEffectEvent, type RefObject } from 'react'
import type { View, ViewProps } from 'react-native'

/** Makes a press anywhere in a view call `onPress` instead of what the controls in it do. */
export function useCapturedPress(view: RefObject<View | null>, onPress: (() => void) | null): ViewProps {
  const press = useEffectEvent(() => onPress?.())
  const isActive = onPress !== null

  useEffect(() => {
    const element = view.current as unknown as HTMLElement | null
    if (!element || !isActive) return
    const click = (event: Event) => {
      event.stopPropagation()
      press()
    }
    element.addEventListener('click', click, true)
    const stopBeingButton = element.querySelector('button, a, [tabindex="0"]') ? undefined : becomeButton(element)
    return () => {
      element.removeEventListener('click', click, true)
      stopBeingButton?.()
    }
  }, [view, isActive])

  return {}
}

/** For a view without a control in it, so that the keyboard and screen readers find it. */
function becomeButton(element: HTMLElement) {
  const pressKey = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' && event.key !== ' ') return
    event.preventDefault()
    element.click()
  }
  element.setAttribute('role', 'button')
  element.tabIndex = 0
  element.addEventListener('keydown', pressKey)
  return () => {
    element.removeAttribute('role')
    element.removeAttribute('tabindex')
    element.removeEventListener('keydown', pressKey)
  }
}
