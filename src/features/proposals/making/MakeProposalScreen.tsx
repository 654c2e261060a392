/*
 * Shows one booking's proposal and its chat under two tabs, with the number in `view` deciding
 * which page is shown. Booking and user come from the route's params, so it can also be rendered
 * by hand with params put together on the spot, as TalentBookingProposals does. The other props go
 * on to Proposal untouched.
 */
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useUserSettingsContext } from '@/api'
import type { RouteParams } from '@/app/routes'
import { useT } from '@/i18n'
import { globalStyles, TabOptions, TabPage } from '@/ui'
import { Chat } from '../chat/Chat'
import { Proposal, type ProgressLine } from './Proposal'

type MakeProposalScreenProps = ProgressLine & { route: { params: RouteParams['MakeProposalScreen'] } }

/** A talent's proposal for a booking, and the chat with its customer. */
export function MakeProposalScreen({ route, ...progress }: MakeProposalScreenProps) {
  const t = useT()
  const { booking, user } = route.params
  const { isTalent, getActiveUserID } = useUserSettingsContext()
  const [view, setView] = useState(0)
  // The place in the list is the tab's value: 0 must stay the proposal and 1 the chat, as the
  // pages below compare `view` with these numbers.
  const options = ['brv_label_proposal', 'brv_label_chat'].map((label, value) => ({ label: t(label), value }))
  return (
    <View style={globalStyles.container}>
      <View style={styles.views}>
        <TabOptions options={options} selectedItem={view} setSelectedItem={setView} />
      </View>
      <TabPage isShown={view === 0}>
        <Proposal {...progress} booking={booking} user={user} />
      </TabPage>
      <TabPage isShown={view === 1}>
        <Chat modalID={booking.id} memberID={isTalent ? getActiveUserID : booking.customer?.id} />
      </TabPage>
    </View>
  )
}

const styles = {
  views: { ...globalStyles.tabsContainer, marginHorizontal: 16, marginVertical: 12 },
} satisfies Record<string, ViewStyle>
