import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View } from 'react-native'
import type { Booking } from '@/api/bookings'
import { COMPLETED, EXPIRED } from '@/api/constants/bookings'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { BarButton, globalStyles, PopupMenu, SmallSpinner, Touchable, useTheme, type SheetReference } from '@/ui'

type MarketplaceBottomButtonsProps = {
  /** The sheet that closes before another screen opens. */
  reference?: { current: SheetReference | null }
  status: number
  /** The viewer owns the booking; others have no menu. */
  creator: boolean
  bookingID: number
  booking: Booking
  showEditButton: boolean
  showCancelButton: boolean
  /** The booking is being cancelled. */
  isCancelling?: boolean
  onEditBtnPress: (action: 'edit') => void
  onDuplicateBtnPress: (action: 'duplicate') => void
  onCancelBtnPress: (bookingId: number) => void
  /** These two replace what the buttons open by themselves. */
  onMatchingResourcesBtnPress?: () => void
  onProposalsBtnPress?: () => void
}

/** What the owner of a marketplace booking may do with it. */
export function MarketplaceBottomButtons(props: MarketplaceBottomButtonsProps) {
  const { reference, creator, bookingID, booking } = props
  const {
    onMatchingResourcesBtnPress = () => navigate('BookingsMatchingTalents', { bookingId: bookingID }),
    onProposalsBtnPress = () =>
      navigate('ProposalsRoute', { screen: 'BookingProposals', params: { bookingID, booking } }),
  } = props
  const t = useT()

  const leaveFor = (open: () => void) => () => {
    reference?.current?.close()
    open()
  }

  return (
    <View style={[globalStyles.bottomButtonsContainer, globalStyles.gap8]}>
      {creator ? <OwnersMenu {...props} /> : null}
      <BarButton title={t('brv_label_matching_resources')} onPress={leaveFor(onMatchingResourcesBtnPress)} />
      <BarButton isFilled title={t('brv_label_proposals')} onPress={leaveFor(onProposalsBtnPress)} />
    </View>
  )
}

function OwnersMenu(props: MarketplaceBottomButtonsProps) {
  const { status, bookingID, showEditButton, showCancelButton, isCancelling = false } = props
  const t = useT()
  const { colors } = useTheme()
  const isOver = status === EXPIRED || status === COMPLETED
  const options = [
    { id: 'duplicate', title: t('brv_label_duplicate') },
    { id: 'edit', title: t('brv_label_edit_booking'), attributes: { hidden: isOver || !showEditButton } },
    { id: 'cancel', title: t('brv_label_cancel_booking'), attributes: { hidden: isOver || !showCancelButton } },
  ] as const
  const handlers = {
    duplicate: () => props.onDuplicateBtnPress('duplicate'),
    edit: () => props.onEditBtnPress('edit'),
    cancel: () => props.onCancelBtnPress(bookingID),
  }
  return (
    <PopupMenu options={options} onPressView={(id) => handlers[id]()} disabled={isCancelling}>
      <Touchable
        accessibilityLabel={t('brv_label_options')}
        disabled={isCancelling}
        hitSlop={4}
        style={globalStyles.iconContainer}
      >
        {isCancelling ? <SmallSpinner /> : <MaterialIcons name="more-vert" size={22} color={colors.text.default} />}
      </Touchable>
    </PopupMenu>
  )
}
