// When people look at the app again: on phones it comes to the front, in the browser its page becomes visible.
import { AppState } from 'react-native'

/** Calls the handler each time, until the answered function is called. */
export function onFront(handler: () => void) {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active') handler()
  })
  return () => subscription.remove()
}
