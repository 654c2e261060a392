/*
 * Draws the footer of buttons for a booking out of what `useBookingActions` returns: `allowed`
 * decides which buttons appear, `eventHandlers` what they do, and `states` whether a cancellation
 * is running. The wide buttons and the icon buttons get the same props, and only their order
 * depends on the viewer's role. No permission is worked out here.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View } from 'react-native'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { BarButton, Footer, globalStyles, SmallSpinner, theme, Touchable } from '@/ui'
import { PrintBooking } from '../printing/PrintBooking'
import { getBookingStatus, type ShownBooking } from '../rules'
import type { BookingActions } from './useBookingActions'

type Memos = BookingActions['memos']

type BookingActionBarProps = {
  booking: ShownBooking
  /** What of it concerns the viewer, where that isn't all: that is printed. */
  own?: ShownBooking
  /** What isn't named is not offered. */
  actions: {
    states: BookingActions['states']
    /**
     * `allowed` is partial, as are the handlers: a missing flag is undefined, thus falsy, and its
     * button stays away. A caller can so offer a few actions without listing the rest.
     */
    memos: Pick<Memos, 'isTalentRole' | 'feedbackTitle'> & { allowed: Partial<Memos['allowed']> }
    eventHandlers: Partial<BookingActions['eventHandlers']>
  }
  /**
   * Receives the whole booking, not just the viewer's share of it.
   */
  onGiveRating?: (booking: Booking) => void
}

/** What the viewer may do with the booking. Talents find the small buttons first. */
export function BookingActionBar(props: BookingActionBarProps) {
  const { isTalentRole } = props.actions.memos
  return (
    <Footer>
      {isTalentRole ? <IconButtons {...props} /> : null}
      <WideButtons {...props} />
      {isTalentRole ? null : <IconButtons {...props} />}
    </Footer>
  )
}

/**
 * Without `own` the whole booking is printed, since `own` falls back to `booking`. Status, id and
 * service on the print come from `own` too, so they agree with the printed record.
 */
function WideButtons({ booking, own = booking, actions, onGiveRating }: BookingActionBarProps) {
  const t = useT()
  const { allowed, feedbackTitle } = actions.memos
  const { matchingResources, proposals } = actions.eventHandlers
  return (
    <>
      {allowed.matchingResources ? (
        <BarButton title={t('brv_label_matching_resources')} onPress={matchingResources} />
      ) : null}
      {allowed.print ? (
        <View style={globalStyles.flex1}>
          <PrintBooking
            content={{ status: getBookingStatus(own), id: own.id, service: own.service, booking: own }}
            buttonStyle={globalStyles.secondaryButton}
          />
        </View>
      ) : null}
      {allowed.proposals ? <BarButton isFilled title={t('brv_label_view_proposals')} onPress={proposals} /> : null}
      {allowed.feedback ? <BarButton isFilled title={feedbackTitle} onPress={() => onGiveRating?.(booking)} /> : null}
    </>
  )
}

/**
 * Order here is order on screen. `as const` keeps each `action` a literal, which lets it index
 * both `allowed` and `eventHandlers` with type checks. The two cancelling entries look alike and
 * differ only in the handler.
 */
const ICONS = [
  { action: 'duplicate', icon: 'content-copy', label: 'brv_label_duplicate' },
  { action: 'edit', icon: 'edit', label: 'brv_label_edit_booking' },
  { action: 'cancel', icon: 'delete-outline', label: 'brv_label_cancel_booking' },
  { action: 'cancelGroup', icon: 'delete-outline', label: 'brv_label_cancel_booking' },
] as const

function IconButtons({ actions }: BookingActionBarProps) {
  const t = useT()
  const { isCancelling } = actions.states
  // A running cancellation disables every icon, so the booking can't be edited or duplicated
  // meanwhile. The spinner is chosen by icon name, which covers `cancel` and `cancelGroup` with
  // one test.
  return ICONS.filter(({ action }) => actions.memos.allowed[action]).map(({ action, icon, label }) => (
    <Touchable
      key={action}
      accessibilityLabel={t(label)}
      hitSlop={4}
      disabled={isCancelling}
      onPress={actions.eventHandlers[action]}
      style={[globalStyles.iconContainer, styles.icon]}
    >
      {isCancelling && icon === 'delete-outline' ? (
        <SmallSpinner />
      ) : (
        <MaterialIcons name={icon} size={22} color={theme.colors.text.default} />
      )}
    </Touchable>
  ))
}

const styles = { icon: { maxWidth: 55 } } as const
