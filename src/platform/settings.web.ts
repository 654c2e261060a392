import Constants from 'expo-constants'
import { localService, withFallback, type Settings } from './settings.shared'

// The service that serves the app answers its requests too; the development server only serves the bundle.
const page = globalThis.location ?? new URL('http://localhost') // unit tests have no page
const origin = __DEV__ ? `${page.protocol}//${page.hostname}:4010` : page.origin

/** A page that serves the app may settle settings that the build left open. */
const ofThisPage = (globalThis as { brovantaSettings?: Partial<Settings> }).brovantaSettings

export const settings: Settings = withFallback(
  // Google lets no web page read the places that it finds.
  { ...Constants.expoConfig?.extra, ...ofThisPage, GMAP_API_KEY: '' },
  localService(origin),
)
