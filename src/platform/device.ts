import { getAndroidId, getIosIdForVendorAsync } from 'expo-application'
import { Platform } from 'react-native'

/** The device's unique id. */
export const getDeviceId = async () =>
  (Platform.OS === 'android' ? getAndroidId() : await getIosIdForVendorAsync()) ?? ''
