import { PermissionsAndroid, Platform } from 'react-native'
import { log } from './log'
import { tell } from './messages'

/** From this version of Android on (its tenth), apps save downloads without asking. */
export const SAVES_WITHOUT_ASKING = 29

/** Asks to show notifications. Answers true when granted; otherwise, and where nobody asks, nothing. */
export async function checkNotificationPermission(): Promise<true | undefined> {
  if (Platform.OS !== 'android') return undefined
  try {
    const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.POST_NOTIFICATIONS)
    return answer === PermissionsAndroid.RESULTS.GRANTED || undefined
  } catch {
    return undefined
  }
}

/** Asks to save downloads; true wherever the platform has no such permission. */
export async function checkPermission(): Promise<boolean | undefined> {
  if (Platform.OS !== 'android' || Platform.Version >= SAVES_WITHOUT_ASKING) return true
  try {
    const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.WRITE_EXTERNAL_STORAGE, {
      title: 'Storage Permission Required',
      message: 'This app needs access to your storage to download.',
      buttonPositive: 'OK',
    })
    if (answer === PermissionsAndroid.RESULTS.GRANTED) return true
    await tell('Storage Permission Not Granted')
    return false
  } catch (error) {
    log.warn(error)
    return undefined
  }
}

export const usePermissions = () => ({ checkPermission, checkNotificationPermission })
