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

/** The settings for stores and crash reports stand in the readme. An empty value counts as none. */
const { env } = process

const EXAMPLE_ID = 'se.example.brovanta'

/** Phones ask the App Store by this number for newer versions. It ends the address of the app's page there. */
const [, appStoreId] = env.APP_STORE_URL?.match(/\/id(\d+)/) ?? []

/** iOS closes an app that opens the camera without having said why. Pages of the hosted application may open it. */
const cameraUse = (text: string) =>
  env.WEB_APP_BASE ? { NSCameraUsageDescription: text, NSMicrophoneUsageDescription: text } : {}

const plugins: ExpoConfig['plugins'] = [
  [
    'onesignal-expo-plugin',
    { mode: env.ENVIRONMENT === 'production' ? 'production' : 'development', disableLocation: true },
  ],
  ['expo-splash-screen', { image: './src/assets/images/splash.png', backgroundColor: '#FFFFFF' }],
  ['expo-secure-store', { faceIDPermission: false }],
  'expo-document-picker',
  [
    'expo-font',
    { fonts: ['Light', 'Regular', 'SemiBold', 'Bold'].map((face) => `./src/assets/fonts/Nunito-${face}.ttf`) },
  ],
  '@react-native-community/datetimepicker',
  '@config-plugins/react-native-pdf',
  '@preeternal/react-native-cookie-manager',
  ['react-native-file-viewer-turbo', { mimeTypes: ['*/*'] }],
]
// It sends what makes crash reports readable, and fails a build that has no account there.
if (env.SENTRY_ORG && env.SENTRY_PROJECT)
  plugins.push([
    '@sentry/react-native/expo',
    { organization: env.SENTRY_ORG, project: env.SENTRY_PROJECT, url: env.SENTRY_URL || 'https://sentry.io/' },
  ])

const config: ExpoConfig = {
  name: 'Brovanta',
  slug: 'brovanta',
  version: env.APP_VERSION || '1.0.0',
  scheme: 'brv',
  platforms: ['ios', 'android', 'web'],
  icon: './src/assets/images/icon.png',
  web: { bundler: 'metro', output: 'single' },
  locales: { sv: { ios: cameraUse('För att ta bilder och filmer som du bifogar.') } },
  ios: {
    userInterfaceStyle: 'light',
    bundleIdentifier: env.IOS_BUNDLE_ID || EXAMPLE_ID,
    buildNumber: env.BUILD_NUMBER || '1',
    infoPlist: {
      // The system's own words and voice are Swedish too, where the phone is.
      CFBundleLocalizations: ['en', 'sv'],
      // Downloads show in the app Files.
      UIFileSharingEnabled: true,
      LSSupportsOpeningDocumentsInPlace: true,
      ...(appStoreId && { AppStoreID: appStoreId, AppStoreCountry: 'se' }),
      ...cameraUse('To take photos and videos that you attach.'),
    },
  },
  android: {
    package: env.ANDROID_PACKAGE || EXAMPLE_ID,
    versionCode: Number(env.BUILD_NUMBER || 1),
    adaptiveIcon: {
      foregroundImage: './src/assets/images/icon-foreground.png',
      monochromeImage: './src/assets/images/icon-foreground.png',
      backgroundColor: '#007AFF',
    },
    // Libraries and the framework's template ask for them; the app has no use for them.
    blockedPermissions: ['SYSTEM_ALERT_WINDOW', 'READ_EXTERNAL_STORAGE', 'DOWNLOAD_WITHOUT_NOTIFICATION'],
  },
  experiments: { reactCompiler: true },
  extra: Object.fromEntries(SETTINGS.map((name) => [name, env[name] ?? ''])),
  plugins,
}

export default config
