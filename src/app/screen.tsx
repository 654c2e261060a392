// Screens are loaded when they are first opened.
import { StackActions, useIsFocused, useNavigation, usePreventRemove, useRoute } from '@react-navigation/native'
import { Suspense, use, useEffect, useState, type ComponentType, type ReactElement, type ReactNode } from 'react'
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context'
import { InSight } from '@/api/client/inSight'
import { InItsDepartment, useUserSettingsContext } from '@/api/client/userSettings'
import { leaveForms, OnPage, useIsPageFilledIn } from '@/api/helpers/filledIn'
import { useT } from '@/i18n'
import { Boundary } from '@/ui/controls/Boundary'
import { ExampleNote } from '@/ui/controls/Example'
import { NotLoaded } from '@/ui/controls/NotLoaded'
import { Spinner } from '@/ui/controls/Spinner'
import { Arrival } from './Arrival'

/**
 * `screen(async () => (await import('@/account/signin/Signin')).Signin)`. Unlike React's `lazy` it shows the screen as
 * soon as that is loaded: `Suspense` keeps a fallback that was shown for 300 ms at least.
 */
export function screen<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  let loaded: ComponentType<Props> | null = null
  return function LoadedScreen(props: Props) {
    const [Screen, setScreen] = useState(() => loaded)
    const [isMissing, setIsMissing] = useState(false)
    useEffect(() => {
      if (Screen || isMissing) return
      load().then(
        (found) => {
          loaded = found
          setScreen(() => found)
        },
        () => setIsMissing(true),
      )
    }, [Screen, isMissing])
    if (Screen) return <Screen {...props} />
    return isMissing ? <NotLoaded onReload={() => setIsMissing(false)} /> : <Spinner />
  }
}

export type ScreenLayout = { options: { headerShown?: boolean }; children: ReactElement }

/** The navigators' layout around each screen: shows that it is being loaded, and tells whether it is in sight. */
export const screenLayout = (layout: ScreenLayout) => <Surroundings {...layout} />

const Surroundings = ({ options, children }: ScreenLayout) => (
  <InSight value={useIsFocused()}>
    <Arrival>
      <Boundary
        subject={useRoute()}
        fallback={(reload) => <NotDrawn hasHeader={options.headerShown !== false} onReload={reload} />}
      >
        <Suspense fallback={<Spinner />}>
          <Leaving>{children}</Leaving>
        </Suspense>
      </Boundary>
    </Arrival>
  </InSight>
)

/** Who goes back from a page is asked first where a form would be lost with it. A session that ends asks nobody. */
function Leaving({ children }: { children: ReactNode }) {
  const { key: page } = useRoute()
  const navigation = useNavigation()
  usePreventRemove(useIsPageFilledIn(page), ({ data: { action } }) => {
    const goOn = () => navigation.dispatch(action)
    return action.type === 'RESET' ? goOn() : leaveForms(page, goOn)
  })
  return <OnPage value={page}>{children}</OnPage>
}

/** The same for a page that is a form: what is filled in belongs to the department in which it was opened. */
export const formLayout = ({ children, ...layout }: ScreenLayout) =>
  screenLayout({ ...layout, children: <FormPage>{children}</FormPage> })

/** Nothing on the page names its department: whoever goes to another one finds it closed, unless they have filled it in. */
function FormPage({ children }: { children: ReactElement }) {
  const { getActiveDeptID } = useUserSettingsContext()
  const [opened] = useState(getActiveDeptID)
  const navigation = useNavigation()
  const isFilledIn = useIsPageFilledIn(use(OnPage))
  const isOver = !useIsFocused() && getActiveDeptID !== opened && !isFilledIn
  useEffect(() => {
    if (isOver && navigation.getState()?.index) navigation.dispatch(StackActions.popToTop())
  }, [isOver, navigation])
  return <InItsDepartment>{children}</InItsDepartment>
}

/** The same for a page that shows an example. */
export const exampleLayout = ({ children, ...layout }: ScreenLayout) =>
  screenLayout({
    ...layout,
    children: (
      <>
        <ExampleNote />
        {children}
      </>
    ),
  })

/** The same for the bottom tabs: their bar keeps clear of the phone's lower edge, so that the screens needn't. */
export const tabLayout = (layout: ScreenLayout) => <AboveTabs>{screenLayout(layout)}</AboveTabs>

const AboveTabs = ({ children }: { children: ReactElement }) => (
  <SafeAreaInsetsContext value={{ ...useSafeAreaInsets(), bottom: 0 }}>{children}</SafeAreaInsetsContext>
)

type NotDrawnProps = { hasHeader: boolean; onReload: () => unknown }

/** A header leads back by itself. */
function NotDrawn({ hasHeader, onReload }: NotDrawnProps) {
  const t = useT()
  const { canGoBack, goBack } = useNavigation()
  const wayOut = hasHeader || !canGoBack() ? undefined : { title: t('brv_label_back'), onPress: goBack }
  return <NotLoaded onReload={onReload} wayOut={wayOut} />
}
