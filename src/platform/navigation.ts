// The one way to move between screens, from a screen or from outside of one.
import {
  CommonActions,
  createNavigationContainerRef,
  StackActions,
  type NavigationState,
  type PartialState,
  type Route,
} from '@react-navigation/native'
import type { NamedRoute, RouteParams } from '@/app/routes'

/** Handed to the navigation container; drives nothing before that one is ready. */
export const navigationRef = createNavigationContainerRef()

type Arguments<Name extends NamedRoute> = undefined extends RouteParams[Name]
  ? [name: Name, params?: RouteParams[Name]]
  : [name: Name, params: RouteParams[Name]]

/** The same in one record. */
type Destination<Name extends NamedRoute> = undefined extends RouteParams[Name]
  ? { name: Name; params?: RouteParams[Name] }
  : { name: Name; params: RouteParams[Name] }

/**
 * Returns to an open route of that name, closing those above it, or else pushes it. The navigator of the current
 * screen is asked first, then those around it, last those inside them.
 */
export function navigate<Name extends NamedRoute>(...[to, params]: Arguments<Name> | [Destination<Name>]) {
  if (!navigationRef.isReady()) return
  const destination = (typeof to === 'object' ? to : { name: to, params }) as { name: string; params?: object }
  navigationRef.dispatch(CommonActions.navigate(destination.name, destination.params, { pop: true }))
}

/** Opens the route anew in place of the open one of that name, on top or around the current screen. */
export function replace<Name extends NamedRoute>(...[name, params]: Arguments<Name>) {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.replace(name, params as object | undefined))
}

/** Opens a route on top of the others, although one of that name may be open. */
export function push<Name extends NamedRoute>(...[name, params]: Arguments<Name>) {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.push(name, params as object | undefined))
}

export function goBack() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack()
}

const pageInFront = () =>
  navigationRef.isReady() ? (navigationRef.getCurrentRoute() as Route<string> | undefined)?.key : undefined

/** The steps of a form are one of these together. */
const groupInFront = () => navigationRef.getRootState()?.routes.at(-1)?.key

const remember = (find: () => string | undefined) => {
  const found = find()
  return () => find() === found
}

/** Answers a test: whether the page that is in front now still is. */
export const rememberPage = () => remember(pageInFront)

/** The same for a page with steps: the user may go to another step meanwhile. */
export const rememberSteps = () => remember(groupInFront)

/** Opens the tab in front anew, and closes all else: what is shown there is of no use any more. */
export function openAnew() {
  const home = navigationRef.getRootState()?.routes.find(({ name }) => name === 'Home')
  const tab = home?.state?.routes[home.state.index ?? 0]?.name
  reset({ index: 0, routes: [{ name: 'Home', state: tab ? { routes: [{ name: tab }] } : undefined }] })
}

/** Replaces everything that is open: `reset({ index: 0, routes: [{ name: 'Signin' }] })`. */
export function reset(state: PartialState<NavigationState>) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.reset(state))
}
