import type { ExpoConfig } from 'expo/config'

/** Settings that a build may set in its environment; without them the app talks to the local service. */
const SETTINGS = [
  'API_BASE',
  'SANDBOX_BASE',
  'VERBIAGE_BASE',
  'WEB_APP_BASE',
  'BUCKET_NAME',
  'STORAGE_HOST',
  'WEB_SOCKET_ENDPOINT',
  'ROCKETCHAT_SOCKET_ENDPOINT',
  'ROCKETCHAT_WEB_URL',
  'ORB_CHAT_URL',
  'GMAP_API_KEY',
  'API_ONESIGNAL',
  'API_SENTRY_DSN',
  'PLAY_STORE_URL',
  'APP_STORE_URL',
  'ENVIRONMENT',
] as const

const config: ExpoConfig = {
  name: 'Brovanta',
  slug: 'brovanta',
  version: '1.0.0',
  scheme: 'brv',
  platforms: ['ios', 'android', 'web'],
  web: { bundler: 'metro', output: 'single' },
  ios: {
    userInterfaceStyle: 'light',
    bundleIdentifier: 'se.example.brovanta',
    infoPlist: {
      AppStoreID: '1',
      AppStoreCountry: 'se',
      // Downloads show in the app Files.
      UIFileSharingEnabled: true,
      LSSupportsOpeningDocumentsInPlace: true,
    },
  },
  android: { package: 'se.example.brovanta' },
  experiments: { reactCompiler: true },
  extra: Object.fromEntries(SETTINGS.map((name) => [name, process.env[name] ?? ''])),
  plugins: [
    ['onesignal-expo-plugin', { mode: process.env.ENVIRONMENT === 'production' ? 'production' : 'development' }],
    'expo-secure-store',
    'expo-document-picker',
    ['expo-image-picker', { photosPermission: 'Pick a photo', cameraPermission: false, microphonePermission: false }],
    'expo-sharing',
    [
      'expo-font',
      {
        fonts: ['Light', 'Regular', 'SemiBold', 'Bold'].map((face) => `./src/assets/fonts/Nunito-${face}.ttf`),
      },
    ],
    '@react-native-community/datetimepicker',
    '@config-plugins/react-native-pdf',
    '@preeternal/react-native-cookie-manager',
    ['react-native-file-viewer-turbo', { mimeTypes: ['*/*'] }],
    [
      '@sentry/react-native/expo',
      {
        organization: process.env.SENTRY_ORG ?? 'set per build',
        project: process.env.SENTRY_PROJECT ?? 'set per build',
        url: process.env.SENTRY_URL ?? 'https://sentry.invalid/',
      },
    ],
  ],
}

export default config
