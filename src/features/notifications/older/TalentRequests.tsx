/*
 * Shows a talent three tabs, of which the first holds the requested bookings and the other two an
 * empty page. The selected tab is kept as its index in `TABS`, and the id from the route is passed
 * on to the bookings.
 */
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { globalStyles, ListEmptyComponent, TabOptions, TabPage } from '@/ui'
import { TalentRequestBookings } from './TalentRequestBookings'

/**
 * The order counts: the code below takes index 0 for the bookings, so a label put in front would
 * shift the page under the wrong tab.
 */
const TABS = ['brv_label_bookings', 'brv_label_shifts', 'brv_label_leaves']

/** What a talent is asked for. Only bookings come here yet. */
export function Requests({ route }: ScreenProps<'TalentRequests'>) {
  const t = useT()
  const [tab, setTab] = useState(0)
  return (
    <View style={globalStyles.container}>
      <View style={styles.tabs}>
        <TabOptions
          options={TABS.map((label, value) => ({ label: t(label), value }))}
          selectedItem={tab}
          setSelectedItem={setTab}
        />
      </View>
      <TabPage isShown={tab === 0}>
        <TalentRequestBookings newBookingId={Number(route.params?.new_potential_booking_id) || undefined} />
      </TabPage>
      {tab === 0 ? null : <ListEmptyComponent />}
    </View>
  )
}

const styles = { tabs: { ...globalStyles.tabsContainer, margin: 16 } } satisfies Record<string, ViewStyle>
