import { BackHandler } from 'react-native'

/** Hears Android's back button before everybody who listened earlier, and keeps it from them. */
export function onBack(handler: () => void) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    handler()
    return true
  })
  return () => subscription.remove()
}
