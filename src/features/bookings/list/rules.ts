// What the lists of bookings show, and how they are narrowed and sorted.
import type { Booking } from '@/api/bookings'
import type { QueryParams } from '@/api/client/params'
import { format, type Time } from '@/api/helpers/time'
import { hasGivenFeedbackToTalent, isGroupBooking, type GivenBooking, type ShownBooking } from '../rules'

/** "05 Mar, 2024 @ 08:00" */
const asMoment = (time: string | undefined) => format(time, 'DD MMM, YYYY @ HH:mm') || '--'

/** A group's row spans all its bookings. */
export function getRowPeriod(booking: ShownBooking) {
  const isGroup = isGroupBooking(booking) && !booking.isSubBooking
  return {
    start: asMoment(isGroup ? booking.first_start_date : booking.start_date),
    end: asMoment(isGroup ? booking.last_end_date : booking.end_date),
  }
}

/** The number by which people know the row: a group's own, or the booking's. */
export const getRowId = ({ id, booking_group_id, isSubBooking }: ShownBooking) =>
  isSubBooking ? id : (booking_group_id ?? id)

/** The feedback that a row shows. A customer who has rated the talent isn't asked again. */
export const getRowFeedback = (booking: GivenBooking, isCustomer: boolean) =>
  booking?.feedbacks?.find(({ review_to_id }) => review_to_id === booking.customer_id) ??
  (isCustomer ? hasGivenFeedbackToTalent(booking) : undefined)

type Group = { id: number; bookings: readonly Booking[] }

/** The rows of a list: an opened group is followed by its bookings. */
export const withOpenGroups = (bookings: readonly Booking[], groups: readonly Group[]): ShownBooking[] =>
  bookings.flatMap((booking) => {
    const group = groups.find(({ id }) => id === booking.booking_group_id)
    return [booking, ...(group?.bookings ?? []).map((each) => ({ ...each, isSubBooking: true }))]
  })

export type ServiceChoice = number | 'all'

/** What is chosen in the filter sheet, as filters of a list. */
export const toFilters = (service?: ServiceChoice, startDate?: Time, endDate?: Time, status?: string): QueryParams => ({
  ...(service && service !== 'all' && { service_id: service }),
  ...(startDate && { after_date: format(startDate, 'YYYY-MM-DD 00:00:00') }),
  ...(endDate && { before_date: format(endDate, 'YYYY-MM-DD 23:59:59') }),
  ...(status && status !== 'all' && { status_id: status }),
})

/** Whether a list in that order ("-start_date") is sorted by the key. "id" is a part of other keys. */
export const isSortedBy = (order: string, key: string) =>
  key === 'id' ? order.replace('-', '') === key : order.includes(key)
