// Screens are loaded when they are first opened.
import { useIsFocused } from '@react-navigation/native'
import { Suspense, useEffect, useState, type ComponentType, type ReactElement } from 'react'
import { isServerData } from '@/api/client/currentUser'
import { queryClient } from '@/api/client/queryClient'
import { InSight } from '@/api/client/inSight'
import { Boundary } from '@/ui/controls/Boundary'
import { NotLoaded } from '@/ui/controls/NotLoaded'
import { Spinner } from '@/ui/controls/Spinner'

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

/** The navigators' layout around each screen: shows that it is being loaded, and tells whether it is in sight. */
export const screenLayout = ({ children }: { children: ReactElement }) => <Surroundings>{children}</Surroundings>

const Surroundings = ({ children }: { children: ReactElement }) => (
  <InSight value={useIsFocused()}>
    <Boundary fallback={(again) => <NotLoaded onReload={() => readAnew(again)} />}>
      <Suspense fallback={<Spinner />}>{children}</Suspense>
    </Boundary>
  </InSight>
)

/** What the screen had read may be what it can't draw. Nobody else shows that now, so it is forgotten, and read anew. */
function readAnew(again: () => void) {
  queryClient.removeQueries({ type: 'inactive', predicate: isServerData })
  again()
}
