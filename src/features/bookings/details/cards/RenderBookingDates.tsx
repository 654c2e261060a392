import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { Chevron, DetailRow, DetailValue, Touchable } from '@/ui'
import { getBookingEndDate, getBookingStartDate, getBookingStatus, isBookingOff, type GivenBooking } from '../../rules'

type RenderBookingDatesProps = {
  booking: GivenBooking
  /** A key. */
  label?: string
  /** Shows the booking's own dates, not those of its group. */
  isSubBooking?: boolean
  /** Otherwise it begins with the dates of each booking of the group. */
  collapsed?: boolean
}

const datesOf = (booking: GivenBooking, isSubBooking: boolean) =>
  `${getBookingStartDate(booking, isSubBooking)} - ${getBookingEndDate(booking, isSubBooking)}`

/** From when to when; that of a group opens out into those of its bookings. */
export function RenderBookingDates(props: RenderBookingDatesProps) {
  const { booking, label = 'brv_label_date', isSubBooking = false, collapsed = true } = props
  const t = useT()
  const [isOpenedOut, setIsOpenedOut] = useState(!collapsed)
  const members = booking?.booking_group?.bookings ?? []
  const canOpenOut = members.length > 0 && !booking?.accepts_proposals
  const hasChevron = canOpenOut && Boolean(booking?.booking_group_id) && !isSubBooking
  const toggle = () => setIsOpenedOut(!isOpenedOut)
  /** Nobody shall come on a day that was cancelled. */
  const datesOfDay = (day: Booking) => {
    const dates = datesOf(day, true)
    return isBookingOff(day) ? `${dates} (${t(`brv_label_${getBookingStatus(day)}`)})` : dates
  }
  const lines =
    isOpenedOut && members.length
      ? members.map((member) => ({ id: member.id, dates: datesOfDay(member) }))
      : [{ id: 0, dates: datesOf(booking, isSubBooking) }]
  return (
    <DetailRow
      label={t(label)}
      isPressable={canOpenOut}
      onPress={toggle}
      hasOwnControl={hasChevron}
      renderValue={
        <View style={styles.row}>
          <View style={styles.lines}>
            {lines.map(({ id, dates }) => (
              <DetailValue key={id}>{dates}</DetailValue>
            ))}
          </View>
          {hasChevron ? (
            <Touchable accessibilityLabel={t(label)} aria-expanded={isOpenedOut} onPress={toggle}>
              <Chevron isUp={isOpenedOut} />
            </Touchable>
          ) : null}
        </View>
      }
    />
  )
}

const styles = {
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  lines: { flex: 1 },
} satisfies Record<string, ViewStyle>
