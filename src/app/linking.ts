import type { LinkingOptions } from '@react-navigation/native'
import { Platform } from 'react-native'

/** The links that open a page of the app. In the browser they work on the app's own address too. */
export const linking: LinkingOptions<ReactNavigation.RootParamList> = {
  prefixes: Platform.OS === 'web' ? ['brv://app', location.origin] : ['brv://app'],
  config: { screens: { ResetPasswordIntro: 'reset-password', ...(__DEV__ && { Kit: 'kit/:section?' }) } },
}
