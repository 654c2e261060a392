/*
 * Switches between two tabs, with the chosen one held in local state. Just the content of that tab
 * is mounted, so leaving a tab unmounts it.
 */
import { useState } from 'react'
import { View } from 'react-native'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { globalStyles, ListPage, TabBar, Text } from '@/ui'
import { BookingPrefills } from './BookingPrefills'

type Tab = 'service_sorting' | 'booking_prefills'

/** What makes booking quicker. */
export function ShortcutsScreen({ route }: ScreenProps<'ShortcutsScreen'>) {
  const t = useT()
  // The route's tab counts for the first render alone; a later change of the parameter doesn't
  // switch tabs.
  const [tab, setTab] = useState<Tab>(route.params?.tab ?? 'booking_prefills')
  const tabs: { key: Tab; title: string }[] = [
    { key: 'service_sorting', title: t('brv_label_service_sorting') },
    { key: 'booking_prefills', title: t('brv_label_booking_prefills') },
  ]
  return (
    <ListPage>
      <TabBar tabs={tabs} selected={tab} onSelect={setTab} />
      {tab === 'booking_prefills' ? <BookingPrefills /> : <ServiceSorting />}
    </ListPage>
  )
}

const ServiceSorting = () => (
  <View style={globalStyles.padding16}>
    <Text size="size5" color="default" text="ServiceSorting" />
  </View>
)
