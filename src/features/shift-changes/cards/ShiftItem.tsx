import { View, type StyleProp, type ViewStyle } from 'react-native'
import type { Booking } from '@/api/bookings'
import { format, type Time } from '@/api/helpers/time'
import { entriesOfTalent, getBookingStatusColorByStatusID } from '@/features/bookings'
import { globalStyles, GROWTH, Text, TextGrowth, theme } from '@/ui'
import { isWithinOneDay, timesText } from '../rules'

export type ShiftItemProps = {
  from?: Time
  to?: Time
  /** In place of a day and its hours, where these don't tell it all: one for each shift. */
  lines?: string[]
  service?: string
  color?: string
  style?: StyleProp<ViewStyle>
}

/** What the cards read of a booking. */
type ShownBooking = Pick<Booking, 'start_date' | 'end_date' | 'manage_booking_service'> & {
  service?: { name?: string } | null
}

type Shifts = readonly Pick<Booking, 'start_date' | 'end_date'>[]

/** What the card shows of a booking, or of some of its shifts. */
export function shiftOf(booking: ShownBooking, shifts: Shifts = [booking]): ShiftItemProps {
  return {
    from: shifts[0]?.start_date,
    to: shifts[0]?.end_date,
    lines: shifts.length === 1 && shifts.every(isWithinOneDay) ? undefined : shifts.map(timesText),
    service: booking.service?.name,
    color: booking.manage_booking_service?.color,
  }
}

type Known = { data?: Booking; isLoading: boolean }

/**
 * What a talent has of a booking. Not everybody who is asked may read the booking: then it is what the request knows of it.
 * Nothing until one of them is there.
 */
export function shiftsOfTalent({ data, isLoading }: Known, talentId: number | undefined, copy?: Booking | null) {
  if (data) return shiftOf(data, entriesOfTalent(data, talentId))
  if (isLoading || !copy) return {}
  const shift = shiftOf(copy)
  return { ...shift, color: shift.color ?? getBookingStatusColorByStatusID(copy.status_id) }
}

/** A shift: its day, its hours and its service; or several that go together. Empty until they are there. */
export const ShiftItem = ({ from, to, lines, service, color = palettes.red7, style }: ShiftItemProps) => (
  <View style={[styles.card, { backgroundColor: from ? color : theme.colors.background.dark }, style]}>
    {from && !lines ? (
      <TextGrowth value={GROWTH.narrow}>
        <View style={styles.day}>
          <Text size="size5" weight="bold" color="default" text={format(from, 'DD')} />
          <Text size="size7" weight="semibold" color="default" text={format(from, 'ddd')} />
        </View>
      </TextGrowth>
    ) : null}
    {from ? (
      <View style={globalStyles.flex1}>
        {(lines ?? [`${format(from, 'HH:mm')} - ${format(to, 'HH:mm')}`]).map((line) => (
          <Text key={line} size="size5" weight="bold" color="dark" text={line} />
        ))}
        <Text size="size6" weight="semibold" color="dark" numberOfLines={1} text={service} />
      </View>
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
