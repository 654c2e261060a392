// Dates, times and labels of a booking, as its sheets and rows write them.
import type { Booking } from '@/api/bookings'
import { decimalHours, minutesWithBreaks, sumOf } from '@/api/helpers/hours'
import { format, spanOf } from '@/api/helpers/time'
import type { GivenBooking } from './record'
import { isBookingOff, isBookingOpen, isGroupBooking, isGroupBookingRoot } from './states'

const asDate = (time: string | undefined) => format(time, 'MMM DD,YYYY')
const asTime = (time: string | undefined) => format(time, 'HH:mm')

/** A group's dates span all its bookings, unless one of them is looked at by itself. */
const isShownAsGroup = (booking: GivenBooking, isSubBooking: boolean) => isGroupBooking(booking) && !isSubBooking

/** "Mar 05,2024" */
export const getBookingStartDate = (booking: GivenBooking, isSubBooking = false) =>
  asDate(isShownAsGroup(booking, isSubBooking) ? booking?.first_start_date : booking?.start_date)

export const getBookingEndDate = (booking: GivenBooking, isSubBooking = false) =>
  asDate(isShownAsGroup(booking, isSubBooking) ? booking?.last_end_date : booking?.end_date)

/** From the first to the last of these days that wasn't cancelled; of all of them, where none is left. */
function spanOfDays(days: readonly Booking[]) {
  const kept = days.filter((day) => !isBookingOff(day))
  return spanOf(kept.length ? kept : days)
}

/** A group's row spans those of its bookings for which it stands, or the whole group where these aren't known. */
export const getGroupSpan = ({ first_start_date, last_end_date }: Booking, members: readonly Booking[] = []) =>
  members.length ? spanOfDays(members) : { start_date: first_start_date, end_date: last_end_date }

/** The booking from its start to its end: those of a series are its first and its last day. */
export const withWholeSpan = (booking: Booking): Booking =>
  isGroupBookingRoot(booking) ? { ...booking, ...getGroupSpan(booking) } : booking

/** The booking with these days of its series; the whole series, where there are none. */
export function withDays<Shown extends NonNullable<GivenBooking>>(
  booking: Shown,
  days: readonly Booking[] = [],
): Shown {
  const { booking_group } = booking
  if (!booking_group || !days.length) return booking
  const { start_date, end_date } = spanOfDays(days)
  return {
    ...booking,
    first_start_date: start_date,
    last_end_date: end_date,
    booking_group: { ...booking_group, bookings: [...days] },
  }
}

/** The booking with what of its group still looks for somebody; the whole group, once nothing does. */
export const withOpenGroup = <Shown extends NonNullable<GivenBooking>>(booking: Shown) =>
  withDays(booking, booking.booking_group?.bookings?.filter(isBookingOpen))

/** "08:00" */
export const getBookingStartTime = (booking: GivenBooking) => asTime(booking?.start_date)
export const getBookingEndTime = (booking: GivenBooking) => asTime(booking?.end_date)

/** The days for which a booking stands, where that is a series. */
export const daysOf = (booking: GivenBooking): readonly Booking[] =>
  (isGroupBookingRoot(booking) && booking?.booking_group?.bookings) || []

/** The days of a series that weren't cancelled, or the shifts of a booking. */
function partsOf(booking: GivenBooking) {
  const { start_date, end_date, timeslots = [] } = booking ?? {}
  const days = daysOf(booking).filter((day) => !isBookingOff(day))
  const parts = days.length ? days : timeslots
  return parts.length ? parts : [{ start_date, end_date }]
}

/** "08:00 - 16:00"; of several days or shifts all the hours that they have. */
export function getBookingTimes(booking: GivenBooking) {
  const times = partsOf(booking).map(({ start_date, end_date }) => `${asTime(start_date)} - ${asTime(end_date)}`)
  return [...new Set(times)].join(', ')
}

/** From start to end, of each day or shift where there are several; begun hours counted: "9 hrs" */
export function getBookingHours(booking: GivenBooking) {
  const hours = Math.ceil(minutesWithBreaks(partsOf(booking)) / 60)
  return hours && `${hours} ${hours > 1 ? 'hrs' : 'hr'}`
}

/** "9 hrs" for one long timeslot; on the marketplace the hours of several, without breaks, as a number; else null. */
export function getBookingWorkingTime(booking: GivenBooking) {
  const { accepts_proposals, is_single_timeslot, timeslots = [] } = booking ?? {}
  // Nights that repeat are "single", too, and yet several.
  if (accepts_proposals && (!is_single_timeslot || timeslots.length > 1)) {
    return Number(decimalHours(sumOf(timeslots.map(({ timeslot_in_minutes }) => timeslot_in_minutes))))
  }
  return is_single_timeslot ? getBookingHours(booking) : null
}

/** The key of the label that tells what kind of booking it is. Rows of details have a finer one of their own. */
export function bookingTypeKey(booking: GivenBooking) {
  const { accepts_proposals, is_urgent, is_repeat_timeslot, booking_group } = booking ?? {}
  if (accepts_proposals) {
    if (is_urgent) return 'brv_label_marketplace_urgent'
    return is_repeat_timeslot ? 'brv_label_booking_marketplace_repeat' : 'brv_label_booking_marketplace'
  }
  if (booking_group?.id || is_repeat_timeslot) return 'brv_label_booking_normal_group'
  return is_urgent ? 'brv_label_booking_normal_urgent' : 'brv_label_booking_normal'
}
