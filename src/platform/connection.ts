import { focusManager, onlineManager } from '@tanstack/react-query'
import { AppState } from 'react-native'
import { watchNetwork } from './network'

/**
 * Tells the cache of server data when there is a network again, and when the app comes back to the front: it then reads
 * anew what failed meanwhile, or has grown old.
 */
export function followConnection() {
  onlineManager.setEventListener(watchNetwork)
  focusManager.setEventListener((tell) => {
    const subscription = AppState.addEventListener('change', (state) => tell(state === 'active'))
    return () => subscription.remove()
  })
}
