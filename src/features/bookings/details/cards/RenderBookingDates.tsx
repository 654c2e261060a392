import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { Chevron, DetailRow, DetailValue, Touchable } from '@/ui'
import {
  getBookingEndDate,
  getBookingStartDate,
  getBookingStatus,
  getBookingTimes,
  isBookingOff,
  type GivenBooking,
} from '../../rules'

type RenderBookingDatesProps = {
  booking: GivenBooking
  /** A key. */
  label?: string
  /** Shows the booking's own dates, not those of its group. */
  isSubBooking?: boolean
  /** Otherwise it begins with the dates of each day. */
  collapsed?: boolean
}

const datesOf = (booking: GivenBooking, isSubBooking: boolean) =>
  `${getBookingStartDate(booking, isSubBooking)} - ${getBookingEndDate(booking, isSubBooking)}`

/** From when to when; it opens out into the days of a group, or of a booking that has several: there may be gaps. */
export function RenderBookingDates(props: RenderBookingDatesProps) {
  const { booking, label = 'brv_label_date', isSubBooking = false, collapsed = true } = props
  const t = useT()
  const [isOpenedOut, setIsOpenedOut] = useState(!collapsed)
  const { booking_group, timeslots = [], accepts_proposals } = booking ?? {}
  const members: readonly Partial<Booking>[] = booking_group?.bookings ?? (timeslots.length > 1 ? timeslots : [])
  const canOpenOut = members.length > 0 && !accepts_proposals
  const hasChevron = canOpenOut && !isSubBooking
  const toggle = () => setIsOpenedOut(!isOpenedOut)
  const hasOtherHours = getBookingTimes(booking).includes(',')
  /** Nobody shall come on a day that was cancelled, or at the hours of another one. */
  const datesOfDay = (day: Partial<Booking>) => {
    const dates = datesOf(day, true)
    if (isBookingOff(day)) return `${dates} (${t(`brv_label_${getBookingStatus(day)}`)})`
    return hasOtherHours ? `${dates}, ${getBookingTimes(day)}` : dates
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
