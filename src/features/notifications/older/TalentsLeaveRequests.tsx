/*
 * Shows a talent two tabs, one with requested bookings and one with requests about shifts. The
 * page holds nothing but the selected tab; both lists fetch and answer for themselves. The id in
 * the route goes to the bookings, which is also the tab that opens first.
 */
import { useState } from 'react'
import { View } from 'react-native'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { globalStyles, TabBar, TabPage } from '@/ui'
import { TalentRequestBookings } from './TalentRequestBookings'
import { TalentRequestShifts } from './TalentRequestShifts'

/** What a talent is asked for: bookings to take, and shifts to swap or take over. */
export function TalentsLeaveRequests({ route }: ScreenProps<'TalentsLeaveRequests'>) {
  const t = useT()
  const [tab, setTab] = useState<'booking' | 'shifts'>('booking')
  // `as const` keeps the keys as the two literals that the state accepts, instead of widening them
  // to string.
  const tabs = [
    { key: 'booking' as const, title: t('brv_label_booking') },
    { key: 'shifts' as const, title: t('brv_label_shifts') },
  ]
  return (
    <View style={globalStyles.container}>
      <TabBar tabs={tabs} selected={tab} onSelect={setTab} />
      <TabPage isShown={tab === 'booking'}>
        <TalentRequestBookings newBookingId={Number(route.params?.new_potential_booking_id) || undefined} />
      </TabPage>
      <TabPage isShown={tab === 'shifts'}>
        <TalentRequestShifts />
      </TabPage>
    </View>
  )
}
