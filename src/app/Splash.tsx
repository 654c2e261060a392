import { useIsFocused } from '@react-navigation/native'
import { useEffect } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useCurrentUser } from '@/api/currentUser'
import { navigate, reset } from '@/platform/navigation'
import { settings } from '@/platform/settings'
import { Logo } from '@/ui/controls/Logo'
import { theme } from '@/ui/theme/theme'

/**
 * Leads on as soon as it is seen: to the hosted web application, where one is configured, else into the native client.
 * The web application's page lies above this screen; the native client takes its place.
 */
export function Splash() {
  const isFocused = useIsFocused()
  const { data: currentUser, isPending } = useCurrentUser()

  useEffect(() => {
    if (!isFocused) return
    if (settings.WEB_APP_BASE) navigate('webview', { currentUser })
    else if (!isPending) reset({ index: 0, routes: [{ name: currentUser ? 'Home' : 'Signin' }] })
  }, [isFocused, currentUser, isPending])

  const { blue3, white } = theme.colors.palettes
  return (
    <View style={[styles.screen, { backgroundColor: blue3 }]}>
      <Logo color={white} />
      <ActivityIndicator color={white} size="large" />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24 },
})
