import { applicationId } from 'expo-application'
import { checkForUpdate } from 'expo-in-app-updates'
import { Linking, Platform } from 'react-native'
import { settings } from './settings'

/** Whether the app's store has a newer version. Its country stands in the app's configuration. */
export async function hasNewerVersion() {
  const { updateAvailable } = await checkForUpdate()
  return updateAvailable
}

/** Opens the app's page in its store. */
export function openStorePage() {
  const page =
    Platform.OS === 'android' ? `${settings.PLAY_STORE_URL}?id=${applicationId ?? ''}` : settings.APP_STORE_URL
  return Linking.openURL(page)
}
