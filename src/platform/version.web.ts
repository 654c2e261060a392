import Constants from 'expo-constants'

/** The browser knows no builds. */
export const appVersion = `${Constants.expoConfig?.version} (web)`
