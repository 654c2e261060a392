/*
 * Chooses what the notifications screen shows: customers get the plain list, everybody else gets
 * tabs for notifications and requests. The split into two components keeps the queries for counts
 * and requests, which customers have no tabs for, out of their screen. In `Tabs` the chosen tab is
 * state, but new route params can overrule it, and the header menus follow the tab.
 */
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { queries, useUserSettingsContext } from '@/api'
import type { RouteParams, ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { globalStyles, isAwaited, TabBar, TabPage, theme, useHeaderRight } from '@/ui'
import { HeaderMenus } from './list/HeaderMenus'
import { Notifications } from './list/Notifications'
import { useNotificationsList } from './list/useNotifications'
import { Requests } from './requests/Requests'

/** What happened and, for all but customers, the requests that wait for an answer. */
export function NotificationsTab({ route }: ScreenProps<'NotificationsTab'>) {
  const { isCustomer } = useUserSettingsContext()
  return (
    <View style={globalStyles.container}>
      {isCustomer ? <CustomerNotifications /> : <Tabs params={route.params} />}
    </View>
  )
}

function CustomerNotifications() {
  useHeaderRight(<HeaderMenus />)
  return (
    <View style={styles.list}>
      <Notifications />
    </View>
  )
}

type Params = RouteParams['NotificationsTab']

function Tabs({ params }: { params: Params }) {
  const t = useT()
  // `params` starts as undefined, not as the current ones, so a screen opened with params differs
  // on its first render and takes its tab from them.
  const [shown, setShown] = useState({
    params: undefined as Params,
    tab: 'notifications' as 'notifications' | 'requests',
  })
  // A notification may ask for a tab while the screen is open.
  if (shown.params !== params) setShown({ params, tab: params?.tab ?? shown.tab })

  // The menus concern notifications only, so null clears the header on the other tab. The hook
  // itself must run on each render.
  useHeaderRight(shown.tab === 'notifications' ? <HeaderMenus /> : null)

  const { getActiveDeptID } = useUserSettingsContext()
  const list = useNotificationsList()
  const unread = queries.notifications.useFetchNotificationsCount()
  // The count is not asked for while the active department is null.
  const requests = queries.bookings.useFetchPotentialBookingsCount({ enabled: getActiveDeptID !== null })
  const tabs = [
    {
      key: 'notifications' as const,
      title: t('brv_label_notifications'),
      count: unread.data?.data?.counter,
      isBusy: isAwaited(list),
    },
    {
      key: 'requests' as const,
      title: t('brv_label_requests'),
      count: requests.data?.counter,
      isBusy: isAwaited(requests),
    },
  ]
  return (
    <>
      <TabBar tabs={tabs} selected={shown.tab} onSelect={(tab) => setShown({ params, tab })} />
      <TabPage isShown={shown.tab === 'notifications'}>
        <Notifications />
      </TabPage>
      <TabPage isShown={shown.tab === 'requests'}>
        <Requests newBookingId={params?.new_potential_booking_id} />
      </TabPage>
    </>
  )
}

const styles = {
  list: { flex: 1, borderTopWidth: 1, borderColor: theme.colors.border.default },
} satisfies Record<string, ViewStyle>
