/*
 * Shows the hosted web application, or a notice while there is no connection. useWebShell holds
 * the state: it supplies the address and headers, and takes the messages, push openings and new
 * windows that the page reports.
 */
import { reloadAppAsync } from 'expo'
import { StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useT } from '@/i18n'
import { KeyboardAvoidingView } from '@/platform/keyboard'
import { WebPage } from '@/platform/webPage'
import { Button } from '@/ui/controls/Button'
import { Text } from '@/ui/controls/Text'
import { theme } from '@/ui/theme/theme'
import { useWebShell } from './useWebShell'

/** The hosted web application, full screen. */
export function BrvWebView() {
  const { page, states, eventHandlers } = useWebShell()
  // Going offline unmounts the page, but the hook above keeps watching the network, so the page is
  // mounted anew once the connection returns. The hook must stay before this return.
  if (!states.isConnected) return <Offline />
  // The page waits for isReady, because its headers carry the stored token, which is read
  // asynchronously.
  return (
    <SafeAreaView style={styles.screen}>
      <KeyboardAvoidingView behavior="padding" style={styles.screen}>
        {states.isReady && (
          <WebPage
            ref={page}
            address={states.address}
            headers={states.headers}
            onMessage={eventHandlers.onMessage}
            onLoaded={eventHandlers.handlePushOpen}
            onOpenWindow={eventHandlers.openWindow}
          />
        )}
      </KeyboardAvoidingView>
    </SafeAreaView>
  )
}

/**
 * Reload restarts the whole app, not just the page, which isn't mounted at this point.
 */
function Offline() {
  const t = useT()
  return (
    <View style={[styles.screen, styles.offline]}>
      <Text size="size5" color="default" align="center">
        {t('No internet connection. Please check your internet and press reload to reconnect')}
      </Text>
      <Button newDesignStytem title={t('Reload')} onPress={() => reloadAppAsync()} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: theme.colors.background.default },
  offline: { alignItems: 'center', justifyContent: 'center', padding: 24, gap: 10 },
})
