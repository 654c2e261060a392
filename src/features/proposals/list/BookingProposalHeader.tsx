/*
 * Lays out the bar above the tabs and owns the two sheets that its menu opens. The menu reports
 * the id of the pressed option, and the header looks up the sheet of that name. Which hiring
 * option the menu offers depends on the right to decide, the booking's status and the shared
 * stoppedHiring state.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import { BookingsListItemInfo } from '@/features/bookings'
import { useT } from '@/i18n'
import { goBack } from '@/platform/navigation'
import { globalStyles, LineIcon, PopupMenu, theme, Touchable, useSheet } from '@/ui'
import { useBookingProposalsContext, useProposedBooking } from './BookingProposalsContext'
import { StopHiringSheet } from './StopHiringSheet'
import { TimeSlotsFilledProgress } from './TimeSlotsFilledProgress'

/** The way back, how far hiring has come, and what can be done with the booking. */
export function BookingProposalHeader() {
  const details = useSheet()
  const stopping = useSheet()
  const { bookingID } = useBookingProposalsContext()
  // The keys are option ids from the menu. The ids for hiring that has succeeded or was stopped
  // have no entry here, so pressing those opens nothing.
  const sheets: Partial<Record<string, typeof details>> = { booking_details: details, stop_hiring: stopping }
  return (
    <View style={styles.bar}>
      <GoBackButton />
      <TimeSlotsFilledProgress />
      <ThreeDotsMenu onPressEvent={(id) => sheets[id]?.open()} />
      <BookingsListItemInfo
        reference={details.reference}
        itemId={bookingID}
        statusButtons
        showStatusHeader
        showTalentDetails
      />
      <StopHiringSheet reference={stopping.reference} />
    </View>
  )
}

function GoBackButton() {
  const t = useT()
  return (
    <Touchable accessibilityLabel={t('brv_label_back')} onPress={goBack}>
      <LineIcon name="chevron-left" size={30} color={theme.colors.palettes.blue5} />
    </Touchable>
  )
}

function ThreeDotsMenu({ onPressEvent }: { onPressEvent: (id: string) => void }) {
  const t = useT()
  const { stoppedHiring } = useBookingProposalsContext().states
  const { booking, canDecide } = useProposedBooking()
  // Whoever can't decide gets the booking details alone. An id added here needs an entry in the
  // header's sheets to have an effect.
  const options = [
    ...(canDecide ? [hiringOption(booking?.status?.key, stoppedHiring)] : []),
    ['booking_details', 'brv_label_booking_details'] as const,
  ]
  return (
    <PopupMenu options={options.map(([id, title]) => ({ id, title: t(title) }))} onPressView={onPressEvent}>
      <Touchable accessibilityLabel={t('brv_label_options')}>
        <MaterialIcons name="more-vert" size={28} color={theme.colors.palettes.blue5} />
      </Touchable>
    </PopupMenu>
  )
}

/** Only the first does something; the others say that there is nothing left to do. */
function hiringOption(status: string | undefined, stoppedHiring: boolean) {
  // This comes first, so an assigned booking reads as successful even when stoppedHiring is true
  // as well.
  if (status === 'assigned') return ['hiring_successfull', 'brv_label_hiring_successful'] as const
  // stoppedHiring comes from the stop request itself, so the option can change before the booking
  // has been read again with its new status.
  if (stoppedHiring || status === 'cancelled') return ['stopped_hiring', 'brv_label_hiring_stopped'] as const
  // Of the three ids this is the one with a sheet behind it.
  return ['stop_hiring', 'brv_label_stop_hiring'] as const
}

const styles = {
  bar: { ...globalStyles.rowSpaceBetween, ...globalStyles.bgWhite, paddingHorizontal: 12, paddingVertical: 8 },
} satisfies Record<string, ViewStyle>
