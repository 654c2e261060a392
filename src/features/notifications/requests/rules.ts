// What the row of a request for a booking says.
import type { Booking } from '@/api/bookings'
import { byStart, format } from '@/api/helpers/time'
import { AMOUNT, budgetCurrencies, isOnMarketplace, seeksProposals } from '@/features/bookings'
import { timesText } from '@/features/shift-changes'
import type { t } from '@/i18n'
import { openPart, openSpan } from '../openPart'

/** "05 Mar 2024 @ 14:30" */
const asMoment = (time: string | undefined) => format(time, 'DD MMM YYYY @ HH:mm') || '--'

export function getPeriod(booking: Booking, isGroup?: boolean) {
  const { start_date, end_date } = openSpan(booking, isGroup)
  return { start: asMoment(start_date), end: asMoment(end_date) }
}

/** Each day of a group, or each shift of a booking, where they have different hours: the period doesn't tell them. */
export function differingShifts(booking: Booking) {
  const { booking_group, timeslots = [] } = openPart(booking)
  const shifts = [...(booking_group?.bookings ?? timeslots)].sort(byStart)
  const hours = shifts.map((shift) => [shift.start_date, shift.end_date].map((time) => format(time, 'HH:mm')).join())
  return new Set(hours).size > 1 ? shifts.map(timesText) : []
}

/** "Nurse, 05 Mar 2024 @ 14:30" */
export const nameOf = (booking: Booking, translate: typeof t) =>
  `${translate(booking.service?.name ?? '')}, ${getPeriod(booking).start}`

/** "ID: 6", or the number of the whole group. */
export const getNumber = ({ id, booking_group_id }: Booking, isGroup: boolean, translate: typeof t) =>
  isGroup ? `${translate('brv_label_group_id')}: ${booking_group_id}` : `${translate('brv_label_id')}: ${id}`

export function kindKey(booking: Booking) {
  const { is_urgent, is_repeat_timeslot, is_single_timeslot, booking_group } = booking
  const count = booking_group?.bookings?.length ?? 0
  if (isOnMarketplace(booking)) return 'brv_label_marketplace_booking'
  if (is_urgent) return 'brv_label_urgent_booking'
  if (is_repeat_timeslot && is_single_timeslot) return 'brv_label_normal_repeat'
  const isGroup = is_repeat_timeslot ? count > 0 : !is_single_timeslot && count > 1
  return isGroup ? 'brv_label_normal_group' : 'brv_label_normal_booking'
}

/** "100 - 200 Kr/h"; null where nobody offers a budget. */
export function getBudget(booking: Booking) {
  const { budget_enabled, budget_from, budget_to, budget_type } = booking
  if (!seeksProposals(booking) || !budget_enabled || budget_from == null || budget_to == null) return null
  return `${budget_from} - ${budget_to} ${budgetCurrencies[budget_type] ?? budgetCurrencies[AMOUNT]}`
}
