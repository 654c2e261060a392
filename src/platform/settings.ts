import Constants from 'expo-constants'
import { localService, withFallback, type Settings } from './settings.shared'

// While developing, the local service runs on the computer that also serves the bundle.
const bundleHost = Constants.expoConfig?.hostUri?.split(':')[0]

export const settings: Settings = withFallback(
  Constants.expoConfig?.extra ?? {},
  bundleHost ? localService(`http://${bundleHost}:4010`) : {},
)
