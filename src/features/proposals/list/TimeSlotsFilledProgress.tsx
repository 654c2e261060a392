/*
 * Shows the share of filled shifts as a ring with figures, and opens a preview of the shifts that
 * can't be edited. The counts and the shifts are both derived from the same booking, so ring and
 * preview belong together.
 */
import { View, type TextStyle } from 'react-native'
import { SimpleBookingsPreview, useBooking } from '@/features/bookings'
import { useT } from '@/i18n'
import { globalStyles, ProgressRing, Text, theme, Touchable, useSheet } from '@/ui'
import { useProposedBooking } from './BookingProposalsContext'

/** How many of the booking's shifts are filled. A press shows them. */
export function TimeSlotsFilledProgress() {
  const t = useT()
  const sheet = useSheet()
  const { booking } = useProposedBooking()
  const { getTotalTimeslotsCount, getAssignedTimeslotsCount, getBookingTimeslots } = useBooking(booking).memos
  // Counts that aren't known yet become 0, and the button reads "0/0". The ring guards against
  // that total, since 0 / 0 would give NaN; 3 of 4 filled gives 75 percent.
  const [filled, total] = [getAssignedTimeslotsCount ?? 0, getTotalTimeslotsCount ?? 0]
  // Serves as visible text and as spoken label; on the button the figures go before it.
  const label = t('brv_label_timeslots_filled')
  return (
    <>
      <Touchable accessibilityLabel={`${filled}/${total} ${label}`} onPress={() => sheet.open()} style={styles.button}>
        <ProgressRing
          accessibilityLabel={label}
          size={45}
          thickness={6}
          parts={[{ percent: total ? (filled / total) * 100 : 0, color: theme.colors.palettes.blue3 }]}
        />
        <View>
          <Text size="size5" weight="bold" color="default" text={`${filled}/${total}`} />
          <Text size="size7" color="default" text={label} />
        </View>
      </Touchable>
      <SimpleBookingsPreview
        reference={sheet.reference}
        headerTitle={t('brv_label_timeslots')}
        bookingEvents={getBookingTimeslots}
        bookingInfo={booking}
        enableEditing={false}
        isTimeSlot
      />
    </>
  )
}

const styles = {
  button: { ...globalStyles.rowAlignCenter, gap: 10 },
} satisfies Record<string, TextStyle>
