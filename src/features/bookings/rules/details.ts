// What the rows of a booking's details say.
import type { BatchesSettings } from '@/api/bookingRequests'
import type { AssignedTalent } from '@/api/bookings'
import { decimalHours, sumOf } from '@/api/helpers/hours'
import { t } from '@/i18n'
import type { GivenBooking } from './record'

function typeKey(booking: GivenBooking) {
  const { accepts_proposals, is_urgent, is_repeat_timeslot, booking_group } = booking ?? {}
  const isRepeating = is_repeat_timeslot && !is_urgent
  if (accepts_proposals) {
    if (isRepeating) return 'brv_label_booking_marketplace_repeat'
    return is_urgent ? 'brv_label_marketplace_urgent' : 'brv_label_marketplace_booking'
  }
  if (booking_group?.id) return 'brv_label_booking_normal_group'
  if (isRepeating) return 'brv_label_booking_normal_repeat'
  return is_urgent ? 'brv_label_booking_normal_urgent' : 'brv_label_booking_normal'
}

export const getBookingCustomerName = (booking: GivenBooking) => booking?.customer?.name
export const getBookingID = (booking: GivenBooking) => booking?.id
export const getBookingGroupID = (booking: GivenBooking) => booking?.booking_group_id
export const getTotalTimeslotsCount = (booking: GivenBooking) => booking?.timeslots_count
export const getAssignedTimeslotsCount = (booking: GivenBooking) => booking?.assigned_timeslots_count

/** "Normal (group)", "Marketplace (repeat)" ... Components pass the `t` of `useT`. */
export const getBookingType = (booking: GivenBooking, translate = t) => translate(typeKey(booking))

/** In hours: "0.75". Null without breaks. */
export function getBookingBreaks(booking: GivenBooking) {
  const breaks = booking?.booking_breaks
  return breaks?.length ? decimalHours(sumOf(breaks.map(({ minutes }) => minutes))) : null
}

/** A talent has an assignment for each timeslot. Here each stands once, in the order of their first ones. */
export function groupByTalent(assignments: readonly AssignedTalent[] = []) {
  const ids = new Set(assignments.map(({ talent_id }) => talent_id))
  return [...ids].map((id) => {
    const assigned_timeslots = assignments.filter(({ talent_id }) => talent_id === id)
    return { id, talent: assigned_timeslots[0]?.talent, assigned_timeslots }
  })
}

type PoolId = string | number
type NamedPools = Pick<BatchesSettings, 'custom_pools' | 'recipient_pools'>

/** Custom pools have names of their own, those of other departments that of the department. */
export function getPoolName(pool: PoolId, { custom_pools, recipient_pools }: NamedPools = {}, translate = t) {
  const id = String(pool)
  if (/^\d+$/.test(id)) {
    const lent = recipient_pools?.find((each) => String(each.id) === id)
    return lent?.department_name || `${translate('brv_label_talent_pools')} ${id}`
  }
  if (!id.includes('custom_pool')) return translate(`brv_label_${id}`)
  const named = custom_pools?.find(({ key }) => key === id)
  return named?.name ?? translate('brv_label_custom_pool_no', { no: id.replace(/\D+/, '') })
}

/** "NORRA DALEN" as "Norra Dalen", "avdelning 2b" as "Avdelning 2 B". */
export const startCase = (name = '') =>
  (
    name
      .toLowerCase()
      .replace(/['’]/g, '')
      .match(/[\p{L}\p{M}]+|\p{N}+/gu) ?? []
  )
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1))
    .join(' ')
