import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { ActivityIndicator, StatusBar, StyleSheet, View } from 'react-native'
import { getCurrentUser, isSessionKnown, useCurrentUser, type User } from '@/api/client/currentUser'
import { settings } from '@/platform/settings'
import { Logo } from '@/ui/controls/Logo'
import { theme } from '@/ui/theme/theme'
import type { ScreenProps } from './routes'

const homeOf = (user: User | null) => (user ? 'Home' : 'Signin')

/** Where storage has already told who is signed in, the native client needs no splash screen. */
export const firstRoute = () => (settings.WEB_APP_BASE || !isSessionKnown() ? 'Splash' : homeOf(getCurrentUser()))

/**
 * Leads on as soon as it is seen: to the hosted web application, where one is configured, else into the native client.
 * The web application's page lies above this screen; the native client takes its place.
 */
export function Splash({ navigation }: ScreenProps<'Splash'>) {
  const isFocused = useIsFocused()
  const { data: currentUser = null, isPending } = useCurrentUser()

  useEffect(() => {
    if (!isFocused || isPending) return
    // The app's own `navigate` is not ready when this screen first shows.
    if (settings.WEB_APP_BASE) navigation.navigate('webview', { currentUser })
    else navigation.reset({ index: 0, routes: [{ name: homeOf(currentUser) }] })
  }, [isFocused, currentUser, isPending, navigation])

  const { blue3, white } = theme.colors.palettes
  return (
    <View style={[styles.screen, { backgroundColor: blue3 }]}>
      {/* The hosted web application, which lies above, has a white page. */}
      {isFocused ? <StatusBar barStyle="light-content" /> : null}
      <Logo color={white} />
      <ActivityIndicator color={white} size="large" />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24 },
})
