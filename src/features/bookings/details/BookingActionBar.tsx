import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View } from 'react-native'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { BarButton, globalStyles, SmallSpinner, Touchable, useTheme } from '@/ui'
import { PrintBooking } from '../printing/PrintBooking'
import type { BookingSheet } from './useBookingsListItemInfo'

type BookingActionBarProps = { booking: Booking; sheet: BookingSheet; onGiveRating?: (booking: Booking) => void }

/** What the viewer may do with the booking. Talents find the small buttons first. */
export function BookingActionBar(props: BookingActionBarProps) {
  const { isTalentRole } = props.sheet.memos
  return (
    <View style={[globalStyles.bottomButtonsContainer, globalStyles.gap8]}>
      {isTalentRole ? <IconButtons {...props} /> : null}
      <WideButtons {...props} />
      {isTalentRole ? null : <IconButtons {...props} />}
    </View>
  )
}

function WideButtons({ booking, sheet, onGiveRating }: BookingActionBarProps) {
  const t = useT()
  const { actions, feedbackTitle, getBookingStatus: status } = sheet.memos
  const { openMatchingResources, openProposals } = sheet.eventHandlers
  return (
    <>
      {actions.matchingResources ? (
        <BarButton title={t('brv_label_matching_resources')} onPress={openMatchingResources} />
      ) : null}
      {actions.print ? (
        <View style={globalStyles.flex1}>
          <PrintBooking
            content={{ status, id: booking.id, service: booking.service, booking }}
            buttonStyle={globalStyles.secondaryButton}
          />
        </View>
      ) : null}
      {actions.proposals ? <BarButton isFilled title={t('brv_label_view_proposals')} onPress={openProposals} /> : null}
      {actions.feedback ? <BarButton isFilled title={feedbackTitle} onPress={() => onGiveRating?.(booking)} /> : null}
    </>
  )
}

const ICONS = [
  { action: 'duplicate', icon: 'content-copy', label: 'brv_label_duplicate' },
  { action: 'edit', icon: 'edit', label: 'brv_label_edit_booking' },
  { action: 'cancel', icon: 'delete-outline', label: 'brv_label_cancel_booking' },
  { action: 'cancelGroup', icon: 'delete-outline', label: 'brv_label_cancel_booking' },
] as const

function IconButtons({ sheet }: BookingActionBarProps) {
  const t = useT()
  const { colors } = useTheme()
  const { openForm, cancelBooking, cancelGroup } = sheet.eventHandlers
  const handlers = {
    duplicate: () => openForm('duplicate'),
    edit: () => openForm('edit'),
    cancel: cancelBooking,
    cancelGroup,
  }
  return ICONS.filter(({ action }) => sheet.memos.actions[action]).map(({ action, icon, label }) => (
    <Touchable
      key={action}
      accessibilityLabel={t(label)}
      hitSlop={4}
      disabled={sheet.states.isCancelling}
      onPress={handlers[action]}
      style={[globalStyles.iconContainer, styles.icon]}
    >
      {sheet.states.isCancelling && icon === 'delete-outline' ? (
        <SmallSpinner />
      ) : (
        <MaterialIcons name={icon} size={22} color={colors.text.default} />
      )}
    </Touchable>
  ))
}

const styles = { icon: { maxWidth: 55 } } as const
