/*
 * Loads one proposal for a booking and lays it out as three tabs. The provider takes the
 * proposal's ID from the route and puts the query, the derived values and the actions into a
 * context, from which the tabs read, so they get no props. Until the query has data, Missing takes
 * the place of the tabs, which therefore mount with a proposal at hand.
 */
import { useState } from 'react'
import { View } from 'react-native'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { globalStyles, TabBar, TabPage } from '@/ui'
import { Missing } from '../Missing'
import { Provider, useBookingProposalDetailContext } from './BookingProposalDetailContext'
import { ChatTab } from './ChatTab'
import { ProposalTab } from './ProposalTab'
import { RankingTab } from './RankingTab'

/**
 * Each key is a tab's identity and also the end of its translation key: 'chat' is titled by
 * brv_label_chat. A new key needs that text and a TabPage of its own below.
 */
const TABS = ['proposal', 'ranking', 'chat'] as const

/** One proposal for a booking: what it offers, how the applicant is rated, and the chat with them. */
export const BookingProposalDetail = ({ route }: ScreenProps<'BookingProposalDetail'>) => (
  <Provider proposalID={route.params.proposalID}>
    <View style={globalStyles.container}>
      <Tabs />
    </View>
  </Provider>
)

function Tabs() {
  const t = useT()
  const { query } = useBookingProposalDetailContext().apis
  const [tab, setTab] = useState<(typeof TABS)[number]>('proposal')
  // The hooks stay above this return, so their order is the same before and after the proposal
  // arrives.
  if (!query.data) return <Missing query={query} />
  return (
    <>
      <TabBar tabs={TABS.map((key) => ({ key, title: t(`brv_label_${key}`) }))} selected={tab} onSelect={setTab} />
      <TabPage isShown={tab === 'proposal'}>
        <ProposalTab />
      </TabPage>
      <TabPage isShown={tab === 'ranking'}>
        <RankingTab />
      </TabPage>
      <TabPage isShown={tab === 'chat'}>
        <ChatTab />
      </TabPage>
    </>
  )
}
