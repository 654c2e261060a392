// What the lists of bookings show, and how they are narrowed and sorted.
import type { Booking } from '@/api/bookings'
import type { QueryParams } from '@/api/client/params'
import { ASSIGNED, COMPLETED, OPEN_STATUSES, STARTED } from '@/api/constants/bookings'
import { byStart, format, type Time } from '@/api/helpers/time'
import { asRowMoment } from '../moment'
import {
  getGroupSpan,
  hasGivenFeedbackToTalent,
  isBookingActive,
  isGroupBooking,
  type GivenBooking,
  type ShownBooking,
} from '../rules'

export function getRowPeriod(booking: ShownBooking) {
  const isGroup = isGroupBooking(booking) && !booking.isSubBooking
  const { start_date, end_date } = isGroup ? getGroupSpan(booking, booking.listed) : booking
  return { start: asRowMoment(start_date), end: asRowMoment(end_date) }
}

const LEAST_SETTLED = [...OPEN_STATUSES, ASSIGNED, STARTED, COMPLETED]

/** What is least settled in a group stands for all of it: the row says so, and opens it. */
export function standingFor({ listed = [], ...booking }: ShownBooking): ShownBooking {
  // Whoever searches for a day by its number gets a row with that one.
  const ownFirst = [...listed.filter(({ id }) => id === booking.id), ...listed]
  const ranks = LEAST_SETTLED.map((status) => ownFirst.find(({ status_id }) => status_id === status))
  return { ...booking, ...(ranks.find(Boolean) ?? listed[0]) }
}

/** The number by which people know the row: a group's own, or the booking's. */
export const getRowId = ({ id, booking_group_id, isSubBooking }: ShownBooking) =>
  isSubBooking ? id : (booking_group_id ?? id)

/** The feedback that a row shows. A customer who has rated the talent isn't asked again. */
export const getRowFeedback = (booking: GivenBooking, isCustomer: boolean) =>
  booking?.feedbacks?.find(({ review_to_id }) => review_to_id === booking.customer_id) ??
  (isCustomer ? hasGivenFeedbackToTalent(booking) : undefined)

type Tab = 'upcoming' | 'historic'

/** The bookings of a group that belong in the tab, for whose list the row stands. */
export const listedIn = (tab: Tab, { booking_group }: Booking) =>
  booking_group?.bookings?.filter((each) => isBookingActive(each) === (tab === 'upcoming'))

type Group = { id: number; bookings: readonly Booking[] }

/** The rows of a list: an opened group is followed by its bookings. */
export const withOpenGroups = (bookings: readonly ShownBooking[], groups: readonly Group[]): ShownBooking[] =>
  bookings.flatMap((booking) => {
    const group = groups.find(({ id }) => id === booking.booking_group_id)
    const members = [...(group?.bookings ?? [])].sort(byStart)
    return [booking, ...members.map((each) => ({ ...each, isSubBooking: true }))]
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
