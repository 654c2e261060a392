/** Build-time settings. An empty one means "not configured". */
export type Settings = {
  API_BASE: string
  SANDBOX_BASE: string
  VERBIAGE_BASE: string
  WEB_APP_BASE: string
  BUCKET_NAME: string
  STORAGE_HOST: string
  WEB_SOCKET_ENDPOINT: string
  ROCKETCHAT_SOCKET_ENDPOINT: string
  ROCKETCHAT_WEB_URL: string
  ORB_CHAT_URL: string
  GMAP_API_KEY: string
  /** Finds places where there is no key. */
  PLACES_BASE: string
  API_ONESIGNAL: string
  API_SENTRY_DSN: string
  PLAY_STORE_URL: string
  APP_STORE_URL: string
  ENVIRONMENT: string
}

/** Where the local service answers: the settings of a build that names no server. */
export function localService(origin: string): Partial<Settings> {
  const sockets = origin.replace(/^http/, 'ws')
  return {
    API_BASE: `${origin}/api`,
    SANDBOX_BASE: `${origin}/sandbox`,
    VERBIAGE_BASE: `${origin}/texts`,
    BUCKET_NAME: 'local',
    WEB_SOCKET_ENDPOINT: `${sockets}/notifications`,
    ROCKETCHAT_SOCKET_ENDPOINT: `${sockets}/chat-socket`,
    ROCKETCHAT_WEB_URL: `${origin}/chat`,
    ORB_CHAT_URL: `${origin}/orb`,
    PLACES_BASE: `${origin}/places`,
  }
}

/** The build's own values over those of the local service. */
export function withFallback(configured: Partial<Settings>, fallback: Partial<Settings>): Settings {
  const none: Settings = {
    API_BASE: '',
    SANDBOX_BASE: '',
    VERBIAGE_BASE: '',
    WEB_APP_BASE: '',
    BUCKET_NAME: '',
    STORAGE_HOST: '',
    WEB_SOCKET_ENDPOINT: '',
    ROCKETCHAT_SOCKET_ENDPOINT: '',
    ROCKETCHAT_WEB_URL: '',
    ORB_CHAT_URL: '',
    GMAP_API_KEY: '',
    PLACES_BASE: '',
    API_ONESIGNAL: '',
    API_SENTRY_DSN: '',
    PLAY_STORE_URL: '',
    APP_STORE_URL: '',
    ENVIRONMENT: '',
  }
  const given = Object.fromEntries(Object.entries(configured).filter(([, value]) => value))
  return { ...none, ...fallback, ...given }
}
