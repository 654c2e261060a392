// Text shows in the browser's own font until the app's has arrived.
import { log } from './log'

const FACES = {
  'Nunito-Regular': require('../assets/fonts/Nunito-Regular.ttf'),
  'Nunito-SemiBold': require('../assets/fonts/Nunito-SemiBold.ttf'),
  'Nunito-Bold': require('../assets/fonts/Nunito-Bold.ttf'),
  'Nunito-Light': require('../assets/fonts/Nunito-Light.ttf'),
}

export async function loadFonts() {
  try {
    const { loadAsync } = await import('expo-font')
    await loadAsync(FACES)
  } catch (error) {
    log.warn('The fonts are out of reach', error)
  }
}
