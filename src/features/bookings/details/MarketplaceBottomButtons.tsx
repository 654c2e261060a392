/*
 * Draws the footer for the owner of a booking that takes proposals: two wide buttons for resources
 * and proposals, and a menu for the rarer actions. All handlers come from the `actions` passed in,
 * so the running state of a cancellation is shared with whoever else uses that object.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useT } from '@/i18n'
import { BarButton, Footer, globalStyles, PopupMenu, SmallSpinner, theme, Touchable } from '@/ui'
import { isBookingSettled, type ShownBooking } from '../rules'
import type { BookingActions } from './useBookingActions'

type MarketplaceBottomButtonsProps = { booking: ShownBooking; actions: BookingActions }

/** What the owner of a marketplace booking may do with it. */
export function MarketplaceBottomButtons(props: MarketplaceBottomButtonsProps) {
  const t = useT()
  const { matchingResources, proposals } = props.actions.eventHandlers
  return (
    <Footer>
      <OwnersMenu {...props} />
      <BarButton title={t('brv_label_matching_resources')} onPress={matchingResources} />
      <BarButton isFilled title={t('brv_label_proposals')} onPress={proposals} />
    </Footer>
  )
}

function OwnersMenu({ booking, actions }: MarketplaceBottomButtonsProps) {
  const t = useT()
  const { allowed } = actions.memos
  const { isCancelling } = actions.states
  // Permission alone isn't enough: a settled booking can't be cancelled from this menu.
  const canCancel = allowed.cancel && !isBookingSettled(booking)
  // The ids double as names of event handlers, and `as const` keeps them literal so that the
  // lookup below is type-checked. A new option needs a handler of the same name. Duplicating has
  // no condition.
  const options = [
    { id: 'duplicate', title: t('brv_label_duplicate') },
    { id: 'edit', title: t('brv_label_edit_booking'), attributes: { hidden: !allowed.edit } },
    { id: 'cancel', title: t('brv_label_cancel_booking'), attributes: { hidden: !canCancel } },
  ] as const
  // Menu and trigger are both disabled during a cancellation, which prevents a second one from
  // being started here.
  return (
    <PopupMenu options={options} onPressView={(id) => actions.eventHandlers[id]()} disabled={isCancelling}>
      <Touchable
        accessibilityLabel={t('brv_label_options')}
        disabled={isCancelling}
        hitSlop={4}
        style={globalStyles.iconContainer}
      >
        {isCancelling ? (
          <SmallSpinner />
        ) : (
          <MaterialIcons name="more-vert" size={22} color={theme.colors.text.default} />
        )}
      </Touchable>
    </PopupMenu>
  )
}
