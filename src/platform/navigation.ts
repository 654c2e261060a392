// The one way to move between screens, from a screen or from outside of one.
import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native'
import type { RouteName, RouteParams } from '@/app/routes'

/** Handed to the navigation container; drives nothing before that one is ready. */
export const navigationRef = createNavigationContainerRef()

type Arguments<Name extends RouteName> = undefined extends RouteParams[Name]
  ? [name: Name, params?: RouteParams[Name]]
  : [name: Name, params: RouteParams[Name]]

/**
 * Returns to an open route of that name, closing those above it, or else pushes it. The navigator of the current
 * screen is asked first, then those around it, last those inside them.
 */
export function navigate<Name extends RouteName>(...[name, params]: Arguments<Name>) {
  if (!navigationRef.isReady()) return
  navigationRef.dispatch(CommonActions.navigate(name, params as object | undefined, { pop: true }))
}

export function goBack() {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack()
}

/** Replaces everything that is open: `reset({ index: 0, routes: [{ name: 'Signin' }] })`. */
export function reset(state: PartialState<NavigationState>) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.reset(state))
}
