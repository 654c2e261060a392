// What a talent may do with a shift in the schedule, and until when.
import { ASSIGNED } from '@/api/constants/bookings'
import { CUSTOMER, TALENT } from '@/api/constants/users'
import { add, isAfter, now, type Time } from '@/api/helpers/time'
import type { ShiftSetting } from '@/api/shiftSettings'
import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import { calendarEntries, isActiveDepartmentBooking } from '@/features/bookings'
import { wordsOf, type t as translate } from '@/i18n'
import {
  changeOf,
  getLatestRequests,
  getRequestType,
  getRequestTypeAction,
  isAvailableForChange,
  isRequestApproved,
  isStillAsking,
  withoutEarlier,
  type ChangeType,
} from '../rules'
import { isBookingEvent, type BookingEvent, type EventSchema } from './events'

export type Policy = Partial<ShiftSetting>

type Translate = typeof translate

/** How long before the shift something may still be done, and in minutes. */
const leadOf = (value: number | null = 0, unit: ShiftSetting['cancel_shift_unit'] = 'minutes') => ({
  value: value ?? 0,
  unit,
  minutes: (value ?? 0) * (unit === 'hours' ? 60 : 1),
})

export const changeLead = (policy: Policy) =>
  leadOf(policy.can_initiate_change_request_before_value, policy.can_initiate_change_request_before_unit)

export const cancelLead = (policy: Policy) => leadOf(policy.cancel_shift_value, policy.cancel_shift_unit)

const isAhead = (start: Time, minutes = 0) => isAfter(start, add(now(), minutes, 'minutes'))

export const isBeforeChangeRestrictedPeriod = (start: Time, policy: Policy) =>
  !policy.can_initiate_change_request_before || isAhead(start, changeLead(policy).minutes)

const tooLate = (t: Translate, type: ChangeType | 'cancel', { value, unit }: ReturnType<typeof leadOf>) =>
  t(`brv_label_${type}_validation`, { value, unit: wordsOf(t, `brv_label_${unit}`) })

/** Why the shift can't be given to others any more; null while it can. */
export function whyNoChange(t: Translate, start: Time, type: ChangeType, policy: Policy) {
  if (!isAhead(start)) return t('You cannot request a booking {type} for older bookings', { type })
  return isBeforeChangeRestrictedPeriod(start, policy) ? null : tooLate(t, type, changeLead(policy))
}

/** The same for the withdrawal from a shift. */
export function whyNoWithdrawal(t: Translate, start: Time, policy: Policy) {
  if (!isAhead(start)) return t('You cannot cancel an old bookings')
  const lead = cancelLead(policy)
  return isAhead(start, lead.minutes) ? null : tooLate(t, 'cancel', lead)
}

export type ShiftAction = 'details' | 'view_offers' | 'swap_booking' | 'transfer_booking' | 'withdraw_booking'

/** The talent's work in the booking has begun, though not with this shift: what is left can't be given up by itself. */
const hasBegun = ({ start_date, startDate }: BookingEvent) => isAhead(startDate) && !isAhead(start_date)

type Viewer = { userId?: number; departmentId: number | null }

/** The menu of an event. */
export function shiftActions(t: Translate, event: EventSchema, policy: Policy, { userId, departmentId }: Viewer) {
  const actions: { id: ShiftAction; title: string }[] = [{ id: 'details', title: t('brv_label_details') }]
  // The policy and the colleagues are those of the active department.
  if (!isBookingEvent(event) || event.elsewhere || hasBegun(event)) return actions
  const { swap_requests_count: offers = 0, status, booking, department_id, is_created_by_middleman } = event
  const isAssigned = status.id === ASSIGNED
  const mayChange = isAssigned && isActiveDepartmentBooking({ department_id, is_created_by_middleman }, departmentId)
  const isTheirs = booking.assigned_booking_talents?.some(({ talent_id }) => talent_id === userId)
  const swap = changeOf(event.change_requests, 'swap', userId)
  const transfer = changeOf(event.change_requests, 'transfer', userId)
  if (swap.own && isStillAsking(swap.own)) {
    actions.push({ id: 'view_offers', title: t('brv_label_view_offers_no', { no: offers > 0 ? ` - ${offers}` : '' }) })
  }
  if (mayChange && policy.activate_swap && !swap.isBlocked) {
    actions.push({ id: 'swap_booking', title: t(swap.own ? 'brv_label_swap_requests' : 'brv_label_swap_booking') })
  }
  if (mayChange && policy.activate_transfer && !transfer.isBlocked) {
    const title = transfer.own ? 'brv_label_transfer_requests' : 'brv_label_transfer_booking'
    actions.push({ id: 'transfer_booking', title: t(title) })
  }
  if (isAssigned && policy.can_cancel_shift && isTheirs) {
    actions.push({ id: 'withdraw_booking', title: t('brv_label_withdraw_booking') })
  }
  return actions
}

/** The requests that concern a shift: what a talent had of the booking before hasn't changed hands. */
export const requestsAbout = (event: EventSchema, userId: number | undefined) =>
  event.change_requests.filter(
    (request) =>
      !isBookingEvent(event) ||
      calendarEntries(withoutEarlier(event.booking, request, userId)).some(({ key }) => key === event.key),
  )

/** What goes on with a shift: one word, or none. Swaps come first. */
export function changeInProgress(requests: readonly BookingChangeRequest[], userId: number | undefined, role: number) {
  const live = getLatestRequests(requests).filter((request) => !isAvailableForChange(request))
  if (role === CUSTOMER) return live.map(getRequestType)[0]
  if (role !== TALENT) return undefined
  return live.filter(isStillAsking).flatMap((request) => {
    if (request.requester_user_id === userId) return getRequestType(request)
    // Until it is approved they may have other shifts of the booking alone.
    return request.assigned_user_id === userId && isRequestApproved(request) ? getRequestTypeAction(request) : []
  })[0]
}
