import { getPathFromState, type LinkingOptions } from '@react-navigation/native'
import { Platform } from 'react-native'

type Linking = LinkingOptions<ReactNavigation.RootParamList>

/** Pages to which no control leads. */
const OTHERS = {
  Kit: 'kit/:section?',
  Loading: 'loading',
  'Earlier scheduling': 'earlier-scheduling',
  Messages: 'messages',
  UserTypeSelection: 'user-type',
  TalentContracts: 'talent-contracts',
  SupplierContracts: 'supplier-contracts',
  LeaveQuotas: 'leave-quotas',
  Leaves: 'leaves',
  TalentRequests: 'talent-requests',
  TalentsLeaveRequests: 'talents-leave-requests',
  SupplierRequests: 'supplier-requests',
  'Swap Shift': 'swap-shift/:type?',
  SelectSwapShiftOffers: 'swap-shift-offers',
  SwapAndTransfer: { path: 'change-request/:modal', parse: { props: JSON.parse } },
  BookingsForm: { screens: { BookingFormTalentPool: 'talent-pools' } },
}

const screens: Record<string, string | object> = { ResetPasswordIntro: 'reset-password', ...(__DEV__ && OTHERS) }

/** Only a page that has a link shows it: the browser's address says nothing of the others, nor of their parameters. */
const pathOf: Linking['getPathFromState'] = (state, config) => {
  const top = state.routes[state.index ?? state.routes.length - 1]
  return top && typeof screens[top.name] === 'string' ? getPathFromState(state, config) : '/'
}

/** The links that open a page of the app. In the browser they work on the app's own address too. */
export const linking: Linking = {
  prefixes: Platform.OS === 'web' ? ['brv://app', location.origin] : ['brv://app'],
  config: { screens },
  getPathFromState: pathOf,
}
