import { createBottomTabNavigator, type BottomTabNavigationOptions } from '@react-navigation/bottom-tabs'
import { useNavigationState, useRoute, type NavigationState } from '@react-navigation/native'
import { useEffect, type ComponentType } from 'react'
import { Platform, useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useFetchPotentialBookingsCount } from '@/api/bookings'
import { useCurrentUser } from '@/api/client/currentUser'
import { useUserSettingsContext } from '@/api/client/userSettings'
import { Waits } from '@/api/helpers/filledIn'
import { onOpenNotification } from '@/api/helpers/openNotification'
import { useFetchNotificationsCount } from '@/api/notifications'
import { Provider as NotificationsProvider } from '@/features/notifications/NotificationsTabContext'
import { useRouteName, useT } from '@/i18n'
import { reset } from '@/platform/navigation'
import { push } from '@/platform/push'
import { UNSEEN } from '@/ui/overlay/beneath'
import { theme } from '@/ui/theme/theme'
import type { TabRoutes } from '../routes'
import { tabLayout, type ScreenLayout } from '../screen'
import * as screens from '../screens'
import { badgeOf, isRebuilt, tabsFor, type TabName } from './rules'
import { TabIcon } from './TabIcon'

const Tab = createBottomTabNavigator<TabRoutes>()

const SCREENS = {
  Dashboard: screens.Dashboard,
  'My Bookings': screens.Bookings,
  brv_label_time_tracker: screens.TalentScreens.TimeTracker,
  'My Shifts': screens.ShiftsTab,
  NotificationsTab: screens.NotificationsTab,
  brv_label_scheduling: screens.SchedulingV2,
  More: screens.MoreRoutes,
} satisfies Record<TabName, unknown>

const { colors, typography } = theme
const { nunito } = typography.family

const COMMON: BottomTabNavigationOptions = {
  headerTitleAlign: 'left',
  // Neither bar gets higher.
  headerTitleAllowFontScaling: false,
  tabBarAllowFontScaling: false,
  headerTitleStyle: { fontFamily: nunito.semibold, color: colors.palettes.blue5 },
  headerStyle: { backgroundColor: colors.palettes.white },
  tabBarBadgeStyle: {
    fontSize: typography.size.size8,
    backgroundColor: colors.palettes.red3,
    borderWidth: 1,
    borderColor: colors.palettes.white,
  },
}

const LABEL = { fontFamily: nunito.semibold, fontSize: 10, lineHeight: 14 }
/** The app's font is taller than the one that the bar is made for. */
const BAR_HEIGHT = 56

/** In the browser the other tabs lie behind the one that is selected. Phones take them out. */
const BEHIND = Platform.OS === 'web' ? UNSEEN : undefined

const withBorder = { borderBottomWidth: 1, borderBottomColor: colors.border.default }

/** Title, label and header of each tab. A tab without a text of its own shows its route's name. */
function useTabOptions(badge: number): Partial<Record<TabName, BottomTabNavigationOptions>> {
  const t = useT()
  return {
    Dashboard: { headerShown: false },
    // The screen brings a title of its own.
    'My Bookings': { title: t('brv_label_bookings'), headerTitle: '', headerShadowVisible: false },
    // In Swedish its name is too long for the bar.
    brv_label_time_tracker: { tabBarLabel: t('brv_label_time_tracker_tab') },
    'My Shifts': {
      title: t('brv_label_schedule'),
      headerShadowVisible: false,
      headerStyle: { backgroundColor: colors.palettes.white, ...withBorder },
    },
    NotificationsTab: { title: t('brv_label_notifications'), headerShadowVisible: false, tabBarBadge: badge },
    brv_label_scheduling: { headerTitle: '', headerShadowVisible: false },
    More: { headerShown: false },
  }
}

/** They are read at each turn to another tab: all tabs would be drawn again when that begins and when it ends. */
const COUNT_ALONE: { notifyOnChangeProps: ['data'] } = { notifyOnChangeProps: ['data'] }

function useBadge() {
  const { getActiveDeptID, isCustomer } = useUserSettingsContext()
  const unread = useFetchNotificationsCount({}, COUNT_ALONE)
  const requests = useFetchPotentialBookingsCount({ enabled: getActiveDeptID !== null, ...COUNT_ALONE })
  return {
    count: badgeOf(unread.data?.data?.counter, requests.data?.counter),
    countAgain() {
      // News are told, but for those from before the first count.
      if (!unread.data) void unread.refetch({ cancelRefetch: false })
      // Nobody tells of new requests. Customers get none.
      if (!isCustomer) void requests.refetch({ cancelRefetch: false })
    },
  }
}

/** A page that covers all tabs changes nothing about it. */
const isSelected = ({ routes, index }: NavigationState, key: string) => routes[index]?.key === key

/** Draws the screen only while its tab is selected; a page that covers the tabs leaves it alone. */
function WhileSelected(layout: ScreenLayout) {
  const { key } = useRoute()
  const isShown = useNavigationState((state) => isSelected(state, key))
  return isShown ? tabLayout(layout) : null
}

const rebuilt = (layout: ScreenLayout) => <WhileSelected {...layout} />

const waiting = (layout: ScreenLayout) => <Waits value>{tabLayout(layout)}</Waits>

/** Nobody gets here without a session, as with a browser's back button after signing out. */
function useWayOut() {
  const { data: user } = useCurrentUser()
  useEffect(() => {
    if (user === null) reset({ index: 0, routes: [{ name: 'Splash' }] })
  }, [user])
}

/** The bottom tabs of the active role. */
export function MainRoutes() {
  const { getActiveRole: role } = useUserSettingsContext()
  const routeName = useRouteName()
  const { bottom } = useSafeAreaInsets()
  const { width } = useWindowDimensions()
  const tabs = tabsFor(role)
  const badge = useBadge()
  const options = useTabOptions(badge.count)

  useEffect(() => push.onOpened(({ type }) => void onOpenNotification(type)), [])
  useWayOut()

  return (
    <NotificationsProvider>
      <Tab.Navigator
        screenOptions={({ route, navigation }) => ({
          ...COMMON,
          tabBarStyle: { height: BAR_HEIGHT + bottom },
          tabBarLabelStyle: { ...LABEL, maxWidth: width / tabs.length - 1 },
          sceneStyle: isSelected(navigation.getState(), route.key) ? undefined : BEHIND,
        })}
        screenLayout={waiting}
        screenListeners={{ focus: badge.countAgain }}
      >
        {tabs.map((tab) => (
          <Tab.Screen
            key={tab}
            name={tab === 'brv_label_time_tracker' || tab === 'brv_label_scheduling' ? routeName(tab) : tab}
            // Each gets the props of its own route.
            component={SCREENS[tab] as ComponentType}
            layout={isRebuilt(tab, role) ? rebuilt : undefined}
            options={{ ...options[tab], tabBarIcon: (icon) => <TabIcon tab={tab} {...icon} /> }}
          />
        ))}
      </Tab.Navigator>
    </NotificationsProvider>
  )
}
