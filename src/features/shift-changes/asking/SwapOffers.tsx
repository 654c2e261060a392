import { View, type ViewStyle } from 'react-native'
import type { BookingChangeRequest, ChangeRequestUser } from '@/api/shiftsChangeService'
import { useT } from '@/i18n'
import { BottomButtons, ListPage, QueryList, theme } from '@/ui'
import { SwapTransferIndicator, TalentItemWithShift } from '../cards'
import { isRequestApproved, isRequestRejected } from '../rules'
import type { Asking } from './useAsking'

/** What colleagues offer in return for the shift, of which the talent takes one. */
export function SwapOffers({ asking, request }: { asking: Asking; request: BookingChangeRequest }) {
  const { states, memos, events } = asking
  const renderItem = ({ item }: { item: ChangeRequestUser }) => (
    <View style={styles.offer}>
      <TalentItemWithShift
        item={item}
        user={item.adopter_user}
        booking={item.swappable_booking}
        checked={item.id === memos.chosenOffer?.id}
        disabled={states.isAssigned || !states.live}
        onCheck={events.handleUpdateSingleItems}
      />
    </View>
  )
  return (
    <ListPage footer={<Answer asking={asking} />}>
      <View style={styles.own}>
        <TalentItemWithShift
          showRadioButton={false}
          user={request.requester_user}
          booking={asking.booking}
          color={asking.shift.color}
        />
        <Outcome request={request} />
      </View>
      <QueryList
        query={{ ...asking.query, refetch: async () => ({ error: (await asking.query.refetch())[0].error }) }}
        data={memos.offers}
        keyExtractor={({ id }) => String(id)}
        extraData={[states, memos.chosenOffer]}
        renderItem={renderItem}
      />
    </ListPage>
  )
}

function Outcome({ request }: { request: BookingChangeRequest }) {
  const t = useT()
  const look = { titleColor: 'gray4', color: palettes.gray4 } as const
  if (isRequestApproved(request)) {
    return <SwapTransferIndicator {...look} title={t('brv_label_approved')} bgColor={palettes.green2} />
  }
  if (isRequestRejected(request)) {
    return <SwapTransferIndicator {...look} title={t('brv_label_rejected')} bgColor={palettes.red2} />
  }
  return <SwapTransferIndicator {...look} title={t('brv_label_swap_with_offers')} />
}

function Answer({ asking: { states, memos, events } }: { asking: Asking }) {
  const t = useT()
  const { chosenOffer } = memos
  if (!chosenOffer || states.isAssigned) return null
  return (
    <BottomButtons
      secondaryButtonProps={{
        display: true,
        title: t('brv_label_reject'),
        onPress: () => events.handleDeclineSwap(chosenOffer),
      }}
      primaryButtonProps={{
        display: true,
        title: t('brv_label_accept_and_swap'),
        onPress: () => events.handleApproveAndSwap(chosenOffer),
      }}
      infoText={t('brv_label_your_request_will_accept_after_your_manager_approval')}
    />
  )
}

const { palettes } = theme.colors

const styles = {
  own: { paddingTop: 16, paddingHorizontal: 16 },
  offer: { paddingHorizontal: 16, paddingBottom: 8 },
} satisfies Record<string, ViewStyle>
