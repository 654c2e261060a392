// Screens are loaded when they are first opened.
import { lazy, Suspense, type ComponentType, type ReactElement } from 'react'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { Spinner } from '@/ui/controls/Spinner'
import { Text } from '@/ui/controls/Text'

/** `screen(async () => (await import('@/account/signin/Signin')).Signin)` */
export const screen = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  lazy(async () => ({ default: await load() }))

/** The navigators' layout around each screen: shows that it is being loaded. */
export const loadingScreen = ({ children }: { children: ReactElement }) => (
  <Suspense fallback={<Spinner />}>{children}</Suspense>
)

/** Stands in for a screen that is still to come: shows its title. */
export const later = (title: string) =>
  function Later() {
    const t = useT()
    return (
      <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
        <Text size="size4">{t(title)}</Text>
      </View>
    )
  }
