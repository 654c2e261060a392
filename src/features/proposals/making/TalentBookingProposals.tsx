/*
 * Puts three tabs over one booking: the requests for interviews, the interviews, and the talent's
 * own proposal. The tab in state picks the page that is shown, starting with the requests. A
 * button in the header opens a sheet with the booking's details, which is rendered beside the
 * pages and so does not depend on the tab.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useState } from 'react'
import { View } from 'react-native'
import { useUserSettingsContext } from '@/api'
import type { ScreenProps } from '@/app/routes'
import { BookingsListItemInfo } from '@/features/bookings'
import { useT } from '@/i18n'
import { globalStyles, TabBar, TabPage, theme, Touchable, useHeaderRight, useSheet } from '@/ui'
import { InterviewsTab } from '../interviews/InterviewsTab'
import { InterviewRequestsTab } from './InterviewRequestsTab'
import { MakeProposalScreen } from './MakeProposalScreen'

/**
 * The keys also make the titles, as in brv_label_interviews, so a new tab needs a translation
 * under such a name.
 */
const TABS = ['interview_requests', 'interviews', 'proposal'] as const

/** A marketplace booking as its applicant sees it: who wants to meet them and when, and what they proposed. */
export function TalentBookingProposals({ route }: ScreenProps<'TalentBookingProposals'>) {
  const t = useT()
  const { booking } = route.params
  // The id itself, not a function; below it says whose proposal is looked up.
  const { getActiveUserID } = useUserSettingsContext()
  const [tab, setTab] = useState<(typeof TABS)[number]>('interview_requests')
  const details = useSheet()

  useHeaderRight(
    <Touchable accessibilityLabel={t('brv_label_booking_details')} onPress={() => details.open()}>
      <MaterialIcons name="info-outline" size={24} color={theme.colors.text.default} />
    </Touchable>,
  )

  return (
    <View style={globalStyles.container}>
      <TabBar
        tabs={TABS.map((key) => ({ key, title: t(`brv_label_${key}`) }))}
        selected={tab}
        onSelect={setTab}
        minTabWidth={110}
      />
      <TabPage isShown={tab === 'interview_requests'}>
        <InterviewRequestsTab booking={booking} />
      </TabPage>
      <TabPage isShown={tab === 'interviews'}>
        <InterviewsTab booking={booking} isReadOnly />
      </TabPage>
      <TabPage isShown={tab === 'proposal'}>
        <MakeProposalScreen
          route={{ params: { booking, user: { id: getActiveUserID } } }}
          renderSubmittedTo
          hideSubmittedToStatuses={NOT_NEWS}
        />
      </TabPage>
      <BookingsListItemInfo
        reference={details.reference}
        itemId={booking.id}
        statusButtons
        showStatusHeader
        showTalentDetails
      />
    </View>
  )
}

/**
 * With this state hidden, neither a proposal submitted to the customer nor one submitted to the
 * supplier is told of, while being hired or rejected still is.
 */
const NOT_NEWS = ['submitted'] as const
