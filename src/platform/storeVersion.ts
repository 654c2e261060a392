import { applicationId } from 'expo-application'
import { checkForUpdate } from 'expo-in-app-updates'
import { Linking, Platform } from 'react-native'
import { settings } from './settings'

const { PLAY_STORE_URL, APP_STORE_URL } = settings
/** The app's page in its store. A build that names none has no store. */
const storePage = Platform.OS === 'android' ? PLAY_STORE_URL && `${PLAY_STORE_URL}?id=${applicationId}` : APP_STORE_URL

/** Whether the app's store has a newer version. */
export async function hasNewerVersion() {
  if (!storePage) return false
  const { updateAvailable } = await checkForUpdate()
  return updateAvailable
}

export const openStorePage = () => Linking.openURL(storePage)
