/*
 * Builds the page for a swap around a single useAsking result, which the header button and both
 * tabs share, so that they work on the same request and the same choices. Without a request, or
 * with a cancelled one, the list of colleagues stands alone without tabs.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, TabBar, TabPage, useHeaderRight } from '@/ui'
import { isRequestCancelled } from '../rules'
import type { ChangeRequestProps } from '../useBookingChangeRequests'
import { RequestsTab } from './RequestsTab'
import { SwapOffers } from './SwapOffers'
import { useAsking } from './useAsking'
import { WithdrawButton } from './WithdrawButton'

/**
 * The order matters, because activeTab is an index into it: 1 opens swap_offers, and an index
 * outside the list falls back to requests_sent.
 */
const TABS = ['requests_sent', 'swap_offers'] as const

/** Where a talent asks colleagues to swap a shift, and takes one of their offers. */
export function SendSwapShiftRequests({ props }: { props: ChangeRequestProps }) {
  const t = useT()
  const asking = useAsking(props, 'swap')
  const { request } = asking
  const [tab, setTab] = useState(TABS[props.activeTab ?? 0] ?? 'requests_sent')
  useHeaderRight(<WithdrawButton asking={asking} />)

  const requests = <RequestsTab asking={asking} isSwapRequest title={t('brv_label_swap_with')} />
  if (!request || isRequestCancelled(request)) return requests
  return (
    <View style={globalStyles.container}>
      <TabBar tabs={TABS.map((key) => ({ key, title: t(`brv_label_${key}`) }))} selected={tab} onSelect={setTab} />
      <View style={globalStyles.flex1}>
        <TabPage isShown={tab === 'requests_sent'}>{requests}</TabPage>
        <TabPage isShown={tab === 'swap_offers'}>
          <SwapOffers asking={asking} request={request} />
        </TabPage>
      </View>
    </View>
  )
}
