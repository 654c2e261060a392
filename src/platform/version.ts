import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application'

/** "1.0.0 (12)" */
export const appVersion = `${nativeApplicationVersion} (${nativeBuildVersion})`
