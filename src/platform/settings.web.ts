import Constants from 'expo-constants'
import { localService, withFallback, type Settings } from './settings.shared'

// The service that serves the app answers its requests too; the development server only serves the bundle.
const origin = __DEV__ ? `${location.protocol}//${location.hostname}:4010` : location.origin

/** A page that serves the app may settle settings that the build left open. */
const ofThisPage = (globalThis as { brovantaSettings?: Partial<Settings> }).brovantaSettings

export const settings: Settings = withFallback({ ...Constants.expoConfig?.extra, ...ofThisPage }, localService(origin))
