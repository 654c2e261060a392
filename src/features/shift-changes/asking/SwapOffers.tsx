/*
 * Shows the talent's own shift and, below it, the offers of colleagues, one of which can be
 * chosen. A tap on an offer sets the choice in the asking object; from there it returns as
 * chosenOffer, marks the row and brings up the footer. The row and the footer each look up the
 * offered booking with useOfferedShift, the row to show it and the footer to pass it on with the
 * acceptance.
 */
import { View, type ViewStyle } from 'react-native'
import type { BookingChangeRequest, ChangeRequestUser } from '@/api/swapsAndTransfers'
import { useT } from '@/i18n'
import { BottomButtons, ListPage, QueryList, Text, theme } from '@/ui'
import { ApprovalNote, SwapTransferIndicator, TalentItemWithShift } from '../cards'
import { holderOfOffer, isHeldBy, isRequestApproved, isRequestRejected } from '../rules'
import { useOfferedShift } from '../useOfferedShift'
import type { Asking } from './useAsking'

/** What colleagues offer in return for the shift, of which the talent takes one. */
export function SwapOffers({ asking, request }: { asking: Asking; request: BookingChangeRequest }) {
  const { states, memos, events } = asking
  const renderItem = ({ item }: { item: ChangeRequestUser }) => (
    <Offer
      request={request}
      offer={item}
      checked={item.id === memos.chosenOffer?.id}
      disabled={states.isSettled || !states.live}
      onCheck={events.handleUpdateSingleItems}
    />
  )
  // The query's own refetch resolves to an array, whereas an object with an error is passed on
  // here, so the wrapper takes the error of the first entry.
  return (
    <ListPage footer={<Answer asking={asking} request={request} />}>
      <QueryList
        query={{ ...asking.query, refetch: async () => ({ error: (await asking.query.refetch())[0].error }) }}
        data={memos.offers}
        keyExtractor={({ id }) => String(id)}
        extraData={[states, memos.chosenOffer]}
        renderItem={renderItem}
        ListHeaderComponent={
          <View style={styles.own}>
            <TalentItemWithShift showRadioButton={false} user={request.requester_user} shift={asking.shift} />
            <Outcome request={request} />
            <ApprovalNote request={request} isReading={asking.query.isFetching} />
          </View>
        }
      />
    </ListPage>
  )
}

type OfferProps = {
  request: BookingChangeRequest
  offer: ChangeRequestUser
  checked: boolean
  disabled: boolean
  onCheck: (offer: ChangeRequestUser) => void
}

/**
 * The rest in choice is checked, disabled and onCheck. The disabled given after the spread
 * overrides the one inside it, so the order of these props must stay.
 */
function Offer({ request, offer, ...choice }: OfferProps) {
  const t = useT()
  const { booking, shift } = useOfferedShift(request, offer)
  // Compares who holds the booking now with who should hold it for this offer. Until the booking
  // is there the result is falsy, so a row isn't reported as gone merely because it is still
  // loading.
  const isGone = booking && !isHeldBy(booking, holderOfOffer(request, offer))
  return (
    <View style={styles.offer}>
      <TalentItemWithShift
        item={offer}
        user={offer.adopter_user}
        shift={shift}
        {...choice}
        disabled={choice.disabled || isGone}
      />
      {isGone ? (
        <Text size="size6" color="error" align="right" text={t('brv_label_shift_is_no_longer_theirs')} />
      ) : null}
    </View>
  )
}

/**
 * Approved and rejected requests get a coloured line; whatever else the status may be, the heading
 * for the offers appears.
 */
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

function Answer({ asking: { states, memos, events }, request }: { asking: Asking; request: BookingChangeRequest }) {
  const t = useT()
  const { chosenOffer } = memos
  // Being a hook, this must run before the early return below, and so also runs with no offer
  // chosen.
  const { booking } = useOfferedShift(request, chosenOffer)
  if (!chosenOffer || states.isSettled) return null
  return (
    <BottomButtons
      loading={states.isBusy}
      secondaryButtonProps={{
        display: true,
        title: t('brv_label_reject'),
        // Unlike accepting, this doesn't wait for the booking: a refusal needs no more than the
        // offer.
        onPress: () => events.handleDeclineSwap(chosenOffer),
      }}
      primaryButtonProps={{
        display: true,
        title: t('brv_label_accept_and_swap'),
        // Nobody agrees to a shift that isn't in sight yet.
        disabled: !booking,
        // The check also narrows the type, as the handler takes a booking that is present.
        onPress: () => booking && events.handleApproveAndSwap(chosenOffer, booking),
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
