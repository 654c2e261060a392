import CookieManager from '@preeternal/react-native-cookie-manager'

/** Forgets every cookie of the app's web views. */
export const clearWebViewCookies = () => CookieManager.clearAllStores()
