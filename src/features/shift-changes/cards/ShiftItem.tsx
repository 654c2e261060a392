import { View, type StyleProp, type ViewStyle } from 'react-native'
import type { Booking } from '@/api/bookings'
import { format, type Time } from '@/api/helpers/time'
import { globalStyles, GROWTH, Text, TextGrowth, theme } from '@/ui'

type ShiftItemProps = {
  from?: Time
  to?: Time
  service?: string
  color?: string
  style?: StyleProp<ViewStyle>
}

/** What the cards read of a booking. */
export type ShownBooking = Partial<Pick<Booking, 'start_date' | 'end_date' | 'manage_booking_service'>> & {
  service?: { name?: string } | null
}

/** What the card shows of a booking. */
export const shiftOf = (booking: ShownBooking | null | undefined): ShiftItemProps => ({
  from: booking?.start_date,
  to: booking?.end_date,
  service: booking?.service?.name,
  color: booking?.manage_booking_service?.color,
})

/** A shift: its day, its hours and its service. Empty until the shift is there. */
export const ShiftItem = ({ from, to, service, color = palettes.red7, style }: ShiftItemProps) => (
  <View style={[styles.card, { backgroundColor: from ? color : theme.colors.background.dark }, style]}>
    {from ? (
      <>
        <TextGrowth value={GROWTH.narrow}>
          <View style={styles.day}>
            <Text size="size5" weight="bold" color="default" text={format(from, 'DD')} />
            <Text size="size7" weight="semibold" color="default" text={format(from, 'ddd')} />
          </View>
        </TextGrowth>
        <View style={globalStyles.flex1}>
          <Text size="size5" weight="bold" color="dark" text={`${format(from, 'HH:mm')} - ${format(to, 'HH:mm')}`} />
          <Text size="size6" weight="semibold" color="dark" numberOfLines={1} text={service} />
        </View>
      </>
    ) : null}
  </View>
)

const { palettes } = theme.colors

const styles = {
  // Wide enough for the hours on one line: beside a name on a small phone the name gives way.
  card: { ...globalStyles.rowAlignCenter, gap: 12, minWidth: 168, minHeight: 64, padding: 8, borderRadius: 8 },
  day: {
    ...globalStyles.center,
    width: 44,
    minHeight: 48,
    borderRadius: 6,
    backgroundColor: 'rgba(255, 255, 255, 0.7)',
  },
} satisfies Record<string, ViewStyle>
