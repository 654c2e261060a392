/*
 * Sets up what surrounds the pages and shows the routes inside it. `Root` nests the providers, and
 * once mounted it checks the version and prepares further screens. An error while rendering
 * anything inside the boundary replaces the whole tree below it with `NotStarted`, which therefore
 * can't rely on the query client, the navigation or the contexts further in. What leaves this
 * module is `Root` wrapped by `reportsCrashes`.
 */
import { NavigationContainer, type Theme as NavigationTheme } from '@react-navigation/native'
import { QueryClientProvider } from '@tanstack/react-query'
import { reloadAppAsync } from 'expo'
import { useEffect } from 'react'
import { Appearance, Dimensions, Platform, StatusBar } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider as AppModeProvider } from '@/account/appMode/AppModeContext'
import { endSession } from '@/api/client/endSession'
import { queryClient } from '@/api/client/queryClient'
import { Provider as UserSettingsProvider } from '@/api/client/userSettings'
import { Provider as TimeTrackerProvider } from '@/features/time-tracking/TimeTrackerContext'
import { useT } from '@/i18n'
import { reportsCrashes } from '@/platform/crashes'
import { KeyboardProvider } from '@/platform/keyboard'
import { navigationRef } from '@/platform/navigation'
import { Boundary } from '@/ui/controls/Boundary'
import { NotLoaded } from '@/ui/controls/NotLoaded'
import { OverlayHost } from '@/ui/overlay/OverlayHost'
import { theme } from '@/ui/theme/theme'
import { Provider as ThemeProvider } from '@/ui/theme/ThemeContext'
import { linking } from './linking'
import { Routes } from './Routes'
import { prepareNext } from './screens'
import { validateVersion } from './start'

/**
 * Read straight from the module, since the navigation container stands above `ThemeProvider` and
 * needs its colours first.
 */
const { colors, typography } = theme
const { regular, semibold, bold } = typography.family.nunito

/**
 * React Navigation wants four weights, and three font families serve them: medium takes the
 * semibold one, heavy shares the bold one.
 */
const navigationTheme: NavigationTheme = {
  dark: false,
  colors: {
    primary: colors.palettes.blue3,
    background: colors.background.default,
    card: colors.background.default,
    text: colors.palettes.blue5,
    border: colors.border.default,
    notification: colors.palettes.red3,
  },
  fonts: {
    regular: { fontFamily: regular, fontWeight: '400' },
    medium: { fontFamily: semibold, fontWeight: '600' },
    bold: { fontFamily: bold, fontWeight: '700' },
    heavy: { fontFamily: bold, fontWeight: '700' },
  },
}

/** With these the first frame holds the first screen. Browsers tell their insets later. */
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, ...Dimensions.get('window') },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

function Root() {
  useEffect(() => {
    // Keeps the system's own parts, such as dialogs, light on phones, in step with the navigation
    // theme, which has no dark form.
    if (Platform.OS !== 'web') Appearance.setColorScheme('light')
    validateVersion()
    // Waits a second so that preparing further screens stays out of the first render. The cleanup
    // cancels it if `Root` is unmounted sooner.
    const timer = setTimeout(prepareNext, 1000)
    return () => clearTimeout(timer)
  }, [])

  // The order matters: a provider can use only what stands around it. The theme, settings, app
  // mode and time tracker lie inside the navigation container and the query client, so they may
  // use both. `navigationInChildEnabled` lets a page be reached by name although it lies in a
  // nested navigator.
  return (
    <SafeAreaProvider initialMetrics={metrics}>
      <StatusBar barStyle="dark-content" />
      <Boundary fallback={() => <NotStarted />}>
        <KeyboardProvider>
          <QueryClientProvider client={queryClient}>
            <OverlayHost>
              <NavigationContainer
                ref={navigationRef}
                linking={linking}
                theme={navigationTheme}
                navigationInChildEnabled
                documentTitle={{ formatter: () => 'Brovanta' }}
              >
                <ThemeProvider>
                  <UserSettingsProvider>
                    <AppModeProvider>
                      <TimeTrackerProvider>
                        <Routes />
                      </TimeTrackerProvider>
                    </AppModeProvider>
                  </UserSettingsProvider>
                </ThemeProvider>
              </NavigationContainer>
            </OverlayHost>
          </QueryClientProvider>
        </KeyboardProvider>
      </Boundary>
    </SafeAreaProvider>
  )
}

/** Nothing is left but to start anew: signed out, where what is kept of the session is the reason. */
function NotStarted() {
  const t = useT()
  // The reload waits until the session has ended; reloading at once could start the app with what
  // is still kept of it.
  const signOut = () => endSession(false).then(() => reloadAppAsync())
  return <NotLoaded onReload={() => reloadAppAsync()} wayOut={{ title: t('brv_label_logout'), onPress: signOut }} />
}

export const App = reportsCrashes(Root)
